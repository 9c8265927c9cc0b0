import { UIDUtil } from '#util/UIDUtil';
import { TableLoaderRenderer } from './TableLoaderRenderer';

/** Stands among the items of a list for those that are still to come. */
export class ListLoaderVO {
  static readonly RENDERER = TableLoaderRenderer;

  readonly id = UIDUtil.createUIDSimple();
}
