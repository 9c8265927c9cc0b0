export class JSONUtil {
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
}

function sortMembers(_key: string, value: any): any {
  if (!value || typeof value !== 'object' || Array.isArray(value)) return value;
  return Object.fromEntries(
    Object.keys(value)
      .sort()
      .map((name) => [name, value[name]]),
  );
}
