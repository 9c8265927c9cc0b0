import { MemCache } from '#util/MemCache';

/** Answers kept of each kind: enough for going back and forth in one return. */
const KEPT = 20;

/** The name under which the answer to a request is kept: the request itself, as a digest of so long a text takes its time. */
export function answerKey(kind: string, request: string): string {
  return `${kind}.${request}`;
}

/** A kept answer, or null when there is none. */
export function findAnswer<T extends string | ArrayBuffer>(key: string): T | null {
  const answer: T | null = MemCache.getItem(key);
  if (answer === null) return null;
  renew(key, answer);
  return copyOf(answer);
}

/** Keeps an answer. Whoever calls checks it first or removes it once it proves broken: such a one must be asked for again. */
export function keepAnswer(key: string, answer: string | ArrayBuffer): void {
  renew(key, copyOf(answer));
  const kind = key.slice(0, key.indexOf('.') + 1);
  const keys = [...MemCache.ITEMS.keys()].filter((other) => other.startsWith(kind));
  for (const oldest of keys.slice(0, -KEPT)) MemCache.removeItem(oldest);
}

/** The newest answer stands last. */
function renew(key: string, answer: unknown): void {
  MemCache.removeItem(key);
  MemCache.setItem(key, answer);
}

/** Whoever shows a PDF may hand its bytes on for good. */
function copyOf<T extends string | ArrayBuffer>(answer: T): T {
  return (typeof answer === 'string' ? answer : answer.slice(0)) as T;
}
