import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Page } from 'playwright-core';
import { bareTexts, examine, findPaleTexts, settle } from '#testing/contrast';

const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');

/** An iPhone enlarges the page around a field with letters below 16 pixels, and leaves it so. */
function findSmallFields(): string[] {
  if (innerWidth >= 768) return [];
  const fields = [...document.querySelectorAll('input:not([type=checkbox], [type=radio]), select, textarea')];
  const small = fields.filter((field) => field.checkVisibility() && Number.parseFloat(getComputedStyle(field).fontSize) < 16);
  return small.map(({ outerHTML }) => `small letters in ${outerHTML.slice(0, 120)}`);
}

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
  const small = await page.evaluate(findSmallFields);
  return [...faults, ...pale, ...small].map((fault) => `${place} ${fault}`);
}
