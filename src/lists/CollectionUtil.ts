import { TableHeaderVO } from './TableHeaderVO';

/** Makes what lists show besides their items. */
export class CollectionUtil {
  /** The header row of a list. */
  static getTableHeader(): TableHeaderVO {
    return new TableHeaderVO();
  }
}
