import { afterAll, beforeAll, expect, test } from 'vitest';
import { CURRENT_YEAR } from '#settings/taxYears';
import { Application } from './application';
import { passTimeUntil } from './filing';
import { Listener } from './Listener';
import { ANNA, JAN, ONE_JOB } from './Wizard';

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

/** Who listens knows at each step where he is, what is asked, what went wrong and what happens now. */
test('a couple with a business and two children files, signs and finds the receipt by what is heard', async () => {
  const page = await application.open('', { viewport: { width: 1280, height: 900 }, userAgent: Application.WINDOWS });
  await page.getByRole('main').getByRole('heading').first().waitFor();
  const listener = await Listener.of(page);
  const hears = (...sentences: string[]) => listener.hears(...sentences);

  await listener.press('Kreator PIT');
  await hears(`Sposób opodatkowania (za ${CURRENT_YEAR})`, `Sposób opodatkowania (za ${CURRENT_YEAR}), group`);
  await listener.reach('indywidualnie', 'input');
  await hears('Sposób opodatkowania, radiogroup, required', 'indywidualnie Gdy jedno z małżonków');
  await page.keyboard.press('ArrowDown');
  await hears('wspólnie z małżonkiem Od 2021 roku');
  await listener.next();
  await hears('Dane podatnika', 'Dane podatnika, group');

  // What is missing is said at the first field that lacks it.
  await listener.press('Dalej');
  await hears('PESEL, textbox, invalid, required, Wypełnienie tego pola jest wymagane');
  await page.keyboard.type(JAN.pesel);
  await listener.fill('Nazwisko', JAN.nazwisko);
  await listener.fill('Pierwsze imię', JAN.imie);
  await listener.fill('Kod pocztowy', '00-517');
  await listener.fill('Nr domu', '7');
  await listener.press('Urząd skarbowy');
  await hears('Wpisz nazwę miejscowości lub adres, dialog');
  await page.keyboard.type('Warszawa-Śród');
  await hears('Znaleziono: 3');
  await page.keyboard.press('ArrowDown');
  await hears('Drugi Urząd Skarbowy Warszawa-Śródmieście');
  await page.keyboard.press('Enter');
  await hears('Urząd skarbowy, combobox, Drugi Urząd Skarbowy');
  await listener.next();
  await hears('Przychody podatnika', 'Przychody podatnika, group');

  await listener.press('Pozostałe');
  await hears('Dodaj przychody podatnika, dialog');
  await listener.press('Działalność, spółka, najem (PIT-36)');
  await hears('Działalność, spółka, najem (PIT-36), button, expanded');
  await listener.press('Działalność gospodarcza');
  await hears('Działalność gospodarcza podatnika, dialog', 'Nazwa firmy, textbox');
  await listener.fill('Przychody z działalności', '150000');
  await listener.fill('Koszty uzyskania', '50000');
  await listener.press('Zapisz');
  await hears('Informacja, alertdialog, Należy uzupełnić identyfikator NIP podatnika.');
  await page.keyboard.press('Enter');
  await hears('Dane podatnika', 'NIP, textbox, required');
  await page.keyboard.type('7012345671');
  while (!page.url().endsWith('dane/malzonek')) await listener.next();

  await hears('Dane małżonka', 'Dane małżonka, group');
  await listener.fill('PESEL', ANNA.pesel);
  await listener.fill('Nazwisko', ANNA.nazwisko);
  await listener.fill('Pierwsze imię', ANNA.imie);
  await listener.next();
  await listener.press('PIT-11');
  await hears('PIT-11 małżonka, dialog');
  await listener.reach('nic nie zostało zaznaczone', 'input');
  await page.keyboard.press('ArrowDown');
  await hears('1. z jednego stosunku pracy');
  for (const [field, amount] of Object.entries(ONE_JOB)) await listener.fill(`(pole ${field})`, amount);
  await listener.press('Zapisz');
  await page.waitForURL((url) => !url.href.includes('popups'));
  await listener.next();

  await listener.reach('Ulga z tytułu wychowania dzieci', 'input');
  await page.keyboard.press('Space');
  await hears('Ulga z tytułu wychowania dzieci, checkbox, checked');
  await listener.reach('Wydatki na internet', 'input');
  await hears('Wydatki na internet, checkbox, Tylko w dwóch kolejnych latach');
  await listener.next();
  for (const [pesel, title] of [
    ['15210112348', 'Dane pierwszego dziecka, dialog'],
    ['17220212340', 'Dane drugiego dziecka, dialog'],
  ]) {
    await listener.press('Dodaj dziecko');
    await hears(title, 'PESEL, textbox, required');
    await page.keyboard.type(pesel);
    await listener.press('Zapisz');
    await page.waitForURL((url) => !url.href.includes('popups'));
    await listener.untilComputed();
    // Nobody is back at the button so soon: a second press would count as a double click.
    await page.waitForTimeout(500);
  }
  // Nobody removes the wrong child.
  await listener.reach('Usuń dane dziecka');
  await hears('PESEL 15210112348', 'Usuń dane dziecka, button');
  while (!/\d\/podsumowanie$/.test(page.url())) await listener.next();
  await hears('Podsumowanie', 'Podsumowanie, group');

  await page.clock.install();
  await listener.press('Wyślij e-Deklarację');
  await hears('Wysyłka e-Deklaracji, dialog', 'Gotowa do wysyłki');
  await listener.press('Dalej');
  await hears('Ustawienia wysyłki, tabpanel');
  await listener.reach('wysyłam bez e-podpisu', 'input');
  await page.keyboard.press('ArrowDown');
  await hears('wysyłam z e-podpisem, radio, checked');
  await listener.press('Podpisz');
  await hears('Podpisywanie, tabpanel', 'Deklaracja jest podpisana, ale jeszcze nie została wysłana. Naciśnij „Wyślij”.');
  await listener.press('Wyślij');
  await hears('Rozpoczęliśmy wysyłkę', 'Wysyłanie, tabpanel');
  await listener.press('Zakończ');
  await hears('Moje deklaracje', `PIT-36 Jan Kowalski za ${CURRENT_YEAR} rok: w drodze do urzędu`);
  await passTimeUntil(page.getByRole('dialog', { name: 'Gratulacje!' }));
  await hears(`PIT-36 Jan Kowalski za ${CURRENT_YEAR} rok: urząd potwierdził odbiór`, 'Gratulacje!, dialog');
  await listener.reach('Zobacz deklarację z UPO');
  const held = await (await fetch(`${application.address}gateway/_deliveries`)).json();
  expect(held).toEqual([expect.objectContaining({ signed: true, genuine: true, status: 200 })]);
});
