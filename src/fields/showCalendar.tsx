import type { ComponentProps } from 'react';
import { DatePickerPopover } from '#ui/DatePickerPopover';
import { PopoverOptionsVO } from '#ui/PopoverOptionsVO';
import { PopupManager } from '#ui/PopupManager';
import { PopupManagerPosition } from '#ui/PopupManagerPosition';

/** With what the overlays of all calendars begin. */
export const CALENDARS = 'calendar_';

/** Opens a calendar below a field, and closes that of any other. */
export function showCalendar(uid: string, target: Element | null, props: ComponentProps<typeof DatePickerPopover>): void {
  const manager = PopupManager.instance;
  for (const overlay of manager?.getOverlaysById(CALENDARS, true) ?? []) manager!.removeOverlay(overlay.uid);
  const { H_RIGHT, V_BOTTOM_OUTSIDE } = PopupManagerPosition;
  const calendar = <DatePickerPopover posV={V_BOTTOM_OUTSIDE} posH={H_RIGHT} alwaysRefreshPosition {...props} />;
  manager?.addOverlay(calendar, target, uid, PopoverOptionsVO.ofElement(calendar));
}
