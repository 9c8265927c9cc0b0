import { DBForm } from '#model/DBForm';
import { Icons } from '#settings/Icons';
import { BaseItemDef } from './BaseItemDef';
import { DocumentPanel, DocumentRow } from './lateRows';

/** Documents as lists show them. */
export class DBFormItemDef extends BaseItemDef {
  override id = 'DBForm';
  override model = DBForm;
  override label = 'Formularz';
  override labelMulti = 'Formularze';
  override icon = Icons.FORM;
  override renderer = DocumentRow;
  override pageRenderer = DocumentPanel;
}
