import type { ReactElement } from 'react';
import { PopoverOptionsVO } from '#ui/PopoverOptionsVO';
import { PopupManager } from '#ui/PopupManager';

/** An overlay beside a field. An open one is not drawn again by itself, so another `key` puts a new one in its place. */
export class FieldOverlay {
  private _id = '';
  private _key: string | null = null;

  /** Shows what `draw` makes at the target, or nothing without a key. */
  update(id: string, key: string | null, target: Element | null, draw: () => ReactElement): void {
    if (key === this._key && (id === this._id || !key)) return;
    this.remove();
    if (!key) return;
    const popover = draw();
    this._id = id;
    this._key = key;
    PopupManager.instance?.addOverlay(popover, target, id, PopoverOptionsVO.ofElement(popover));
  }

  remove(): void {
    if (this._key) PopupManager.instance?.removeOverlay(this._id);
    this._key = null;
  }
}
