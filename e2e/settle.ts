import { expect } from 'vitest';
import type { TaxYear } from '#settings/taxYears';
import type { Application } from './application';
import { type Taxpayer, visitorAtIncomes } from './storedReturn';
import { Wizard } from './Wizard';

/** A return as somebody enters it. */
export interface Case {
  /** Who has told who he is before, and begins with his incomes. */
  taxpayer?: Taxpayer;
  /** His return is late: otherwise it is that of the season. */
  year?: TaxYear;
  enter: (wizard: Wizard) => Promise<void>;
  /** What the summary says. */
  result: string;
  /** A relief that is taken back: its step in the menu, and what is said without it. */
  takeBack?: { step: string; change: (wizard: Wizard) => Promise<void>; result: string };
}

/** Fills in a return and compares its summary, once more when a relief is taken back. */
export async function settle(application: Application, { enter, result, takeBack, taxpayer, year }: Case): Promise<void> {
  const visitor = taxpayer && visitorAtIncomes(new URL(application.address).origin, taxpayer, year ?? application.year);
  const page = await application.open('', { viewport: { width: 1280, height: 900 }, ...visitor });
  const faults: string[] = [];
  page.on('pageerror', ({ message }) => faults.push(message));
  const wizard = new Wizard(page);
  if (taxpayer) {
    await page.getByRole('button', { name: 'Tak', exact: true }).click();
    await page.waitForURL(/przychody/);
  } else {
    await wizard.start();
  }
  await enter(wizard);
  const expectSummary = async (text: string) => {
    await wizard.goTo('podsumowanie');
    // The address is there before its page.
    await expect.poll(async () => (await page.getByRole('main').innerText()).replace(/\s+/g, ' ')).toContain(text);
  };
  await expectSummary(result);
  if (takeBack) {
    await page.getByText(takeBack.step, { exact: true }).first().click();
    await page.waitForURL((url) => !url.href.endsWith('podsumowanie'));
    await takeBack.change(wizard);
    await expectSummary(takeBack.result);
  }
  expect(faults).toEqual([]);
}
