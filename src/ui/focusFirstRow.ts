import type { Popover } from './Popover';

/** Whoever opens a menu by keyboard goes on in it: the Tab key alone would lead through the whole page first. */
export function focusFirstRow(popover: Popover | null): void {
  popover?.element?.querySelector<HTMLElement>('[tabindex="0"]')?.focus({ preventScroll: true });
}
