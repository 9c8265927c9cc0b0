import { expect, test } from 'vitest';
import { DaneDziecko } from './DaneDziecko';
import { DaneKreatora } from './DaneKreatora';
import { ObliczPity } from './ObliczPity';

let added = 0;
const child = (members: Partial<DaneDziecko> = {}) =>
  Object.assign(new DaneDziecko(), { data_urodzenia: '2015-06-01', dataDod: new Date(2024, 0, 1, 0, 0, added++) }, members);

function family(...children: DaneDziecko[]): DaneKreatora {
  const dane = new DaneKreatora('2023', 1, true);
  dane.dzieci.source = children;
  return dane;
}

test('the third child of a person gives more', () => {
  const children = [child(), child(), child()].map((one) => Object.assign(one, { podatnik_caly_rok: true }));
  const dane = family(...children);
  expect(ObliczPity.odliczeniaDzieci(dane, children[0])).toBeCloseTo(4224.12);
  expect(children.map((one) => one.podatnik_kwota)).toEqual([1112.04, 1112.04, 2000.04]);
  expect(dane).toMatchObject({ maxDzieci: 3, sumyPodatnik: { roznicaUZ: 4224.12 }, sumyMalzonek: { roznicaUZ: 0 } });
});

test('parents share a month to the grosz, the odd one in turn', () => {
  const january = child({ podatnik_01: true, malzonek_01: true });
  ObliczPity.odliczeniaDzieci(family(), january);
  expect(january).toMatchObject({ podatnik_kwota: 46.34, malzonek_kwota: 46.33 });
  const year = child({ podatnik_caly_rok: true, malzonek_caly_rok: true });
  ObliczPity.odliczeniaDzieci(family(year), year);
  expect(year).toMatchObject({ podatnik_kwota: 556.02, malzonek_kwota: 556.02 });
});

test('an amount entered by hand stays and counts', () => {
  const byHand = child({ podatnik_caly_rok: true, reczniePodatnik: true, podatnik_kwota: 100 });
  const grownUp = child({ data_urodzenia: '1990-01-01', podatnik_caly_rok: true });
  const dane = family(byHand, grownUp);
  expect(ObliczPity.odliczeniaDzieci(dane, byHand)).toBe(100);
  expect(grownUp.podatnik_kwota).toBe(0);
  expect(dane.maxDzieci).toBe(1);
});

test.each([
  ['2005-03-01', 1, false, true],
  ['2005-03-01', 2, true, false],
  ['2005-12-01', 2, true, true],
  ['2005-03-01', 0, false, false],
  ['1998-03-01', 1, false, true],
  ['1998-03-01', 1, true, false],
  ['1998-03-01', 3, true, true],
  ['1997-03-01', 1, false, false],
  ['2000-03-01', 4, false, false],
  ['2024-01-01', 0, false, false],
])('born %s, situation %i, whole year %s: relief %s', (data_urodzenia, dziecko_uczy_sie, podatnik_caly_rok, possible) => {
  expect(child({ data_urodzenia, dziecko_uczy_sie, podatnik_caly_rok }).mozliweOdliczenieDorosleDziecko('2023')).toBe(possible);
});

test('a date of birth comes from the PESEL and is kept by a merge', () => {
  const one = Object.assign(new DaneDziecko(), { PESEL: '10230512343' });
  expect(one._data_urodzenia_format).toBe('05-03-2010');
  one.deserializeFromServer(child());
  expect(one.data_urodzenia).toBe('2010-03-05');
  one.data_urodzenia = '05-03-2010';
  expect(one.data_urodzenia).toBeNull();
  one.deserializeFromServer(child());
  expect(one.data_urodzenia).toBe('2015-06-01');
});
