import { looselyEqual } from './looselyEqual';
import { ObjectUtil } from './ObjectUtil';

type Comparator = (a: any, b: any) => number;

export class ArrayUtil {
  /** Removes the first occurrence of an item. */
  static removeItem<T>(list: T[], item: T): void {
    ArrayUtil.removeItemAt(list, list.indexOf(item));
  }

  /** Removes the item at a position; nothing happens for a negative one. */
  static removeItemAt<T>(list: T[], index: number): void {
    if (index >= 0) list.splice(index, 1);
  }

  /** The last item whose member loosely equals the value, or none. */
  static getItemByParam<T>(list: readonly T[], member: string, value: unknown): T | null {
    return list.findLast((item) => looselyEqual(read(item, member), value)) ?? null;
  }

  /** The last item of that id, or none; none without an id. */
  static getItemById<T>(list: readonly T[], id: unknown): T | null {
    return id === null || id === undefined ? null : ArrayUtil.getItemByParam(list, 'id', id);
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

  /** Compares by one member, texts without regard to case by their character codes; "-" in front turns the order round. */
  static sortBy(member: string): Comparator {
    return compareBy(member, (value) => (typeof value === 'string' ? value.toLowerCase() : value));
  }

  /** Sets a member of every item. */
  static setProperty(list: readonly any[], member: string, value: unknown): void {
    for (const item of list) item[member] = value;
  }
}

function read(item: any, member: string): any {
  return item?.[member];
}

function compareBy(name: string, prepare = (value: any) => value): Comparator {
  const direction = name.startsWith('-') ? -1 : 1;
  const member = name.replace(/^-/, '');
  return (first, second) => {
    const [a, b] = [prepare(read(first, member)), prepare(read(second, member))];
    if (a < b) return -direction;
    return a > b ? direction : 0;
  };
}
