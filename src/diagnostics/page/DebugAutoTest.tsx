import { useState } from 'react';
import { BriskoCollections } from '#model/BriskoCollections';
import { BriskoTestForms } from '#model/BriskoTestForms';
import { AppRouter } from '#routing/AppRouter';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Dialogs } from '#ui/Dialogs';
import { HRule } from '#ui/HRule';
import { Icon } from '#ui/Icon';
import { Input } from '#ui/Input';
import { BrowserUtil } from '#util/BrowserUtil';
import { TestFormularzaOperation } from '../autotest/TestFormularzaOperation';
import { DebugButtons } from './DebugButtons';
import { DebugFile } from './DebugFile';
import { DebugPanel } from './DebugPanel';

const LISTS = {
  'Pobierz listę formularzy do autotestu (pełną): ': {},
  'Pobierz listę formularzy do autotestu (tylko verified): ': { onlineVerified: true },
  'Pobierz listę formularzy do autotestu (z wizardem): ': { withWizard: true },
  'Pobierz listę formularzy do autotestu (tylko verified i z wizardem): ': { onlineVerified: true, withWizard: true },
};

/** Opens forms in the editor as a test does, and lists those to test. */
export function DebugAutoTest() {
  const [formId, setFormId] = useState('');
  const [lists, setLists] = useState<Record<string, string>>({});
  const open = () => formId && AppRouter.routerPush(`editor?test_non_published=1&formId=${encodeURIComponent(formId)}`);
  return (
    <DebugPanel title="Autotesty:">
      <div className="row">
        <span id="debug-test">Testuj formularz o id: </span>
        <Input aria-labelledby="debug-test" value={formId} onChange={({ target }) => setFormId(target.value.trim())} />
        <DebugButtons actions={{ Testuj: open }} />
      </div>
      {Object.entries(LISTS).map(([label, wanted]) => {
        const list = () => BriskoTestForms.logDrukList4Autotest(BriskoCollections.instance.defDruki.source, wanted);
        return (
          <div key={label} className="row">
            <DebugButtons actions={{ [label]: () => setLists({ ...lists, [label]: list() }) }} />
            <textarea aria-label={label} readOnly value={lists[label] ?? ''} />
            <Button modifier="quiet" onClick={() => copy(lists[label] ?? '')}>
              <Icon icon={Icons.DUPLICATE} />
              Kopiuj do schowka
            </Button>
          </div>
        );
      })}
      <HRule />
      <DebugFile label="Wczytaj testowe dane JSON:" accept=".json" onFile={test} />
    </DebugPanel>
  );
}

async function copy(text: string): Promise<void> {
  if (await BrowserUtil.copyToClipboard(text)) Dialogs.showNotify('Dane zostały skopiowane do schowka', { time: 3000 });
}

async function test(file: File): Promise<void> {
  await new TestFormularzaOperation(await file.text(), { server: null }).asyncExecute();
}
