import { expect, test } from 'vitest';
import { documentActions } from './documentActions';
import { DOCUMENT_COMMANDS } from './documentCommands';

test('every command that documentActions carries out is known before it is fetched', () => {
  const carriedOut = Object.keys(documentActions).filter((type) => documentActions[type].run);
  expect([...DOCUMENT_COMMANDS].sort()).toEqual(carriedOut.sort());
});
