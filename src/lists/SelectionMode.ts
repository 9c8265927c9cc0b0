import type { MouseEvent, SyntheticEvent } from 'react';

/** How the user selects a row: alone, with others, or all rows up to it. */
export class SelectionMode {
  static readonly SINGLE = 0;
  static readonly CTRL = 1;
  static readonly SHIFT = 2;

  /** What the keys mean that are held during a press. */
  static of(event: SyntheticEvent): number {
    const { ctrlKey, metaKey, shiftKey } = event as MouseEvent;
    return shiftKey ? SelectionMode.SHIFT : ctrlKey || metaKey ? SelectionMode.CTRL : SelectionMode.SINGLE;
  }

  /**
   * The selection after the user has selected an item in that way. The first item is the one that he chose last: its panel
   * is shown, and from it the rows up to another one are counted.
   */
  static change<T>(items: readonly T[], selected: readonly T[], item: T, mode: number): T[] {
    const others = selected.filter((other) => other !== item);
    if (mode === SelectionMode.CTRL) return others.length < selected.length ? others : [item, ...others];
    if (mode !== SelectionMode.SHIFT || !selected.length) return [item];
    const [start] = selected;
    const [from, to] = [items.indexOf(start), items.indexOf(item)].sort((a, b) => a - b);
    return [start, ...items.slice(from, to + 1).filter((other) => other !== start)];
  }
}
