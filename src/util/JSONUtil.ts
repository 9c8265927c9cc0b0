import { DataFormatter } from './DataFormatter';

type Reviver = (this: any, key: string, value: any) => any;

declare global {
  interface JSON {
    /** Reads JSON text with its ISO date-times as dates. */
    parseWithDate(text: string, reviver?: Reviver): any;
    /** Makes a date of an ISO date-time and leaves every other value unchanged. */
    dateParser(key: string, value: any): any;
    /** Makes `parseWithDate` the reading of `parse`; called with an argument it brings the plain one back. */
    useDateParser(reset?: unknown): void;
  }
}

const plainParse = JSON.parse;

export class JSONUtil {
  /** Installs the reading of dates beside the platform's own reading. */
  static init(): void {
    Object.assign(JSON, { parseWithDate, dateParser, useDateParser });
  }

  /** The JSON text of a value, "Invalid JSON" for one that cannot be written. */
  static safeStringify(value: unknown): string {
    try {
      return JSON.stringify(value);
    } catch {
      return 'Invalid JSON';
    }
  }

  /** The JSON text of a value with the members of every object in the order of their names. */
  static stringifySorted(value: unknown, indented = true, spaces = 3): string {
    return JSON.stringify(value, sortMembers, indented ? spaces : undefined);
  }

  /** The JSON text of a value as markup that keeps its blanks and lines. */
  static stringifyPrint(value: unknown): string {
    return JSON.stringify(value, null, 2)
      .replaceAll('&', '&amp;')
      .replaceAll('<', '&lt;')
      .replaceAll('>', '&gt;')
      .replaceAll(' ', '&nbsp;')
      .replaceAll('\n', '<br class="br">');
  }
}

function sortMembers(_key: string, value: any): any {
  if (!value || typeof value !== 'object' || Array.isArray(value)) return value;
  return Object.fromEntries(
    Object.keys(value)
      .sort()
      .map((name) => [name, value[name]]),
  );
}

function dateParser(_key: string, value: any): any {
  return DataFormatter.parseStringDate(value) ?? value;
}

function parseWithDate(text: string, reviver?: Reviver): any {
  try {
    return plainParse(text, function (this: any, key, value) {
      const read = dateParser(key, value);
      return reviver ? reviver.call(this, key, read) : read;
    });
  } catch {
    throw new Error('JSON content could not be parsed');
  }
}

function useDateParser(reset?: unknown): void {
  JSON.parse = reset === undefined ? parseWithDate : plainParse;
}
