export class ClassUtil {
  /** The name of a value's class, of the class itself when given one, or nothing for a missing value. */
  static getClassName(value: unknown): string | undefined {
    if (value === null || value === undefined) return undefined;
    if (value === 'NaN' || Number.isNaN(value)) return 'NaN';
    if (typeof value === 'function') return value.name;
    // A clock set for tests brings a date class of its own.
    if (value instanceof Date) return 'Date';
    return Object.getPrototypeOf(value)?.constructor?.name ?? 'Object';
  }
}
