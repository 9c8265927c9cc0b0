import type { Page } from 'playwright-core';
import { DBForm } from '#model/DBForm';
import { Application } from '../e2e/application';
import { DriveAccount } from '../e2e/DriveAccount';
import { savedReturns } from '../e2e/storedReturn';
import type { Figure } from './figures';
import { bigReturn } from './store';

const RETURNS = 300;
const DONE = 'Zakończono synchronizację danych z Dyskiem Zelvo';

/** A drive with many returns: how long a new device takes, and whether the screen stands still meanwhile. */
export default async function measure(): Promise<Figure[]> {
  const application = await Application.start();
  try {
    const account = await DriveAccount.register(application, 'jan@example.pl');
    const titles = Array.from({ length: RETURNS }, (_, at) => `PIT-37 ${at}`);
    const first = await account.openDevice(savedReturns(titles, bigReturn(new DBForm())));
    await first.getByText(DONE).waitFor({ timeout: 120_000 });
    await first.context().close();

    const start = performance.now();
    const second = await account.openDevice();
    // The start of the application is measured elsewhere.
    await second.waitForResponse('**/downloadMany');
    await second.evaluate(watchFrames);
    await second.getByText(DONE).waitFor({ timeout: 120_000 });
    const filled = performance.now() - start;
    const worst = await second.evaluate(() => (window as any).worstFrame as number);
    const nothingNew = await synchronise(second);
    const size = `${RETURNS} returns of 150 kB`;
    return [
      { what: 'drive: a new device is filled', figure: filled, budget: 8000, unit: 'ms', size: `${size}, start included` },
      { what: 'drive: worst frame meanwhile', figure: worst, budget: 50, unit: 'ms', size },
      { what: 'drive: synchronising with nothing new', figure: nothingNew, budget: 300, unit: 'ms', size },
    ];
  } finally {
    await application.stop();
  }
}

/** Runs in the page: the longest time between two frames. */
function watchFrames(): void {
  let last = performance.now();
  const next = (time: number) => {
    (window as any).worstFrame = Math.max((window as any).worstFrame ?? 0, time - last);
    last = time;
    requestAnimationFrame(next);
  };
  requestAnimationFrame(next);
}

/** Milliseconds from the press of the button to the word that all is done; the median of some. */
async function synchronise(page: Page): Promise<number> {
  const times: number[] = [];
  for (let run = 0; run < 5; run++) {
    await page.getByText(DONE).waitFor({ state: 'hidden' });
    times.push(
      await page.evaluate(async (done) => {
        const start = performance.now();
        document.querySelector<HTMLElement>('[title="Odśwież"]')!.click();
        while (!document.body.textContent!.includes(done)) await new Promise(requestAnimationFrame);
        return performance.now() - start;
      }, DONE),
    );
  }
  return times.sort((a, b) => a - b)[2];
}
