import { afterAll, beforeAll, expect, test } from 'vitest';
import { Application } from './application';
import { choose, listOf } from './driveList';
import { untilStored } from './storedReturn';
import { JAN, ONE_JOB, Wizard } from './Wizard';

let application: Application;

beforeAll(async () => {
  application = await Application.start({ year: '2023' });
});

afterAll(() => application?.stop());

test('whoever moves to and fro finds his place, what he has typed, and the summary of the return as it is', async () => {
  const page = await application.open();
  const wizard = new Wizard(page);
  await wizard.start();

  // What is wrong stands at its field, and the first one gets the focus.
  await wizard.goTo('dane/podatnik');
  await wizard.press(/^Dalej$/);
  await page.getByRole('textbox', { name: 'PESEL' }).and(page.locator(':focus')).waitFor();
  await wizard.fillPerson(JAN);
  await wizard.press(/^Dalej$/);
  await page.waitForURL(/przychody/);

  // Back does not throw away what is typed in an income that lies over the page.
  await wizard.press(/^PIT-11/);
  await wizard.choose('1. z jednego stosunku pracy');
  await wizard.fillAmounts(ONE_JOB);
  await page.goBack();
  await page.getByRole('button', { name: 'Wróć do wpisywania' }).click();
  await page.getByRole('button', { name: 'Zapisz', exact: true }).last().click();
  await page.waitForURL((url) => !url.href.includes('popups'));

  await wizard.goTo('ulgi');
  await wizard.choose('Wpłata na IKZE');
  await wizard.next();
  const relief = wizard.step;
  await wizard.fill(/IKZE/, '1000');
  await wizard.goTo('podsumowanie');
  const outcome = page.locator('.ReturnOutcome .refund');
  // Of 1000 zł at 12%, beside the 47 zł of the job.
  await expect.poll(() => outcome.innerText()).toContain('167,00');
  await expect.poll(() => page.title()).toMatch(/^Podsumowanie \|/);
  await expect.poll(() => page.evaluate(() => document.activeElement?.ariaLabel)).toBe('Podsumowanie');
  const menu = page.getByRole('navigation', { name: 'Kroki kreatora' });
  const listSteps = async () => (await menu.getByRole('button').allInnerTexts()).filter(Boolean);
  const steps = await listSteps();
  await expect.poll(() => menu.locator('[aria-current=step]').innerText()).toBe('Podsumowanie');

  // From the menu back to a relief, and by the browser to a summary that is that of the return.
  await menu.getByText('Odliczenia od dochodu').click();
  await page.waitForURL(new RegExp(`${relief}$`));
  await expect.poll(() => listSteps()).toEqual(steps);
  await wizard.fill(/IKZE/, '5000');
  await page.goBack();
  await page.waitForURL(/podsumowanie$/);
  await outcome.getByText('647').waitFor();
  await untilStored(page, '5000');

  // The same by a press in the menu, and again after a reload.
  await menu.getByText('Odliczenia od dochodu').click();
  await wizard.fill(/IKZE/, '2000');
  await menu.getByText('Podsumowanie').click();
  await outcome.getByText('287').waitFor();
  await untilStored(page, '2000');

  // Who goes two pages back at once, out of an income that lies over the page, is asked as well: no summary counts what he drops.
  await menu.getByText('Przychody podatnika').click();
  await page.getByRole('button', { name: 'Edytuj przychód' }).click();
  await wizard.fill('(pole 29)', '90000');
  await page.evaluate(() => history.go(-2));
  await page.getByRole('button', { name: 'Porzuć dane' }).click();
  await page.waitForURL((url) => !url.href.includes('popups'));
  await wizard.untilComputed();
  await menu.getByText('Podsumowanie').click();
  await outcome.getByText('287').waitFor();

  await menu.getByText('Odliczenia od dochodu').click();
  await wizard.fill(/IKZE/, '3000');
  await page.reload();
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await page.waitForURL(new RegExp(`${relief}$`));
  await expect.poll(listSteps).toEqual(steps);

  // Who leaves the wizard in the middle of it finds the return in the list as he left it.
  const amount = page.getByRole('textbox', { name: /IKZE/ });
  await amount.fill('4000');
  await page.goto(`${application.address}#/deklaracje`);
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await choose(page, 'PIT-37 Jan Kowalski', 'Modyfikuj');
  await expect.poll(() => amount.inputValue()).toBe('4 000,00');

  // Once the wizard has ended, Back leads to the start page and on to the page before it, whatever steps he has seen.
  await wizard.next();
  await page.goto(`${application.address}#/deklaracje`);
  await page.getByRole('button', { name: 'Tak', exact: true }).click();
  await listOf(page).waitFor();
  // The second press comes before the busy page has heard where the first one led.
  await page.evaluate(
    () =>
      new Promise<void>((done) => {
        addEventListener('popstate', function pressAgain() {
          if (location.hash !== '#/home') return;
          removeEventListener('popstate', pressAgain);
          history.back();
          for (const end = performance.now() + 300; performance.now() < end; );
          done();
        });
        history.back();
      }),
  );
  await page.waitForURL(/deklaracje$/);
});
