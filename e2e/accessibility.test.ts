import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { AxeResults } from 'axe-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Application } from './application';
import { JAN, ONE_JOB, Wizard } from './Wizard';

const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');
let application: Application;

beforeAll(async () => {
  application = await Application.start();
});

afterAll(() => application?.stop());

test('the pages of the wizard can be used by everybody', async () => {
  const page = await application.open('', { viewport: { width: 1280, height: 900 } });
  const wizard = new Wizard(page);
  const faults: string[] = [];
  const check = async () => {
    await page.waitForTimeout(300);
    await page.evaluate(axe);
    const { violations } = await page.evaluate<AxeResults>('axe.run()');
    for (const { id, nodes } of violations) faults.push(...nodes.map(({ html }) => `${wizard.step} ${id}: ${html}`));
  };
  await wizard.start();
  await check();
  await wizard.goTo('dane/podatnik');
  await wizard.fillPerson(JAN);
  await check();
  await wizard.next();
  await page.getByRole('button', { name: /^PIT-11/ }).click();
  await check();
  await page.goBack();
  await wizard.addPit11(ONE_JOB);
  while (wizard.step !== 'podsumowanie') {
    await wizard.next();
    await check();
  }
  expect(faults).toEqual([]);
}, 120_000);
