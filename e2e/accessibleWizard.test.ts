/*
 * Fills in a return with one job from the start to the question after the summary, while the
 * Wizard calls look on the pages it leaves.
 */
import { afterAll, beforeAll, test } from 'vitest';
import { Application } from './application';
import { Examiner, size } from './Examiner';
import { JAN, ONE_JOB, Wizard } from './Wizard';

let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

test.each([375, 1280])('%i pixels: the pages of the wizard can be used by everybody', async (width) => {
  const page = await application.open('', size(width));
  const examiner = new Examiner(page);
  const wizard = new Wizard(page, examiner.look);
  await wizard.start();
  await wizard.enterTaxpayer(JAN);
  await wizard.addPit11(ONE_JOB);
  // The loop ends on the summary without leaving it, hence the separate look that follows.
  while (wizard.step !== 'podsumowanie') await wizard.next();
  await examiner.look();
  await wizard.press('Wyślij e-Deklarację');
  await page.getByLabel(/^Przychód za rok/).waitFor();
  await examiner.look();
  examiner.finish();
});
