import type { Page } from 'playwright-core';
import { Application } from '../e2e/application';
import type { Figure } from './figures';

const RUNS = 5;
const ANOTHER_FORM = 'editor?formId=25079982';
const TRIAL_FORM = 'editor?formId=90101000';
const SIZE = '1000 fields, 50 sums that go on from each other, CPU slowed 4 times';

/** How long a large form takes in the editor of the built application. */
export default async function measure(): Promise<Figure[]> {
  const application = await Application.start();
  try {
    const page = await application.open(ANOTHER_FORM);
    await page.getByLabel('Telefon').first().waitFor();
    const devtools = await page.context().newCDPSession(page);
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });

    const opened: number[] = [];
    for (let run = 0; run < RUNS; run++) {
      opened.push(await page.evaluate(openForm, TRIAL_FORM));
      // Its copy is written, and what is typed below belongs to the last one.
      await page.waitForTimeout(3000);
      if (run < RUNS - 1) await page.evaluate(openForm, ANOTHER_FORM);
    }
    const [keys, sums] = await type(page);
    return [
      { what: 'a large form opens in the editor', figure: median(opened), budget: 600, unit: 'ms', size: SIZE },
      { what: 'a key press shows in a large form', figure: median(keys), budget: 50, unit: 'ms', size: SIZE },
      { what: 'its sums follow when the field is left', figure: median(sums), budget: 50, unit: 'ms', size: SIZE },
    ];
  } finally {
    await application.stop();
  }
}

const median = (times: number[]) => times.sort((a, b) => a - b)[times.length >> 1];

/** Runs in the page: the time until another form can be filled in. */
async function openForm(route: string): Promise<number> {
  const frame = () => new Promise(requestAnimationFrame);
  const before = document.querySelector('.EditorContentPage');
  const start = performance.now();
  location.hash = `#/${route}`;
  while (before?.isConnected || !document.querySelector('.EditorContentPage input')) await frame();
  await frame();
  return performance.now() - start;
}

/** Fills in a field again and again: the times until each key showed, and until the first sum did. */
async function type(page: Page): Promise<[keys: number[], sums: number[]]> {
  const amount = page.locator('.EditorContentPage input').first();
  await page.evaluate(watchTyping);
  for (let run = 1; run <= RUNS; run++) {
    await amount.fill('');
    await page.waitForTimeout(300);
    await page.keyboard.type(`${run}234`, { delay: 120 });
    await page.keyboard.press('Tab');
    await page.waitForTimeout(500);
  }
  return page.evaluate(() => (window as any).typed);
}

/** Runs in the page. */
function watchTyping(): void {
  const keys: number[] = [];
  const sums: number[] = [];
  Object.assign(window, { typed: [keys, sums] });
  const observer = new PerformanceObserver((list) => {
    for (const { duration, name } of list.getEntries()) if (name === 'keydown') keys.push(duration);
  });
  observer.observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit);
  const sum = document.querySelectorAll<HTMLInputElement>('.EditorContentPage input')[19];
  document.addEventListener(
    'keydown',
    ({ key, timeStamp }) => {
      const before = sum.value;
      const look = () => (sum.value === before ? requestAnimationFrame(look) : sums.push(performance.now() - timeStamp));
      if (key === 'Tab') requestAnimationFrame(look);
    },
    true,
  );
}
