import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { chromiumPath } from '../scripts/chromium.mjs';

/** The built application with its services, and a browser to open it in. */
export interface Application {
  /** Opens a page as a visitor who has answered what is asked at the start. */
  open(route?: string, options?: BrowserContextOptions): Promise<Page>;
  stop(): Promise<void>;
}

export async function startApplication(): Promise<Application> {
  const data = mkdtempSync(join(tmpdir(), 'zelvo-'));
  const server = spawn(process.execPath, ['dist/services/main.js', '--port', '0', '--data', data], { stdio: 'pipe' });
  const address = await new Promise<string>((found, failed) => {
    server.stdout.on('data', (text) => {
      const match = /http:\S+/.exec(String(text));
      if (match) found(match[0]);
    });
    server.on('exit', () => failed(new Error('The services ended before they were ready.')));
  });
  const browser: Browser = await chromium.launch({ executablePath: chromiumPath() });
  return {
    async open(route = '', options = {}) {
      const context = await browser.newContext({ locale: 'pl-PL', timezoneId: 'Europe/Warsaw', ...options });
      await context.addCookies([{ name: 'kavel-cookie-28', value: '1', url: address }]);
      const page = await context.newPage();
      await page.goto(`${address}#/${route}`);
      await page.getByText('Akceptuję', { exact: true }).click();
      return page;
    },
    async stop() {
      await browser.close();
      server.kill();
      rmSync(data, { recursive: true, force: true });
    },
  };
}
