/** The format of stored items. */
export class LocalDataServiceConfig {
  /** Stands between an item's header and its data. */
  static readonly HEADER_SEPARATOR = '|!@##@!|';
  /** The members that lists need before the item itself is loaded. */
  static readonly HEADER_PROPS: readonly string[] = ['id', 'meta_header', 'deleted', 'archived', 'title', 'dataDod', 'dataMod'];
}
