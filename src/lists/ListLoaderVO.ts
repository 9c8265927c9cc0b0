import { UIDUtil } from '#util/UIDUtil';

/** Stands among the items of a list for those that are still to come. */
export class ListLoaderVO {
  readonly id = UIDUtil.createUIDSimple();
}
