import { UIDUtil } from '#util/UIDUtil';

/** The totals of a list, by the members of their columns. */
export class TableSummaryVO {
  readonly id = UIDUtil.createUIDSimple();

  constructor(readonly data: Record<string, unknown>) {}
}
