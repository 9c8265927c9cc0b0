import { expect, test } from 'vitest';
import { DanePrzychody } from '#pit/DanePrzychody';
import { incomePage } from './incomePage';

test.each([
  ['DPit11', 'DPit11R2022'],
  ['DNajem', 'DNajem'],
  ['DUbezpieczenieSpolZdr', 'DUbezpieczenieSpolZdr'],
  ['DPit11Stary', 'DPit11R2022'],
])('an entry of the kind %s opens the page %s', (kind, page) => {
  expect(incomePage(new DanePrzychody(kind))).toBe(page);
});
