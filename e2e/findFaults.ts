import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Page } from 'playwright-core';
import { bareTexts, examine, findPaleTexts, settle } from '#testing/contrast';

const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');

/** What is wrong with a page for people who do not see it well or at all, or use no mouse. */
export async function findFaults(page: Page, place: string): Promise<string[]> {
  await page.waitForTimeout(200);
  await page.evaluate(settle);
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(axe);
  const takePicture = async () => (await page.screenshot()).toString('base64');
  const shown = await takePicture();
  const { faults, unclear } = await page.evaluate(examine, 'html');
  await page.evaluate(bareTexts, true);
  const bare = await takePicture();
  await page.evaluate(bareTexts, false);
  const pale = await page.evaluate(findPaleTexts, [unclear, { bare, shown }] as Parameters<typeof findPaleTexts>[0]);
  // A question that came meanwhile covers what was measured: only a page that stands still can be judged.
  if (pale.length && (await takePicture()) !== shown) return findFaults(page, place);
  return [...faults, ...pale].map((fault) => `${place} ${fault}`);
}
