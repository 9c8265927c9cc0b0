import { expect, test } from 'vitest';
import { forgetCopy, isFor, writeNote } from '#data/DriveNote';
import { releaseReturns } from './leaveAccount';

test('who deletes his account keeps a return in memory here that another window was the last to send', () => {
  writeNote('a1', { account: 'ola@example.pl', date: 1, changes: 1, copies: {} }, true);
  forgetCopy('a1', undefined);
  releaseReturns('ola@example.pl');
  expect(isFor(null, 'a1')).toBe(true);
});
