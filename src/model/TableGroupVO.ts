import { UIDUtil } from '#util/UIDUtil';

/** The fields of a form that hold one group of data, such as the second person. */
export class TableGroupVO {
  _uid = UIDUtil.createUID();
  /** Ids; a radio group stands for its options. */
  fields: string[] = [];

  constructor(
    /** The name of the group of data with its number. */
    public id: string,
    public label = '',
  ) {}
}
