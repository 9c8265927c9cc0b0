import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, chromium, type Page } from 'playwright-core';
import { launchOptions } from '../scripts/chromium.mjs';
import { ANSWERED } from './answered';

/** A browser with a profile folder of its own, which dies as it does when the power goes, and is started again. */
export class MortalBrowser {
  private readonly profile = mkdtempSync(join(tmpdir(), 'zelvo-browser-'));
  private process: ChildProcess | null = null;
  private browser: Browser | null = null;

  /** Starts it, and opens an address. */
  async open(address: string): Promise<Page> {
    const options = [
      ...launchOptions.args,
      '--headless=new',
      '--no-sandbox',
      '--no-first-run',
      '--remote-debugging-port=0',
      '--lang=pl',
      '--window-size=1280,900',
    ];
    // A group of its own: nothing of it goes on when it is killed.
    this.process = spawn(launchOptions.executablePath!, [...options, `--user-data-dir=${this.profile}`, 'about:blank'], {
      detached: true,
    });
    const endpoint = await new Promise<string>((found, failed) => {
      this.process!.stderr!.on('data', (text) => {
        const match = /ws:\S+/.exec(String(text));
        if (match) found(match[0]);
      });
      this.process!.on('exit', () => failed(new Error('The browser ended before it was ready.')));
    });
    this.browser = await chromium.connectOverCDP(endpoint);
    const [context] = this.browser.contexts();
    context.setDefaultTimeout(90_000);
    if (process.env.SLOW) context.on('page', slowDown);
    const page = await context.newPage();
    await page.goto(address);
    return page;
  }

  /** Begins as that of somebody who has answered what is asked at the start, with what else it has kept; it is closed then. */
  async prepare(address: string, kept: Record<string, string>): Promise<void> {
    const page = await this.open(`${address}nic`);
    await page.evaluate(
      (entries) => {
        document.cookie = 'kavel-cookie-28=1; path=/; max-age=100000';
        for (const [name, value] of entries) localStorage.setItem(name, value);
      },
      Object.entries({ ...ANSWERED, ...kept }),
    );
    await this.close();
  }

  async kill(): Promise<void> {
    const gone = once(this.process!, 'exit');
    process.kill(-this.process!.pid!, 'SIGKILL');
    await gone;
    await this.browser!.close().catch(() => {});
  }

  /** Ends it as a person does: everything is written. */
  async close(): Promise<void> {
    const gone = once(this.process!, 'exit');
    const session = await this.browser!.newBrowserCDPSession();
    await session.send('Browser.close').catch(() => {});
    await gone;
  }

  remove(): void {
    rmSync(this.profile, { recursive: true, force: true, maxRetries: 5 });
  }
}

async function slowDown(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: Number(process.env.SLOW) });
}
