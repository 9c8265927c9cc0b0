import type { Page } from 'playwright-core';

/** Milliseconds in which a second press counts as part of a double click. */
const DOUBLE_CLICK = 500;

/** When the buttons of each page were pressed last. */
const pressed = new WeakMap<Page, Map<string, number>>();

/** Presses a button; the same one again no sooner than a person does who means it. */
export async function press(page: Page, name: string | RegExp): Promise<void> {
  const times = pressed.get(page) ?? new Map<string, number>();
  pressed.set(page, times);
  const rest = (times.get(String(name)) ?? 0) + DOUBLE_CLICK - Date.now();
  if (rest > 0) await page.waitForTimeout(rest);
  await page.getByRole('button', { name }).click();
  times.set(String(name), Date.now());
}
