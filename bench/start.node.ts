import { Application, fetchedScripts } from '../e2e/application';
import type { Figure } from './figures';

/** Milliseconds after which the first page is there. */
const START = 4000;
const SLOW_LINE = { offline: false, latency: 100, downloadThroughput: 5e6 / 8, uploadThroughput: 1e6 / 8 };

/** The start of the built application: what it fetches, and how long a phone takes. */
export default async function measure(): Promise<Figure[]> {
  const application = await Application.start();
  try {
    const times: number[] = [];
    let scripts = 0;
    for (let run = 0; run < 5; run++) {
      const page = await application.newPage({ viewport: { width: 375, height: 700 } });
      await page.context().addCookies([{ name: 'kavel-cookie-28', value: '1', url: application.address }]);
      const devtools = await page.context().newCDPSession(page);
      await devtools.send('Network.emulateNetworkConditions', SLOW_LINE);
      await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
      await page.goto(application.address, { waitUntil: 'commit' });
      // Whoever looks into the page before it is there makes it wait.
      await page.waitForTimeout(START);
      await page.locator('#app').getByRole('heading').first().waitFor();
      times.push(await page.evaluate(largestPaint));
      scripts = await fetchedScripts(page);
      await page.context().close();
    }
    const size = '5/1 Mbps, 100 ms, CPU slowed 4 times';
    return [
      { what: 'JavaScript of the first page, gzip', figure: scripts, budget: 240, unit: 'kB', size: 'all scripts' },
      { what: 'first page on a phone, largest paint', figure: times.sort((a, b) => a - b)[2], budget: 1200, unit: 'ms', size },
    ];
  } finally {
    await application.stop();
  }
}

/** Runs in the page: the moment when most of what is seen was there. */
function largestPaint(): Promise<number> {
  return new Promise((resolve) => {
    const observer = new PerformanceObserver((list) => resolve(list.getEntries().at(-1)!.startTime));
    observer.observe({ type: 'largest-contentful-paint', buffered: true });
  });
}
