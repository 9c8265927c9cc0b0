import { afterAll, beforeAll, expect, test } from 'vitest';
import { Application } from '../application';
import { INCOME, SEND } from '../filing';
import { ANNA, JAN, ONE_JOB, type Person } from '../Wizard';
import { Firefox } from './Firefox';
import type { Visitor } from './Visitor';
import { WebKit } from './WebKit';

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

async function fillIn(visitor: Visitor, values: Record<string, string>): Promise<void> {
  for (const [label, value] of Object.entries(values)) await visitor.fill(label, value);
}

/** From the first page to the summary of a return with tax to pay. */
async function enterReturn(visitor: Visitor, { imie, nazwisko, pesel }: Person): Promise<void> {
  await visitor.press('Uruchom');
  await visitor.see('Cel złożenia deklaracji');
  await visitor.press('Dalej');
  await fillIn(visitor, { PESEL: pesel, Nazwisko: nazwisko, 'Pierwsze imię': imie });
  await fillIn(visitor, { 'Kod pocztowy': '00-517', 'Nr domu': '7' });
  await visitor.press('Znajdź urząd skarbowy');
  await visitor.fill('Wpisz nazwę miejscowości lub adres', 'Warszawa-Śród');
  await visitor.press('Pierwszy Urząd Skarbowy Warszawa-Śródmieście');
  await visitor.press('Dalej');
  await visitor.press('PIT-11');
  await visitor.press('1. z jednego stosunku pracy');
  for (const [field, amount] of Object.entries({ ...ONE_JOB, 33: '2000' })) await visitor.fill(`(pole ${field})`, amount);
  await visitor.press('Zapisz');
  let at = await visitor.until('The list of incomes', () =>
    /przychody.*podsumowanie$/.test(location.hash) ? location.hash : '',
  );
  while (!/^#.kreator[^/]*.podsumowanie$/.test(at)) {
    await visitor.press('Dalej');
    at = await visitor.until('The next page', (before) => (location.hash === before ? '' : location.hash), at);
  }
  await visitor.see('253,00 zł');
}

/** Presses what opens one window, and looks at what comes there. */
async function lookAtWindow(visitor: Visitor, name: string, isThere: () => boolean): Promise<void> {
  const known = await visitor.windows();
  await visitor.press(name);
  await visitor.turnTo(await visitor.newWindow(known));
  await visitor.until(name, isThere);
  expect(await visitor.windows()).toHaveLength(known.length + 1);
}

test.concurrent.each([
  ['Firefox', Firefox, JAN],
  ["Safari's engine", WebKit, ANNA],
])('a return goes the whole way in %s', async (_name, Browser, person) => {
  const visitor: Visitor = await Browser.start();
  try {
    await visitor.come(application.address);
    await enterReturn(visitor, person);
    const [page] = await visitor.windows();
    await lookAtWindow(visitor, 'Wydrukuj', () => location.protocol === 'blob:');
    await visitor.turnTo(page);
    await lookAtWindow(visitor, 'Zapłać podatek online', () => document.body.innerText.includes('Płatność przykładowa'));
    await visitor.turnTo(page);
    await visitor.press('Zobacz deklarację');
    await visitor.see('Podatek od 48 774 zł');
    await visitor.press('Cofnij');
    await visitor.press(SEND);
    await visitor.fill(INCOME, '50000');
    await visitor.press(SEND);
    await visitor.see('Gratulacje!');
  } finally {
    await visitor.leave();
  }
});
