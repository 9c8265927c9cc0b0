import { expect } from 'vitest';
import type { Application } from './application';
import { Wizard } from './Wizard';

/** A return as somebody enters it. */
export interface Case {
  enter: (wizard: Wizard) => Promise<void>;
  /** What the summary says. */
  result: string;
  /** A relief that is taken back: its step in the menu, and what is said without it. */
  takeBack?: { step: string; change: (wizard: Wizard) => Promise<void>; result: string };
}

/** Fills in a return and compares its summary, once more when a relief is taken back. */
export async function settle(application: Application, { enter, result, takeBack }: Case): Promise<void> {
  const page = await application.open('', { viewport: { width: 1280, height: 900 } });
  const faults: string[] = [];
  page.on('pageerror', ({ message }) => faults.push(message));
  const wizard = new Wizard(page);
  await wizard.start();
  await enter(wizard);
  const summary = async () => {
    await wizard.goTo('podsumowanie');
    return (await page.getByRole('main').innerText()).replace(/\s+/g, ' ');
  };
  expect(await summary()).toContain(result);
  if (takeBack) {
    await page.getByText(takeBack.step, { exact: true }).first().click();
    await page.waitForURL((url) => !url.href.endsWith('podsumowanie'));
    await takeBack.change(wizard);
    expect(await summary()).toContain(takeBack.result);
  }
  expect(faults).toEqual([]);
}
