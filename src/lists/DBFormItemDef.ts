import { DBForm } from '#model/DBForm';
import { Icons } from '#settings/Icons';
import { latePart } from '#ui/latePart';
import { BaseItemDef } from './BaseItemDef';
import { DocumentRow } from './lateRows';

/** Documents as lists show them. */
export class DBFormItemDef extends BaseItemDef {
  override id = 'DBForm';
  override model = DBForm;
  override label = 'Formularz';
  override labelMulti = 'Formularze';
  override icon = Icons.FORM;
  override renderer = DocumentRow;
  override pageRenderer = latePart(async () => (await import('./DBFormItemPanel')).DBFormItemPanel);
}
