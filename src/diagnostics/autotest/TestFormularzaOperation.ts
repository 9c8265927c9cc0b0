import { AppStore } from '#actions/AppStore';
import type { BriskoEditorStore } from '#editor/BriskoEditorStore';
import { AppDispatcher } from '#event/AppDispatcher';
import { ZelvoControllerState } from '#kreator/ZelvoControllerState';
import { FaultVO } from '#lib/FaultVO';
import { Operation } from '#lib/Operation';
import { LogEvent } from '#log/LogEvent';
import { LogLevel } from '#log/LogLevel';
import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { AppRouter } from '#routing/AppRouter';
import { Config } from '#settings/Config';
import { StoreNames } from '#settings/StoreNames';
import { AsyncUtil } from '#util/AsyncUtil';
import { nowTime } from '#util/clock';
import { TestFormularzaExportOperation } from './TestFormularzaExportOperation';
import { TestManagerUtils, type TestResult } from './TestManagerUtils';
import { TestServer } from './TestServer';
import { TestUtil } from './TestUtil';

/** Milliseconds after which a form that is still being opened counts as lost. */
const PATIENCE = 30_000;

/**
 * Tests the editor on a document: opens it, shows each of its forms, and writes all files that become of it. An error in the log
 * is one of the test. The document comes as JSON text, or from the test server, which then gets the files.
 */
export class TestFormularzaOperation extends Operation<TestResult[]> {
  private readonly _server: TestServer | null;
  private readonly _writes: boolean;

  constructor(
    private readonly _json: string | null = null,
    { server = TestServer.ofAddress(), writes = true }: { server?: TestServer | null; writes?: boolean } = {},
  ) {
    super();
    this._server = server;
    this._writes = writes;
  }

  override async execute(): Promise<void> {
    TestManagerUtils.results = [];
    AppDispatcher.addEventListener(LogEvent.LOG, (event) => this._hear(event as LogEvent), this);
    Config.IS_TESTING = true;
    let form: DBForm | null = null;
    try {
      form = await TestUtil.initTestFormFromJSON(this._json ?? (await this._server!.download()));
      await this._showForms(form);
      if (this._writes) await this._export(form);
    } catch (error) {
      TestManagerUtils.addError((error as FaultVO).errorMessage || String(error));
    }
    // What people do next is no test, and nobody is asked to save the document of one.
    Config.IS_TESTING = false;
    AppDispatcher.removeObjectListeners(this);
    if (form) {
      form.unsaved = false;
      DBHelpers.clearTempEditForm(form.id);
    }
    TestManagerUtils.complete();
    this.applyResult(TestManagerUtils.results);
  }

  private _hear({ level, message }: LogEvent): void {
    if (level === LogLevel.ERROR) TestManagerUtils.addError(message);
    else if (level === LogLevel.WARN) TestManagerUtils.addWarning(message);
  }

  private async _showForms(form: DBForm): Promise<void> {
    ZelvoControllerState.generatedForm = form;
    AppRouter.routerPush(`editor?dbFormId=${form.id}`);
    const store = await waitFor(() => {
      const editor = AppStore.instance.getStore<BriskoEditorStore>(StoreNames.BRISKO_EDITOR_STORE);
      const { error, form: shown, subforms } = editor?.state ?? {};
      if (error) throw error;
      return shown === form && form.forms.every(({ uid }) => subforms!.has(uid)) ? editor : null;
    });
    for (const index of form.forms.keys()) {
      store.select(index);
      if (store.selected instanceof FaultVO) throw store.selected;
      await AsyncUtil.nextPaint();
    }
    store.settle();
  }

  private async _export(form: DBForm): Promise<void> {
    const files = await new TestFormularzaExportOperation(form, this._server?.fileName ?? `${form.title}.json`).asyncExecute();
    for (const [name, content] of Object.entries(files)) {
      // One that does not arrive keeps none of the others back.
      await this._server?.upload(name, content).catch((fault) => console.error('Błąd zapisu danych:', fault));
      TestManagerUtils.addLog(`${name}: ${content.length}`);
    }
  }
}

async function waitFor<T>(find: () => T | null | undefined): Promise<T> {
  for (const start = nowTime(); nowTime() - start < PATIENCE; await AsyncUtil.nextPaint()) {
    const found = find();
    if (found) return found;
  }
  throw new Error('Formularz nie otwiera się');
}
