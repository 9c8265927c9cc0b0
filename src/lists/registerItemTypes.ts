import { ports } from '#data/ports';
import { DBFormItemDef } from './DBFormItemDef';
import { ItemDefinitions } from './ItemDefinitions';

/** Makes known what lists can show. */
export function registerItemTypes(): void {
  ItemDefinitions.init();
  ItemDefinitions.TYPES = [new DBFormItemDef()];
  ports.itemType = (record) => ItemDefinitions.getTypeDef(ItemDefinitions.getItemTyp(record));
}
