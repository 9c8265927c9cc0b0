import type { ReactElement } from 'react';
import { PopupManagerPosition } from './PopupManagerPosition';

/** How one overlay or routed popup is shown. */
export class PopoverOptionsVO {
  /** With a backdrop; a press outside never closes it. */
  modal = false;
  /** May be closed from outside. */
  cancelable = true;
  posH: string = PopupManagerPosition.H_CENTER;
  posV: string = PopupManagerPosition.V_MIDDLE;
  /** Route of a routed popup. */
  route: string | null = null;
  isPopup = false;
  /** Shown in a container that places it; otherwise drawn as it is. */
  wrap = true;
  /** A commit leaves the popover open. */
  preventCommitClose = false;
  /** Follows its target instead of staying where the target was at first. */
  alwaysRefreshPosition = false;
  /** Place in the order that presses outside go by. */
  customIndex: number | null = null;
  /** Beneath all that is open. */
  addBefore = false;
  /** Pixels left free on each side of the window. */
  maxSizeMargin = 0;
  containerClassName: string | null = null;

  /** Takes over what the sources hold of these fields; a later source wins. */
  constructor(...sources: (object | null | undefined)[]) {
    for (const source of sources as Record<string, any>[]) {
      for (const name of Object.keys(this)) (this as any)[name] = source?.[name] ?? (this as any)[name];
    }
  }

  /** The options that stand in the properties of the element to show, those of its class included. */
  static ofElement(element: ReactElement): PopoverOptionsVO {
    return new PopoverOptionsVO((element.type as { defaultProps?: object }).defaultProps, element.props as object);
  }
}
