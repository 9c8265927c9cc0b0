import { Component, useState } from 'react';
import { BindableObject } from '#data/BindableObject';
import { ClassUtil } from '#util/ClassUtil';
import { isSecret, mask } from '#util/mask';

/** Texts are shown up to here. */
const LONGEST = 300;
/** What lies within these is people's data, or the page itself. */
const CLOSED = [BindableObject, Component, Node];

/**
 * A value and, once they are opened, its members by name. People's records show nothing but what they are, and secrets do not
 * show at all: others may be looking on.
 */
export function JSONTree({ name, value }: { name: string; value: unknown }) {
  const [isOpen, setOpen] = useState(false);
  const members = isSecret(name) ? null : membersOf(value);
  if (!members) {
    return (
      <div>
        <b>{name}</b>: {describe(name, value)}
      </div>
    );
  }
  return (
    <details onToggle={({ currentTarget }) => setOpen(currentTarget.open)}>
      <summary>
        <b>{name}</b> <span className="count">{members.length}</span>
      </summary>
      {isOpen && members.map(([member, inner]) => <JSONTree key={member} name={member} value={inner} />)}
    </details>
  );
}

/** The members of a list or a record, none for anything that is shown in one line. */
export function membersOf(value: unknown): [name: string, value: unknown][] | null {
  if (typeof value !== 'object' || !value || CLOSED.some((type) => value instanceof type)) return null;
  if (Array.isArray(value)) return value.map((item, index) => [String(index), item]);
  const members = value instanceof Map ? [...value] : Object.entries(value);
  return members.map(([name, inner]): [string, unknown] => [String(name), inner]).sort(([a], [b]) => a.localeCompare(b));
}

function describe(name: string, value: unknown): string {
  if (isSecret(name) && value) return '***';
  if (typeof value === 'function') return `[${value.name || 'function'}]`;
  if (typeof value === 'object' && value) return `[${ClassUtil.getClassName(value)}]`;
  return typeof value === 'string' ? JSON.stringify(mask(value).slice(0, LONGEST)) : String(value);
}
