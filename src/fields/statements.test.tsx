/*
 * Checks how printed forms show their fixed texts and sums: character boxes, shrinking labels,
 * statements and the table of tax rates. The layout tests read inline styles from mounted
 * components, and the last one calls the static calculation of FunVatField directly before it
 * mounts the result.
 */
import { expect, test } from 'vitest';
import { applyStyles } from '../testing/applyStyles';
import { mount } from '../testing/mount';
import { FormFieldLabel } from './FormFieldLabel';
import { FunVatField } from './FunVatField';
import { LabelField } from './LabelField';

test('characters stand in the boxes of a printed form, which fill the whole width', () => {
  const widths = (text: string, blanks: number, width: number) => {
    const { host, unmount } = mount(<FormFieldLabel text={text} blanks={blanks} width={width} />);
    const cells = [...host.querySelectorAll<HTMLElement>('.blank')].map((cell) => Number.parseInt(cell.style.width, 10));
    unmount();
    return cells;
  };
  // A box is 220 / 11 = 20 wide, and three characters fill three of them.
  expect(widths('abc', 11, 220)).toEqual([20, 20, 20]);
  // 33 / 10 isn't whole, so seven boxes of 3 and three of 4 make up 33.
  const cells = widths('0123456789', 10, 33);
  expect(cells.reduce((sum, cell) => sum + cell)).toBe(33);
  expect(new Set(cells)).toEqual(new Set([3, 4]));
});

test('a text is set smaller until it fits its box, and cut when it never does', () => {
  // Fitting depends on measured text, so the styles must be in place before the first label is
  // mounted.
  applyStyles();
  const draw = (text: string) => {
    const box = { style: { fontSize: 20 }, minFontSize: 11, overflowHeight: true, width: 200, height: 42 };
    const label = mount(<FormFieldLabel text={text} {...box} />).host.querySelector<HTMLElement>('.padding')!;
    return [Number.parseInt(label.style.fontSize, 10), label.style.webkitLineClamp];
  };
  expect(draw('PIT-37')).toEqual([20, '']);
  const [size, clamp] = draw('Zeznanie o wysokości osiągniętego dochodu');
  expect(size).toBeGreaterThan(11);
  expect(size).toBeLessThan(20);
  expect(clamp).toBe('');
  expect(draw('Zeznanie o wysokości osiągniętego dochodu '.repeat(5))).toEqual([11, '2']);
});

test('a statement shows each line as a paragraph', () => {
  const { host } = mount(<LabelField value={'Przychód\nPodatek'} />);
  expect([...host.querySelectorAll('.paragraph')].map((line) => line.textContent)).toEqual(['Przychód', 'Podatek']);
});

test('the rows of an invoice are summed by tax rate', () => {
  const cells: Record<string, any> = { r1_v: '23', r2_v: 8, r3_v: '23', r4_v: 'zw', r5_v: 0, r6_v: '0' };
  const values = {
    // Numeric reads ignore the row: slice(3) turns "r1_b" into "b", so all rows have equal
    // amounts. This works for row numbers of one digit.
    getValue: (id: string, numeric = true) => (numeric ? { b: 1230.5, t: 230, n: 1000.5 }[id.slice(3)] : cells[id]),
  };
  const sum = (rows: number | string) =>
    FunVatField.calculateFunVatField(JSON.stringify({ id: 'r', rows, vat: 'v', brutto: 'b', vatvalue: 't', netto: 'n' }), values);
  // The bound is exclusive: 4 takes rows 1 to 3. Two of them have the rate 23, hence 2 × 1230.5 =
  // 2461.
  expect(sum(4)).toEqual([
    ['2 461,00', '23', '460,00', '2 001,00'],
    ['1 230,50', 8, '230,00', '1 000,50'],
  ]);
  expect(sum('3')).toHaveLength(2);
  // Row 5 holds the number 0 and row 6 the string "0"; they form one group, placed before "zw".
  expect(sum(7).map(([, rate]) => rate)).toEqual(['23', 8, '0', 'zw']);
  expect(sum(1)).toEqual([]);
  expect(mount(<FunVatField value={sum(4)} />).host.querySelectorAll('td')).toHaveLength(8);
});
