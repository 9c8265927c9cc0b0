import type { CSSProperties, ReactElement, ReactNode } from 'react';
import { ActionVO } from '#actions/ActionVO';
import { EventDispatcher } from '#event/EventDispatcher';
import { ArrayUtil } from '#util/ArrayUtil';
import { UIDUtil } from '#util/UIDUtil';
import { PopupManagerPosition } from './PopupManagerPosition';

/** One entry of a menu, with the entries below it. */
export class MenuItemVO extends EventDispatcher {
  static readonly ICON_LEFT = 'icon_left';
  static readonly ICON_RIGHT = 'icon_right';

  /** For menus with little room, which name this member. */
  shortTitle = '';
  iconPosition: string = MenuItemVO.ICON_LEFT;
  active = true;
  style: CSSProperties | null = null;
  /** The children open below the row, not in a popover. */
  expandable = false;
  expandIcon = true;
  handler: any = null;
  itemRenderer: any = null;
  actionHandler?: any;
  /** A number behind the title; -1 for none. */
  badge = -1;
  badgeComponent: ReactNode = null;
  parent_id = 0;
  popoverPosV: string = PopupManagerPosition.V_BOTTOM_OUTSIDE;
  popoverPosH: string = PopupManagerPosition.H_CENTER;
  private _selected = false;
  private _expanded = false;
  private _children: MenuItemVO[] | null = null;
  private _hash?: string;

  constructor(
    /** The type of the command that the entry sends, or a name of its own. */
    public id: string | null = null,
    public title: string | null = null,
    public icon: string | null = null,
    /** What the entry stands for; a command is the one that it sends. */
    public data: any = null,
    public divider = false,
    public depth = 0,
    public dividerBefore = false,
    public page: string | null = null,
    public tooltip: string | null = null,
    /** The route that the entry opens instead of sending a command. */
    public url: string | null = null,
    public wrapMenuTitle = false,
    private _action: ActionVO | null = null,
    public iconSize = 24,
    /** Drawn in place of the usual row. */
    public customComponent: ReactElement | null = null,
  ) {
    super();
  }

  /** Lets the children open in a popover, by default to the right of the entry. */
  static setMenuItemPopoverPosition(
    item: MenuItemVO,
    posH: string = PopupManagerPosition.H_RIGHT_OUTSIDE,
    posV: string = PopupManagerPosition.V_TOP,
  ): void {
    item.popoverPosH = posH;
    item.popoverPosV = posV;
  }

  /** The command that the entry sends; one without a command of its own sends a plain one of its id. */
  get action(): ActionVO {
    if (this.data instanceof ActionVO) return this.data;
    if (!this._action) {
      console.warn('MenuItemVO', 'action created indirectly', this.id);
      this._action = new ActionVO(this.id ?? '');
    }
    return this._action;
  }

  set action(action: ActionVO) {
    this._action = action;
  }

  get selected(): boolean {
    return this._selected;
  }

  set selected(selected: boolean) {
    if (selected === this._selected) return;
    this._selected = selected;
    this.notifyChange('selected');
  }

  get expanded(): boolean {
    return this._expanded;
  }

  set expanded(expanded: boolean) {
    if (expanded === this._expanded) return;
    this._expanded = expanded;
    this.notifyChange('expanded');
  }

  get hasChildren(): boolean {
    return Boolean(this._children?.length);
  }

  get children(): MenuItemVO[] | null {
    return this._children;
  }

  set children(children: MenuItemVO[] | null) {
    this._children = children;
  }

  /** Tells this entry from every other. */
  get hash(): string {
    return (this._hash ??= UIDUtil.createUID2());
  }

  getChild(id: string): MenuItemVO | null {
    return this._children && ArrayUtil.getItemById(this._children, id);
  }

  setChildren(children: MenuItemVO[], depth = 0): void {
    for (const child of children) child.depth = depth;
    this._children = children;
  }

  addChild(child: MenuItemVO): void {
    this._children = [...(this._children ?? []), child];
  }
}
