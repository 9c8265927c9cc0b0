import type { BindableObject } from '#data/BindableObject';

/**
 * The members of a received record as a merge takes them. What has no value is written as an empty element and comes back as
 * an empty text or not-a-number, so it must not fill a member that is unset here. A flag for a whole number counts as 1 or 0:
 * pages store a tick there.
 */
export function received(record: BindableObject, source: any): Record<string, any> {
  const members = { ...source };
  for (const [name, value] of Object.entries(members)) {
    const isUnset = ((record as any)[name] ?? null) === null;
    if (isUnset && (value === '' || Number.isNaN(value))) delete members[name];
    else if (typeof value === 'boolean' && record._deserializeTypes[name] === 'int') members[name] = Number(value);
  }
  return members;
}
