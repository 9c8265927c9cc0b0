import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Page } from 'playwright-core';
import { bareTexts, examine, findPaleTexts, settle } from '#testing/contrast';

const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');

/** What is wrong with a page for people who do not see it well or at all, or use no mouse. */
export async function findFaults(page: Page, place: string): Promise<string[]> {
  // What comes or goes between the measuring and the pictures looks pale, and is gone the second time.
  const faults = (await lookAt(page)).length ? await lookAt(page) : [];
  return faults.map((fault) => `${place} ${fault}`);
}

async function lookAt(page: Page): Promise<string[]> {
  await page.waitForTimeout(200);
  await page.evaluate(settle);
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(axe);
  const { faults, unclear } = await page.evaluate(examine, 'html');
  const takePicture = async () => (await page.screenshot()).toString('base64');
  const shown = await takePicture();
  await page.evaluate(bareTexts, true);
  const bare = await takePicture();
  await page.evaluate(bareTexts, false);
  const pale = await page.evaluate(findPaleTexts, [unclear, { bare, shown }] as Parameters<typeof findPaleTexts>[0]);
  return [...faults, ...pale];
}
