/*
 * Builds the application, starts its services as a child process on a port that the system picks,
 * learns the address from their output and opens it in Chromium.
 */
import { spawn } from 'node:child_process';
import { rmSync } from 'node:fs';
import { chromium } from 'playwright-core';
import { launchOptions } from './chromium.mjs';
import { build, say } from './setup.mjs';

// Starts the built application as a user would and waits for its first page.
build();
say('Starting the built application until its first page shows');
const data = 'dist/smoke-data';
const server = spawn(process.execPath, ['dist/services/main.js', '--port', '0', '--data', data], {
  stdio: ['ignore', 'pipe', 'inherit'],
});
/**
 * Only the first outcome counts: an address in the output, or an exit before it. The exit that the
 * kill below brings about changes nothing any more.
 */
const address = await new Promise((found, failed) => {
  server.stdout.on('data', (text) => {
    const match = /http:\S+/.exec(String(text));
    if (match) found(match[0]);
  });
  server.on('exit', () => failed(new Error('The services ended before they were ready.')));
});
const browser = await chromium.launch(launchOptions);
try {
  const page = await browser.newPage({ locale: 'pl-PL', timezoneId: 'Europe/Warsaw' });
  await page.goto(`${address}?testing=1`);
  await page.locator('#app').getByRole('heading').first().waitFor({ timeout: 20_000 });
  console.log('The first page shows.');
} finally {
  await browser.close();
  server.kill();
  rmSync(data, { recursive: true, force: true });
}
