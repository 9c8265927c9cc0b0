/*
 * Runs describeAgent on the user agents of a desktop browser, an Android phone and an iPhone, and
 * compares the four values that are parsed from the text alone. Names and types of device and
 * system that come from the platform helpers are left out.
 */
import { expect, test } from 'vitest';
import { describeAgent } from './describeAgent';

/**
 * Shared by the Edge and Chrome rows. The Edge agent thus also holds a Chrome version, and
 * expecting 120.0.2210.91 proves that the browser's name picks the pattern.
 */
const CHROME = 'AppleWebKit/537.36 (KHTML, like Gecko) Chrome/120.0.0.0';

// Each row holds the browser, its agent and the expected version, brand, model and system version.
// Windows names no device, hence the two nulls; the iPhone's 17_2 has to come out as 17.2.
test.each([
  [
    'Microsoft Edge',
    `Mozilla/5.0 (Windows NT 10.0; Win64; x64) ${CHROME} Safari/537.36 Edg/120.0.2210.91`,
    ['120.0.2210.91', null, null, '10.0'],
  ],
  [
    'Chrome',
    `Mozilla/5.0 (Linux; Android 13; SM-G991B Build/TP1A) ${CHROME} Mobile Safari/537.36`,
    ['120.0.0.0', 'Samsung', 'SM-G991B', '13'],
  ],
  [
    'Safari',
    'Mozilla/5.0 (iPhone; CPU iPhone OS 17_2 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/17.2 Mobile/15E148 Safari/604.1',
    ['17.2', 'Apple', 'iPhone', '17.2'],
  ],
])('%s tells its version, its device and its system', (browser, agent, expected) => {
  // The agent is passed in, so the default taken from navigator is not used.
  const told = describeAgent(browser, agent);
  expect(['client.version:', 'device.brand:', 'device.model:', 'os.version:'].map((name) => told[name])).toEqual(expected);
});
