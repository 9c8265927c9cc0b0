import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Application } from './application';
import { INCOME, passTimeUntil, SEND } from './filing';
import { visitorWithReturn } from './storedReturn';
import { ONE_JOB, Wizard } from './Wizard';

/** A signed declaration, but of somebody else. */
const ANOTHER = '<Deklaracja><Signature xmlns="http://www.w3.org/2000/09/xmldsig#"/></Deklaracja>';

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

/** Dialogs lie over the page and over each other. */
const pressLast = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();

test('a return is signed and sent once, whatever the assistant does, and gets its receipt', async () => {
  const visitor = visitorWithReturn(new URL(application.address).origin);
  const page = await application.open('', { ...visitor, userAgent: Application.WINDOWS });
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await page.clock.install();
  await application.fail({ path: '/print/edekjson', status: 400, times: 1 });
  await page.getByRole('button', { name: 'Wyślij e-Deklarację' }).click();
  const dialog = page.getByRole('dialog', { name: 'Wysyłka e-Deklaracji' });
  const press = (name: string) => pressLast(page, name);
  // Without a declaration no way leads on.
  await press('Spróbuj ponownie');
  await dialog.getByText('Gotowa do wysyłki').waitFor();
  await dialog.getByRole('button', { name: 'Dalej' }).click();
  await dialog.getByText('wysyłam z e-podpisem').click();

  await application.failAssistant(
    page,
    { reply: { ExitCode: 2148532334, OutData: 'cancelled' } },
    { reply: { ExitCode: 1, OutData: '<b>oj</b>' } },
    { away: 1500 },
    { reply: { ExitCode: 0, OutData: 'OK', OutFileContent: ANOTHER } },
    { reply: { ExitCode: 426 }, away: 500 },
  );
  await press('Podpisz');
  await page.getByText('Podpisywanie zostało przerwane przez użytkownika').waitFor();
  await press('OK');
  await press('Podpisz ponownie');
  await page.getByText('Opis błędu: Błąd podczas podpisywania dokumentu: <b>oj</b>').waitFor();
  await press('Podpisz ponownie');
  await page.getByText('zostało przerwane').waitFor();
  await press('Podpisz ponownie');
  await page.getByRole('dialog', { name: 'Aplikacja Kavel [ID] Asystent' }).getByRole('button', { name: 'Zamknij' }).click();
  await page.waitForTimeout(1500);
  await press('Podpisz ponownie');
  await page.getByText('Podpisany został inny dokument niż ta deklaracja').waitFor();
  await press('Podpisz ponownie');
  // It brings itself up to date, and signs after that. Who leaves now is told that nothing was sent.
  await dialog.getByText('jeszcze nie została wysłana').waitFor();
  await dialog.getByRole('button', { name: 'Zamknij' }).click();
  await page.getByText('Czy chcesz ją teraz wysłać?').waitFor();
  // The declaration arrives, its answer does not: from then on nobody reads that it was not sent.
  await page.route('**/online/proxy.php', (route) => route.fetch().then(() => route.abort()), { times: 1 });
  await press('Wyślij');
  await press('Rozumiem');
  await dialog.getByText('Gotowa do wysyłki').waitFor();
  await press('Dalej');
  await press('Podpisz');
  await press('Wyślij');
  await press('Wyślij jeszcze raz');
  await dialog.getByText('301 przetwarzanie').waitFor();
  await press('Zakończ');

  await passTimeUntil(page.getByRole('dialog', { name: 'Gratulacje!' }));
  const held = await (await fetch(`${application.address}gateway/_deliveries`)).json();
  expect(held).toEqual([expect.objectContaining({ signed: true, genuine: true, status: 200 })]);
});

test('news of a refusal take away no income that is being typed, and Back after a sending leaves nothing open to be changed', async () => {
  const visitor = visitorWithReturn(new URL(application.address).origin, { PESEL: '85010112345' });
  const page = await application.open('', { ...visitor, userAgent: Application.WINDOWS });
  const wizard = new Wizard(page);
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await page.clock.install();
  const send = async (income: string) => {
    await page.getByRole('button', { name: SEND }).click();
    await page.getByRole('dialog').getByRole('button', { name: 'Dalej' }).click();
    await page.getByLabel(INCOME).fill(income);
    await pressLast(page, 'Podpisz i wyślij');
    // The summary below tells it a moment before.
    await page.getByRole('dialog').getByText('301 przetwarzanie').waitFor();
  };
  // The gateway refuses this income.
  await send('414');
  const why = page.getByRole('button', { name: 'Zobacz dlaczego' });
  await passTimeUntil(why);
  await page.getByRole('navigation', { name: 'Kroki' }).getByText('Przychody podatnika').click();
  await wizard.add(/^PIT-11/, async () => {
    await wizard.choose('1. z jednego stosunku pracy');
    await wizard.fillAmounts(ONE_JOB);
    await why.click();
    await pressLast(page, 'Popraw wpisane dane');
    await page.clock.fastForward(1000);
  });
  await page.getByText('120 000,00 zł').waitFor();

  await wizard.goTo('podsumowanie');
  await send('50000');
  await page.goBack();
  await page.getByText('w drodze do urzędu').waitFor();
});
