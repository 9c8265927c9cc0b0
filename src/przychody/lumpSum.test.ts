import { expect, test } from 'vitest';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { openPage } from '../testing/openPage';
import { lumpSumBusiness } from './DDzialalnoscGospodarczaPIT28';
import { lumpSumRent } from './DNajemPIT28';
import { lumpSumPartnership } from './DSpolkaPIT28';
import { aboveLimit } from './lumpSum';

/** What the page says of revenue above the limit. */
function told({ page }: ReturnType<typeof openPage<DanePrzychody>>, name: keyof DanePrzychody & string): string {
  const row = aboveLimit(name, 'z najmu');
  return 'notice' in row && row.when!(page)
    ? String((row.notice as (page: unknown) => string)(page)).replaceAll('\u00a0', ' ')
    : '';
}

test.each([
  ['business', 'dzial_85125', 150_000, 0, 'do 100 000,00 zł będzie opodatkowana wg stawki 8,5%. Nadwyżka (50 000,00 zł)'],
  ['business', 'dzial_85125', 150_000, 30_000, 'do 70 000,00 zł będzie opodatkowana wg stawki 8,5%. Nadwyżka (80 000,00 zł)'],
  ['business', 'dzial_85125', 100_000, 0, ''],
  ['rent', 'najem_85', 120_000, 0, 'Nadwyżka (20 000,00 zł)'],
  ['half a partnership', 's_dzial_85125', 240_000, 0, 'Nadwyżka (20 000,00 zł)'],
  ['half a partnership', 's_dzial_85125', 200_000, 0, ''],
] as const)('%s of %s %d, of the spouse %d', (_kind, name, revenue, ofSpouse, expected) => {
  const page = openPage(lumpSumRent, { typ: 'DNajemPIT28', udzialy: 50, [name]: revenue });
  Object.assign(page.dane.sumyPodatnik, { najem_85_28_malzonek: ofSpouse, dzialGosp_85_28_malzonek: ofSpouse });
  expect(told(page, name)).toContain(expected);
  expect(Boolean(told(page, name))).toBe(Boolean(expected));
});

test('the rent of one spouse has the limit of both, or that of the other', () => {
  const page = openPage(lumpSumRent, { typ: 'DNajemPIT28', najem_85: 150_000 });
  const { sumyPodatnik } = page.dane;
  Object.assign(sumyPodatnik, { cbxMalzonek: true, najem_85_28_malzonek: 100_000.01 });
  expect(page.next()).toEqual([expect.stringMatching(/małżonka wg stawki 8,5% nie może przekroczyć kwoty 100\s000,00/)]);
  sumyPodatnik.pit28_85_125_podwojny_limit = true;
  lumpSumRent.change!(page.page, 'pit28_85_125_podwojny_limit', true);
  expect(sumyPodatnik).toMatchObject({ cbxMalzonek: false, najem_85_28_malzonek: 0 });
  expect(page.next()).toEqual([]);
  expect(told(page, 'najem_85')).toBe('');
});

test('revenue under art. 17 that is unticked is not saved', () => {
  const page = openPage(lumpSumBusiness, { typ: 'DDzialalnoscGospodarczaPIT28', art17_85: 500 });
  expect(page.data.cbxArt17).toBe(true);
  page.enter({ cbxArt17: false });
  expect(page.data.art17_85).toBe(500);
  page.next();
  expect(page.data.art17_85).toBe(0);
});

test('nobody has the whole of a partnership', () => {
  const page = openPage(lumpSumPartnership, { typ: 'DSpolkaPIT28', udzialy: 100 });
  expect(page.next()).toHaveLength(1);
  page.enter({ udzialy: 99.99 });
  expect(page.next()).toEqual([]);
});
