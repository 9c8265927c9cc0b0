import { ClassUtil } from './ClassUtil';
import { looselyEqual } from './looselyEqual';
import { ObjectUtil } from './ObjectUtil';

type Comparator = (a: any, b: any) => number;

export class ArrayUtil {
  /** Removes the first occurrence of an item. */
  static removeItem<T>(list: T[], item: T): void {
    ArrayUtil.removeItemAt(list, list.indexOf(item));
  }

  /** Puts a new item in place of the first occurrence of another. */
  static replaceItem<T>(list: T[], item: T, newItem: T): void {
    const index = list.indexOf(item);
    if (index >= 0) list[index] = newItem;
  }

  /** Removes the item at a position; nothing happens for a negative one. */
  static removeItemAt<T>(list: T[], index: number): void {
    if (index >= 0) list.splice(index, 1);
  }

  /** The same as `removeItemAt`. */
  static removeItemByIndex<T>(list: T[], index: number): void {
    ArrayUtil.removeItemAt(list, index);
  }

  /** Empties a list in place. */
  static removeAll(list: unknown[]): void {
    list.length = 0;
  }

  /** Removes the item that `getItemById` finds. */
  static removeItemById(list: any[], id: unknown): void {
    ArrayUtil.removeItem(list, ArrayUtil.getItemById(list, id));
  }

  /** Removes the item that `getItemByParam` finds. */
  static removeItemByParam(list: any[], member: string, value: unknown): void {
    ArrayUtil.removeItem(list, ArrayUtil.getItemByParam(list, member, value));
  }

  /** The last item whose member loosely equals the value, or none. */
  static getItemByParam<T>(list: readonly T[], member: string, value: unknown): T | null {
    return list.findLast((item) => looselyEqual(read(item, member), value)) ?? null;
  }

  /** The last item of that id, or none; none without an id. */
  static getItemById<T>(list: readonly T[], id: unknown): T | null {
    return id === null || id === undefined ? null : ArrayUtil.getItemByParam(list, 'id', id);
  }

  /** Every item whose member loosely equals the value. */
  static getItemsByParam<T>(list: readonly T[], member: string, value: unknown): T[] {
    return list.filter((item) => looselyEqual(read(item, member), value));
  }

  /** An item's position, or -1. */
  static getItemIndex<T>(list: readonly T[], item: T): number {
    return list.indexOf(item);
  }

  /** A shallow copy. */
  static cloneArray<T>(list: readonly T[]): T[] {
    return [...list];
  }

  /** A map's values in the order of its members. */
  static getValues<T>(map: Record<string, T>): T[] {
    return Object.values(map);
  }

  /** Each distinct item once. */
  static getUnique<T>(list: readonly T[]): T[] {
    return [...new Set(list)];
  }

  /** The first item of each class. */
  static getUniqueInstances<T>(list: readonly T[]): T[] {
    const classes = list.map((item) => ClassUtil.getClassName(item));
    return list.filter((_, index) => classes.indexOf(classes[index]) === index);
  }

  /** The last item of each value of a member, placed where the value first appeared. */
  static getUniqueItemsByParam<T>(list: readonly T[], member: string): T[] {
    return [...new Map(list.map((item) => [read(item, member), item])).values()];
  }

  /** An item chosen at random. */
  static getRandomItem<T>(list: readonly T[]): T {
    return list[Math.floor(Math.random() * list.length)];
  }

  /** The same as `getRandomItem`. */
  static randomItem<T>(list: readonly T[]): T {
    return ArrayUtil.getRandomItem(list);
  }

  /** Shuffles a list in place and gives it. */
  static shuffle<T>(list: T[]): T[] {
    for (let last = list.length - 1; last > 0; last--) {
      const other = Math.floor(Math.random() * (last + 1));
      [list[last], list[other]] = [list[other], list[last]];
    }
    return list;
  }

  /** The sum of the items of a list or map, or of a member of them; what is no number is skipped. */
  static summary(items: object | null | undefined, member?: string): number {
    return ObjectUtil.summary3(member ? Object.values(items ?? {}).map((item) => read(item, member)) : items);
  }

  /** Compares by one member, texts by the Polish alphabet without regard to case; "-" in front turns the order round. */
  static sortBy(member: string): Comparator {
    return compareBy(member, compareTexts);
  }

  /** Compares by the first member and, where equal, by the second, each in its own direction. */
  static sortBy2(first: string, second: string): Comparator {
    const [byFirst, bySecond] = [compareBy(first), compareBy(second)];
    return (a, b) => byFirst(a, b) || bySecond(a, b);
  }

  /** The values of a member that are not empty, 0 or false; an empty list for no list. */
  static extract(list: readonly any[] | null | undefined, member: string): any[] {
    return (list ?? []).map((item) => read(item, member)).filter(Boolean);
  }

  /** The value of a member of every item; none for no list. */
  static extractParam(list: readonly any[] | null | undefined, member: string): any[] | null {
    return list?.map((item) => read(item, member)) ?? null;
  }

  /** The distinct values of a member. */
  static extractUnique(list: readonly any[], member: string): any[] {
    return ArrayUtil.getUnique(list.map((item) => read(item, member)));
  }

  /** The last item, or none. */
  static getLastItem<T>(list: readonly T[] | null | undefined): T | null {
    return list?.at(-1) ?? null;
  }

  /** The items by a key member; those without a key are skipped, later ones replace earlier ones. */
  static toDict<T>(list: readonly T[], member = 'id'): Record<string, T> {
    const dict: Record<string, T> = Object.create(null);
    for (const item of list) {
      const key = read(item, member);
      if (key) dict[key] = item;
    }
    return dict;
  }

  /** The items grouped by a key member; those without a key are skipped. */
  static toDictOfArrays<T>(list: readonly T[], member = 'id'): Record<string, T[]> {
    const dict: Record<string, T[]> = Object.create(null);
    for (const item of list) {
      const key = read(item, member);
      if (key) (dict[key] ??= []).push(item);
    }
    return dict;
  }

  /** Sets a member of every item. */
  static setProperty(list: readonly any[], member: string, value: unknown): void {
    for (const item of list) item[member] = value;
  }

  /** The items of the first list whose member value is held by the member (a list or text) of no item of the second. */
  static getDifference<T>(list: readonly T[], other: readonly any[], member: string): readonly T[] {
    if (!list.length || !other.length) return list;
    return list.filter((item) => !other.some((held) => read(held, member)?.includes(read(item, member))));
  }
}

function read(item: any, member: string): any {
  return item?.[member];
}

/** "Łukasz" stands between "Leon" and "Maria", not behind "Zofia". */
function compareTexts(a: string, b: string): number {
  return a.toLowerCase().localeCompare(b.toLowerCase(), 'pl');
}

function compareBy(name: string, byAlphabet?: Comparator): Comparator {
  const direction = name.startsWith('-') ? -1 : 1;
  const member = name.replace(/^-/, '');
  return (first, second) => {
    const [a, b] = [read(first, member), read(second, member)];
    if (byAlphabet && typeof a === 'string' && typeof b === 'string') return direction * byAlphabet(a, b);
    if (a < b) return -direction;
    return a > b ? direction : 0;
  };
}
