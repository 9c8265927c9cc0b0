import { writeRecord } from '#documents/writeRecord';
import { Operation } from '#lib/Operation';
import type { DBForm } from '#model/DBForm';
import { FormGetXMLOperation } from '#model/FormGetXMLOperation';
import { ZelvoService } from '#model/ZelvoService';
import { Config } from '#settings/Config';
import { StringUtil } from '#util/StringUtil';

/** Writes everything that becomes of a document, by the names of the files. */
export class TestFormularzaExportOperation extends Operation<Record<string, string>> {
  constructor(
    private readonly _form: DBForm,
    /** The name of the test document. */
    private readonly _pattern: string,
  ) {
    super();
  }

  override async execute(): Promise<void> {
    const form = this._form;
    const name = (extension: string) => StringUtil.getSafeFileName(`${this._pattern.replace(/\.[^.]*$/, '')}.${extension}`);
    try {
      const files = {
        [name('json')]: writeRecord(form),
        [name(Config.XML_EXTENSION)]: await new FormGetXMLOperation(form, false, true).asyncExecute(),
      };
      // The declaration of a return is made of what its wizard knows.
      const lacksData = form.temp_formDef?.isWizardZelvoOnline && !form.extraData;
      if (form.temp_send_internet && !lacksData) files[name('xml')] = (await ZelvoService.edekGenerate(form)).xml;
      this.applyResult(files);
    } catch (error) {
      this.applyFault(error);
    }
  }
}
