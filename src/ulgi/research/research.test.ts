/*
 * Checks the caps on research deductions and the page numbering of scientific units through
 * openPage. The rows of the first table give the entries and the part of the record expected after
 * them, covering amounts above, at and below the cap.
 */
import { expect, test, vi } from 'vitest';
import { Dialogs } from '#ui/Dialogs';
import { openPage } from '../../testing/openPage';
import { scientificUnits } from './PitBRPodatnik2';
import { researchCosts } from './PitBRPodatnika';

test.each([
  ['half of the salaries', { p8: 1000, p9_subfield_1: 700 }, { p9_subfield_1: 500 }],
  [
    'half of the costs of a small firm',
    { p7: true, p10: 800, p15: 200, p17_subfield_1: 500 },
    { p16: 1000, p17_subfield_1: 500 },
  ],
  ['less of those of a large one', { p10: 800, p15: 200, p17_subfield_1: 500 }, { p16: 1000, p17_subfield_1: 300, p7_: 2 }],
  ['a share to the grosz', { p10: 3, p17_subfield_1: 0.9 }, { p17_subfield_1: 0.9 }],
  ['patents of a small firm', { p7: true, p13: 100, p14_subfield_1: 50 }, { p16: 0, p14_subfield_1: 50, p7_: 1 }],
  ['none of a large one', { p13: 100, p14_subfield_1: 50 }, { p14_subfield_1: 0 }],
])('research costs are deducted in part: %s', (_name, entered, expected) => {
  const { data, enter } = openPage(researchCosts, {}, { Rok: '2017' });
  enter(entered);
  expect(data).toMatchObject(expected);
});

test('in its first year the relief was smaller', () => {
  const { data, enter } = openPage(researchCosts, {}, { Rok: '2016' });
  // For 2016 the caps on 1000 are 300 and 200, although the firm is a small one.
  enter({ p7: true, p8: 1000, p9_subfield_1: 500, p10: 1000, p17_subfield_1: 500 });
  expect(data).toMatchObject({ p9_subfield_1: 300, p17_subfield_1: 200 });
});

test('a deduction outlives the first digits of its costs', () => {
  const { data, page } = openPage(researchCosts, { p8: 1000, p9_subfield_1: 400 }, { Rok: '2017' });
  // Calls change directly, without a commit between the digits. The assignment in the argument
  // puts each value into the record before the hook reads it. If change lowered deductions, the
  // first digit 2 would cut the 400 for good.
  for (const p8 of [2, 20, 200, 2000]) researchCosts.change!(page, 'p8', (data.p8 = p8));
  researchCosts.commit!(page, 'p8', data.p8);
  expect(data.p9_subfield_1).toBe(400);
});

test('four scientific units have a page of the form, and there is one at least', () => {
  // Replaces the dialog, so that the zero entered later opens none and the call can be counted.
  const alert = vi.spyOn(Dialogs, 'alert').mockResolvedValue();
  const { data, enter } = openPage(scientificUnits, {}, { Rok: '2017' });
  expect(data).toMatchObject({ ilosc: 1, pages1: 2, lp1_1: '1' });
  enter({ ilosc: 5 });
  // Five units overflow one page of four, hence a third page with suffix 1.
  expect(data).toMatchObject({ rect1111: 5, pages1: 3, pages2: 3, pageno2_1: 3, pages2_1: 3, lp1_5: '5' });
  enter({ ilosc: 0 });
  expect(alert).toHaveBeenCalledOnce();
  expect(data).toMatchObject({ ilosc: 1, rect1111: 1, pages1: 2 });
});
