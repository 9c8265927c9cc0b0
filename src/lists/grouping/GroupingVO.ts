/** How a list is grouped. */
export interface GroupingDef {
  /** The member to group by. */
  field: string;
  /** Gives the value to group by where the items don't hold it in that member. */
  getKey?: (item: any) => unknown;
  /** Tells by the value how a group is called and which icon it has. */
  dataProvider?: { getItemById(id: any): any } | null;
  icon?: string | null;
  collapsable?: boolean;
  startCollapsed?: boolean;
  /** Open groups, too, tell how many items they have. */
  showNum?: boolean;
  /** The first group has a header. */
  firstGroup?: boolean;
  /** A group that is the only one has a header. */
  oneGroup?: boolean;
  /** Items without the value stand under a header, too. */
  showWithoutLabel?: boolean;
}

/** A group of a list, shown as a header above its items. */
export class GroupingVO {
  icon: string | null = null;
  label = '';
  displayFirstGroup = false;
  collapsed = false;
  /** The items or the groups within this one. */
  children: any[] = [];

  constructor(
    readonly id: string,
    /** What the items have in common. */
    readonly key: unknown,
    readonly def: GroupingDef,
    /** 0 for the outermost groups. */
    readonly depth: number,
  ) {}

  get expanded(): boolean {
    return !this.collapsed;
  }
}
