import { expect, test } from 'vitest';
import { BindableObject } from '#data/BindableObject';
import { DaneWierzycielDluznik } from './DaneWierzycielDluznik';
import { SumyPrzychody } from './SumyPrzychody';

test('a person loses none of 712 sums, of which the unset ones are not stored', () => {
  const inherited = Object.keys(new BindableObject());
  const sums = new SumyPrzychody();
  expect(Object.keys(sums).filter((name) => !inherited.includes(name)).length).toBeGreaterThanOrEqual(712);
  const stored = sums.serialize();
  expect(stored).toMatchObject({
    DPit11: 0,
    stawka_podatku_krypto: 19,
    czyRezydent: true,
    stosunek_pracy1: -1,
    sumUdzialyPIT28: 100,
  });
  for (const name of ['DZbycie', 'DNierejestrowana', 'pit36', '_sumSkladkiZdrow']) expect(stored).not.toHaveProperty(name);
});

test('a merge keeps what the answer does not know and the same debts', () => {
  const sums = Object.assign(new SumyPrzychody(), { obliczSkladkaZdr: true, koszty_faktyczne: true, przych: 5 });
  const debt = Object.assign(new DaneWierzycielDluznik('Dłużnik'), { id: 'id1', kwota: 10 });
  sums.dluznikWierzycielArr.addItem(debt);
  const answer = Object.assign(new SumyPrzychody(), { przych: 70, DZbycie: '2' });
  answer.dluznikWierzycielArr.addItem(Object.assign(new DaneWierzycielDluznik('Dłużnik'), { id: 'id1', kwota: 20 }));
  sums.deserializeFromServer(answer);
  expect(sums).toMatchObject({ przych: 70, DZbycie: 2, obliczSkladkaZdr: true, koszty_faktyczne: undefined });
  expect(sums.dluznikWierzycielArr.source).toEqual([debt]);
  expect(debt.kwota).toBe(20);
});

test.each([
  ['2018', 'podatnik', false, false, 'działów specjalnych produkcji rolnej podatnika'],
  ['2019', 'podatnik', false, false, 'działów specjalnych produkcji rolnej podatnika'],
  ['2019', 'podatnik', false, true, 'działalności gospodarczej i działów specjalnych produkcji rolnej podatnika'],
  ['2019', 'malzonek', true, false, 'działalności małżonka'],
] as const)('title of advances in %s for %s', (year, person, short, business, title) => {
  const sums = Object.assign(new SumyPrzychody(), { DRolnaSpecjalna: 1 });
  expect(sums.tytulZaliczkiDzial(year, person, short, business)).toBe(title);
});

test('unticking a relief clears its amounts, without a name those of all', () => {
  const sums = Object.assign(new SumyPrzychody(), { ikze: 1, ulgaNaDzieci: 2, stratyZLatUbieglych: 3 });
  sums.zerujOdliczenia('inne_ulgi');
  sums.zerujOdliczenia('wychowanie_dzieci');
  expect(sums).toMatchObject({ ikze: 1, ulgaNaDzieci: 0, stratyZLatUbieglych: 3 });
  sums.zerujOdliczenia('');
  expect(sums).toMatchObject({ ikze: 0, stratyZLatUbieglych: 0 });
});
