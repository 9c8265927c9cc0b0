import { page } from './page';

/** Milliseconds that the phone application may take to reach into its page. */
const PATIENCE = 10_000;

let ready: Promise<void> | null = null;

/**
 * Settles when the phone application around the page can be used: it comes some time after its page. The application waits
 * for the same moment. After ten seconds everybody goes on without it; in a browser there is nothing to wait for.
 */
export function _shellReady(): Promise<void> {
  ready ??= page.NATIVE_SHELL ? Promise.race([findShell(), pause(PATIENCE)]) : Promise.resolve();
  return ready;
}

async function findShell(): Promise<void> {
  for (let tries = PATIENCE / 100; !page.phoneShell && tries; tries--) await pause(100);
  await page.phoneShell?.ready();
}

export function pause(time: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, time));
}
