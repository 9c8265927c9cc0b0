import { expect, test } from 'vitest';
import { findFaults } from './findFaults';
import { mount } from './mount';

test.each([
  ['a pale text on a picture is found', '#aaa', /^contrast 2\.\d+ in place of 4\.5: <p/],
  ['a dark one is not', '#333', null],
])('%s', async (_name, color, fault) => {
  // The examiner gives up where it cannot tell the ground.
  const background = 'linear-gradient(#fff, #fff)';
  mount(<p style={{ background, color, font: '16px Arial' }}>Kwota do zapłaty</p>);
  expect(await findFaults('p')).toEqual(fault ? [expect.stringMatching(fault)] : []);
});
