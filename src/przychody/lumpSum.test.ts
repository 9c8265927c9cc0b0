import { expect, test } from 'vitest';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { openPage } from '../testing/openPage';
import { lumpSumBusiness } from './DDzialalnoscGospodarczaPIT28';
import { lumpSumRent } from './DNajemPIT28';
import { lumpSumPartnership } from './DSpolkaPIT28';
import { aboveLimit } from './lumpSum';

/** What the page says of revenue above the limit. */
function told({ page }: ReturnType<typeof openPage<DanePrzychody>>, name: Parameters<typeof aboveLimit>[0]): string {
  const row = aboveLimit(name, 'z najmu');
  return 'notice' in row && row.when!(page)
    ? String((row.notice as (page: unknown) => string)(page)).replaceAll('\u00a0', ' ')
    : '';
}

const both = { pit28_85_125_podwojny_limit: true };
const ofSpouse = { najem_85_28_malzonek: 30_000, dzialGosp_85_28_malzonek: 30_000 };

test.each<[string, string, Parameters<typeof aboveLimit>[0], number, object, string]>([
  [
    'business',
    '2023',
    'dzial_85125',
    150_000,
    {},
    'do 100 000,00 zł będzie opodatkowana wg stawki 8,5%. Nadwyżka (50 000,00 zł)',
  ],
  ['business of somebody whose spouse has one', '2021', 'dzial_85125', 150_000, ofSpouse, 'Nadwyżka (50 000,00 zł)'],
  ['business', '2023', 'dzial_85125', 100_000, {}, ''],
  ['rent', '2023', 'najem_85', 120_000, ofSpouse, 'Nadwyżka (20 000,00 zł)'],
  [
    'rent of both',
    '2023',
    'najem_85',
    220_000,
    both,
    'do 200 000,00 zł będzie opodatkowana wg stawki 8,5%. Nadwyżka (20 000,00 zł)',
  ],
  ['rent beside that of the spouse', '2022', 'najem_85', 120_000, { ...ofSpouse, ...both }, 'Nadwyżka (50 000,00 zł)'],
  ['half a partnership', '2023', 's_dzial_85125', 240_000, {}, 'Nadwyżka (20 000,00 zł)'],
  ['half a partnership', '2023', 's_dzial_85125', 200_000, {}, ''],
])('%s in %s: %s of %d', (_kind, Rok, name, revenue, sums, expected) => {
  const page = openPage(lumpSumRent, { typ: 'DNajemPIT28', udzialy: 50, [name]: revenue });
  page.dane.Rok = Rok;
  Object.assign(page.dane.sumyPodatnik, sums);
  expect(told(page, name)).toContain(expected);
  expect(Boolean(told(page, name))).toBe(Boolean(expected));
});

test('the rent of a spouse is held against the limit while both share it', () => {
  const page = openPage(lumpSumRent, { typ: 'DNajemPIT28', najem_85: 150_000 });
  page.dane.Rok = '2022';
  Object.assign(page.dane.sumyPodatnik, { cbxMalzonek: true, najem_85_28_malzonek: 100_000.01 });
  expect(page.next()).toEqual([expect.stringMatching(/małżonka wg stawki 8,5% nie może przekroczyć kwoty 100\s000,00/)]);
  page.dane.Rok = '2023';
  expect(page.next()).toEqual([]);
});

test.each([
  [0, 'Nie wpisano przychodów małżonka'],
  [80_000, 'wpisz 50\u00a0000\u00a0zł'],
  [50_000, ''],
])('who has half of a rent of 160 000 zł and types %d as that of the spouse is asked: %s', (najem_85_28_malzonek, expected) => {
  const { dane, page } = openPage(lumpSumRent, { typ: 'DNajemPIT28', najem_85: 80_000 }, { Rok: '2022' });
  Object.assign(dane.sumyPodatnik, { cbxMalzonek: true, najem_85_28_malzonek });
  const asked = lumpSumRent.remarks!(page).map(({ question }) => question);
  expect(asked).toEqual(expected ? [expect.stringContaining(expected)] : []);
});

test.each([
  [lumpSumBusiness, 'DDzialalnoscGospodarczaPIT28', 'art17_85'],
  [lumpSumPartnership, 'DSpolkaPIT28', 's_art17_85'],
] as const)('revenue under art. 17 that is unticked is not saved: %#', (content, typ, name) => {
  const page = openPage(content, { typ, [name]: 500 });
  expect(page.data.cbxArt17).toBe(true);
  page.enter({ cbxArt17: false });
  expect(page.data[name]).toBe(500);
  page.next();
  expect(page.data[name]).toBe(0);
});

test('nobody has the whole of a partnership', () => {
  const page = openPage(lumpSumPartnership, { typ: 'DSpolkaPIT28', udzialy: 100 });
  expect(page.next()).toHaveLength(1);
  page.enter({ udzialy: 99.99 });
  expect(page.next()).toEqual([]);
});
