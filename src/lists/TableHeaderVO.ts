import { UIDUtil } from '#util/UIDUtil';

/** Stands for the header row of a list. */
export class TableHeaderVO {
  readonly id = UIDUtil.createUIDSimple();
}
