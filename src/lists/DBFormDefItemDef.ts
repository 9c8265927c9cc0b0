import { ActionsTypes } from '#actions/ActionsTypes';
import { DBFormDef } from '#model/DBFormDef';
import { Icons } from '#settings/Icons';
import { BaseItemDef } from './BaseItemDef';
import { DBFormDefItemRenderer } from './DBFormDefItemRenderer';

/** Forms of the catalogue as lists show them. */
export class DBFormDefItemDef extends BaseItemDef {
  override id = 'DBFormDef';
  override model = DBFormDef;
  override label = 'Wzór formularza';
  override labelMulti = 'Wzory formularzy';
  override icon = Icons.DOCUMENT;
  override renderer = DBFormDefItemRenderer;

  override getAvailableActions(): string[] {
    return [ActionsTypes.FORM_DEF_CREATE];
  }
}
