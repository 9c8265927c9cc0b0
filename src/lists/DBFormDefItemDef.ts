import { ActionsTypes } from '#actions/ActionsTypes';
import { DBFormDef } from '#model/DBFormDef';
import { Icons } from '#settings/Icons';
import { latePart } from '#ui/latePart';
import { BaseItemDef } from './BaseItemDef';

/** Forms of the catalogue as lists show them. */
export class DBFormDefItemDef extends BaseItemDef {
  override id = 'DBFormDef';
  override model = DBFormDef;
  override label = 'Wzór formularza';
  override labelMulti = 'Wzory formularzy';
  override icon = Icons.DOCUMENT;
  override renderer = latePart(async () => (await import('./DBFormDefItemRenderer')).DBFormDefItemRenderer);

  override getAvailableActions(): string[] {
    return [ActionsTypes.FORM_DEF_CREATE];
  }
}
