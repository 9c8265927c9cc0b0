import { ports } from '#data/ports';
import { DBFormDefItemDef } from './DBFormDefItemDef';
import { DBFormItemDef } from './DBFormItemDef';
import { DBProfileItemDef } from './DBProfileItemDef';
import { ItemDefinitions } from './ItemDefinitions';

/** Makes known what lists can show. */
export function registerItemTypes(): void {
  ItemDefinitions.init();
  ItemDefinitions.TYPES = [new DBFormItemDef(), new DBFormDefItemDef(), new DBProfileItemDef()];
  ports.itemType = (record) => ItemDefinitions.getTypeDef(ItemDefinitions.getItemTyp(record));
}
