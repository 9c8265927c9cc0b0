import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';

const BUILT = 'dist/app';

/** What some browser of early 2023 lacks: the first two keep all of their script from running there. */
const UNKNOWN = /\(\?<[=!]|\bstatic\{|\.(toSorted|toReversed|toSpliced)\(/g;

test('browsers of early 2023 can read every script', () => {
  const scripts = readdirSync(BUILT, { recursive: true, encoding: 'utf8' }).filter((name) => name.endsWith('.js'));
  expect(scripts).toContain('zelvo.js');
  const found = scripts.flatMap((name) => readFileSync(join(BUILT, name), 'utf8').match(UNKNOWN) ?? []);
  expect(found).toEqual([]);
});
