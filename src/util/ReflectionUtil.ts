/** One class of the chain that an object stems from. */
export interface ClassLevel {
  name: string;
  /** The level's own table of members. */
  prototype: object;
  /** The names of the members that the level defines. */
  keys: string[];
}

const MAX_LEVELS = 100;

export class ReflectionUtil {
  /** The classes of an object, or of a class, from its own upwards, without the plain object. */
  static getObjectPrototypes(value: object): ClassLevel[] {
    const levels: ClassLevel[] = [];
    let prototype = typeof value === 'function' ? value.prototype : Object.getPrototypeOf(value);
    while (prototype && prototype !== Object.prototype && levels.length < MAX_LEVELS) {
      levels.push({ name: prototype.constructor.name, prototype, keys: Object.getOwnPropertyNames(prototype) });
      prototype = Object.getPrototypeOf(prototype);
    }
    return levels;
  }

  /** The names of these classes. */
  static getObjectClassNames(value: object): string[] {
    return ReflectionUtil.getObjectPrototypes(value).map((level) => level.name);
  }

  /** Whether an object, or a class, is of that class or of one below it. */
  static isInstanceOrPrototypeOf(value: object, type: abstract new (...args: any[]) => unknown): boolean {
    return typeof value === 'function' ? value === type || value.prototype instanceof type : value instanceof type;
  }
}
