import { ClassUtil } from '#util/ClassUtil';

/** The names of an object's classes, from the one below `base` down to its own. */
export function classLine(object: object, base: unknown): string[] {
  const names: string[] = [];
  for (let type = object.constructor; type !== base; type = Object.getPrototypeOf(type)) {
    names.unshift(ClassUtil.getClassName(type) ?? type.name);
  }
  return names;
}
