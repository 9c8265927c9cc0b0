import type { CSSProperties, ReactElement } from 'react';
import { ActionVO } from '#actions/ActionVO';
import { PopupManagerPosition } from './PopupManagerPosition';

/** One entry of a menu, with the entries below it. */
export class MenuItemVO {
  /** For menus with little room, which name this member. */
  shortTitle = '';
  tooltip: string | null = null;
  /** The route that the entry opens instead of sending a command. */
  url: string | null = null;
  style: CSSProperties | null = null;
  iconSize = 24;
  wrapMenuTitle = false;
  children: MenuItemVO[] | null = null;
  /** The children open below the row, not in a popover. */
  expandable = false;
  expanded = false;
  expandIcon = true;
  /** Drawn in place of the usual row. */
  customComponent: ReactElement | null = null;
  popoverPosV: string = PopupManagerPosition.V_BOTTOM_OUTSIDE;
  popoverPosH: string = PopupManagerPosition.H_CENTER;
  private _action: ActionVO | null = null;

  constructor(
    /** The type of the command that the entry sends, or a name of its own. */
    public id: string | null = null,
    public title: string | null = null,
    public icon: string | null = null,
    /** What the entry stands for; a command is the one that it sends. */
    public data: any = null,
    public divider = false,
  ) {}

  get hasChildren(): boolean {
    return Boolean(this.children?.length);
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

  /** The children open in a popover beside the entry. */
  openBeside(): void {
    this.popoverPosH = PopupManagerPosition.H_RIGHT_OUTSIDE;
    this.popoverPosV = PopupManagerPosition.V_TOP;
  }
}
