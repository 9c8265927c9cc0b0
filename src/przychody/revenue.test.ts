import { expect, test } from 'vitest';
import { incomeKinds, type Kind } from '#pit/incomeKinds';
import * as pages from './pages';

/** Their pages draw the fields of revenue themselves. */
const DRAWN: Kind[] = ['DPit11', 'DDzialalnoscGospodarczaPIT28', 'DSpolkaPIT28'];

/** Whatever rows name, at any depth. */
function namesIn(value: unknown): unknown[] {
  if (!value || typeof value !== 'object') return [];
  return [(value as { name?: unknown }).name, ...Object.values(value).flatMap(namesIn)];
}

const kinds = (Object.keys(incomeKinds) as Kind[]).filter((kind) => !DRAWN.includes(kind));

test.each(kinds)('the revenue of the kind %s is entered on its page', (kind) => {
  const Page = (pages as Record<string, any>)[incomeKinds[kind].page ?? kind];
  const { rows } = new Page({}).content;
  expect(namesIn(typeof rows === 'function' ? rows({ rok: '2023' }) : rows)).toEqual(
    expect.arrayContaining([...incomeKinds[kind].revenue]),
  );
});
