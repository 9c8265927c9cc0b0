import { ClassUtil } from '#util/ClassUtil';

/** Members of a fault's record of its request: forms and answers may be whole declarations. */
const CONTENT = ['body', 'response'];

/** The JSON text of a value for the log: records give only their names, and what was sent or answered stays out. */
export function toLogJSON(value: unknown): string {
  return JSON.stringify(value, function (name, member) {
    // A record may have written itself in its own way before it comes here.
    const original = this[name];
    const type = ClassUtil.getClassName(original);
    if (original && typeof original === 'object' && type !== 'Object' && type !== 'Array') return `[${type}]`;
    return CONTENT.includes(name) && member ? '[...]' : member;
  });
}

/** The same for a value that perhaps can't be written. */
export function logText(value: unknown): string {
  try {
    return toLogJSON(value);
  } catch {
    return 'Invalid JSON';
  }
}
