import { LoadCollectionOperation } from '#data/LoadCollectionOperation';
import { ports as dataPorts } from '#data/ports';
import { BriskoCollections } from '#model/BriskoCollections';
import { BriskoTestForms } from '#model/BriskoTestForms';
import { DBForm } from '#model/DBForm';
import { SettingsModel } from '#settings/SettingsModel';

export class TestUtil {
  /** The document of a JSON text, fit for the editor whatever the catalogue says of its forms. */
  static async initTestFormFromJSON(text: string): Promise<DBForm> {
    await dataPorts.documentTypes();
    const { defDruki } = BriskoCollections.instance;
    await new LoadCollectionOperation(defDruki).asyncExecute();
    const form = new DBForm();
    form.deserialize(JSON.parse(text));
    if (!form.forms.length) throw new Error('Dokument testowy nie ma formularzy');
    form.meta_header.customTitle = true;
    for (const { typ } of form.forms) {
      if (typ && !defDruki.getItemById(typ)) defDruki.addItem(BriskoTestForms.getArtificialDBFormDef(typ));
    }
    SettingsModel.setProperty(SettingsModel.RUN_NOT_VERIFIED_BRISKO_FORMS, true);
    return form;
  }
}
