/*
 * Takes a visitor with a stored return from the first question through the summary, the lists and
 * the renaming dialog to the form editor, with examinations on the way, at two widths. The steps
 * form a chain: many start from what the one before left on the screen, and the findings are
 * judged only by finish at the end.
 */
import { afterAll, beforeAll, test } from 'vitest';
import { Application } from './application';
import { Examiner, size } from './Examiner';
import { visitorWithReturn } from './storedReturn';

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

test.each([375, 1280])('%i pixels: the lists, the editor and their dialogs can be used by everybody', async (width) => {
  const { origin } = new URL(application.address);
  const page = await application.open('', { ...size(width), ...visitorWithReturn(origin) });
  const examiner = new Examiner(page);
  const yes = page.getByRole('button', { name: 'Tak', exact: true });
  // The question must be drawn before it is examined.
  await yes.waitFor();
  await examiner.look('question');
  await yes.click();
  await page.getByRole('button', { name: 'Wyślij e-Deklarację' }).waitFor();
  // The summary keeps the return.
  await page.waitForFunction(() => Object.keys(localStorage).some((name) => name.startsWith('table.forms.')));
  // Afterwards the application has only what was stored, so the wait for a table.forms. entry has
  // to come first.
  await page.reload();
  // With little room the list is the start page.
  await examiner.visit('home', /MOJE DEKLARACJE za|Jan Łoś/);
  await examiner.visit('ustawienia', 'Drukowanie');
  await examiner.visit('deklaracje', 'Jan Łoś');
  await page.getByRole('row', { name: /Jan Łoś/ }).press('Enter');
  await page.getByRole('button', { name: 'Zmień nazwę' }).first().waitFor();
  await examiner.look('panel');
  await page.getByRole('button', { name: 'Zmień nazwę' }).first().click();
  await page.getByRole('dialog', { name: 'Zmień nazwę' }).waitFor();
  await examiner.look('rename');
  await page.getByRole('button', { name: 'Anuluj' }).click();

  // Until the page has come, the list of returns is shown.
  await examiner.visit('baza-formularzy', 'Zeznanie o wysokości osiągniętego dochodu');
  await page.getByPlaceholder('Znajdź formularz').fill('PCC-3 (6)');
  // The blank after PCC-3 leaves out names like 'PCC-3/A', while the optional word admits both
  // 'PCC-3 (6)' and 'Wypełnij PCC-3 (6)'.
  await page
    .getByRole('button', { name: /^(Wypełnij )?PCC-3 / })
    .first()
    .click();
  await page.getByLabel(/^Data dokonania/).waitFor();
  await examiner.look('editor');
  // Nothing has been entered in the form, which is what brings up the dialog of errors.
  await page
    .getByRole('button', { name: /e-Deklaracj/ })
    .first()
    .click();
  await page.getByRole('alertdialog', { name: 'Znaleziono błędy' }).waitFor();
  await examiner.look('errors of a form');
  await page.getByRole('button', { name: 'Rozumiem' }).click();
  await examiner.look('editor with errors');
  examiner.finish();
});
