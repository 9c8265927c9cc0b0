/**
 * What every module and every formula may count on: functions of the page and operations of the basic types. The
 * application and the tests load this module before any other.
 */
import { parseBoolean, safeDecodeURI, safeParseInt } from './conversions';

declare global {
  interface Date {
    /** The time stamp of this date's local day at the given UTC time. */
    localDateToUTC(hours?: number, minutes?: number, seconds?: number): number;
    /** The local date on this date's UTC day at the given local time. */
    localDateFromUTC(hours?: number, minutes?: number, seconds?: number): Date;
  }
  interface String {
    /** The matches of a pattern, or the empty text when there are none. */
    safeMatch(pattern: string | RegExp): RegExpMatchArray | '';
  }
}

function localDateToUTC(this: Date, hours = 0, minutes = 0, seconds = 0): number {
  return Date.UTC(this.getFullYear(), this.getMonth(), this.getDate(), hours, minutes, seconds);
}

function localDateFromUTC(this: Date, hours = 0, minutes = 0, seconds = 0): Date {
  return new Date(this.getUTCFullYear(), this.getUTCMonth(), this.getUTCDate(), hours, minutes, seconds);
}

function safeMatch(this: string, pattern: string | RegExp): RegExpMatchArray | '' {
  return this.match(pattern) ?? '';
}

/** Formulas also treat amounts as texts. */
function replace(this: number, part: string | RegExp, replacement: string): string {
  const text = String(this).replace(part, replacement);
  console.warn('Number.replace', Number(this), text);
  return text;
}

function add(target: object, operations: Record<string, unknown>): void {
  for (const [name, value] of Object.entries(operations)) {
    Object.defineProperty(target, name, { value, writable: true, configurable: true, enumerable: false });
  }
}

add(globalThis, { parseBoolean, safeParseInt, safeDecodeURI });
add(Date.prototype, { localDateToUTC, localDateFromUTC });
add(String.prototype, { safeMatch });
add(Number.prototype, { replace });
