import { afterAll, beforeAll, expect, test } from 'vitest';
import { Application } from './application';
import { passTimeUntil } from './filing';
import { visitorWithReturn } from './storedReturn';

/** A signed declaration, but of somebody else. */
const ANOTHER = '<Deklaracja><Signature xmlns="http://www.w3.org/2000/09/xmldsig#"/></Deklaracja>';

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

test('a return is signed and sent once, whatever the assistant does, and gets its receipt', async () => {
  const visitor = visitorWithReturn(new URL(application.address).origin);
  const page = await application.open('', { ...visitor, userAgent: Application.WINDOWS });
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await page.clock.install();
  await application.fail({ path: '/print/edekjson', status: 400, times: 1 });
  await page.getByRole('button', { name: 'Wyślij e-Deklarację' }).click();
  const dialog = page.getByRole('dialog', { name: 'Wysyłka e-Deklaracji' });
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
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
  await press('Wyślij');
  await dialog.getByText('301 przetwarzanie').waitFor();
  await press('Zakończ');

  await passTimeUntil(page.getByRole('dialog', { name: 'Gratulacje!' }));
  const held = await (await fetch(`${application.address}gateway/_deliveries`)).json();
  expect(held).toEqual([expect.objectContaining({ signed: true, genuine: true, status: 200 })]);
});
