import { ItemDefinitions } from '../ItemDefinitions';
import type { GroupingDef } from './GroupingVO';

/** Puts items of one kind together. */
export const groupingByType: GroupingDef = {
  field: 'typ',
  getKey: ItemDefinitions.getItemTyp,
  dataProvider: { getItemById: ItemDefinitions.getTypeDef },
  collapsable: true,
  firstGroup: true,
  oneGroup: true,
};
