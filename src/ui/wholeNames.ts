import { createElement, Fragment, type ReactNode } from 'react';

const HYPHENATED = /(\S+-\S+)/;
/** "PIT-36", "SSE-R", "e-Toll": browsers break such names at their hyphen. Longer words may need it on a phone. */
const LONGEST_NAME = 16;

/** Draws a text whose short names with a hyphen stay in one line. */
export function wholeNames(text: ReactNode): ReactNode {
  const parts = typeof text === 'string' ? text.split(HYPHENATED) : [];
  if (parts.length < 2) return text;
  const isName = (part: string, index: number) => index % 2 === 1 && part.length <= LONGEST_NAME;
  const drawn = parts.map((part, index) => (isName(part, index) ? createElement('span', { className: 'nowrap' }, part) : part));
  return createElement(Fragment, null, ...drawn);
}
