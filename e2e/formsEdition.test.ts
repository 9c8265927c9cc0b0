import { afterAll, beforeAll, expect, test } from 'vitest';
import { Application } from './application';

let application: Application;

beforeAll(async () => {
  application = await Application.start('forms');
});

afterAll(() => application?.stop());

test('the forms edition begins with the forms that can be filled in', async () => {
  const page = await application.open();
  await page.getByRole('button', { name: 'WYPEŁNIJ' }).first().waitFor();
  expect(await page.title()).toBe('brisko online - Baza formularzy');
});
