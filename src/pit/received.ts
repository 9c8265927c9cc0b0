import type { BindableObject } from '#data/BindableObject';

/**
 * The members of a received record as a merge takes them. What has no value is written as an empty element and comes back as
 * an empty text or not-a-number, so it must not fill a member that is unset here.
 */
export function received(record: BindableObject, source: any): Record<string, any> {
  const members: Record<string, any> = {};
  for (const [name, value] of Object.entries(source)) {
    const isUnset = ((record as any)[name] ?? null) === null;
    if (!isUnset || !(value === '' || Number.isNaN(value))) members[name] = value;
  }
  return members;
}
