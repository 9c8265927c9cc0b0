import 'axe-core';
import { page } from 'vitest/browser';
import { bareTexts, examine, findPaleTexts, settle } from './contrast';

/** What a check for accessibility finds, once everything has faded in. */
export async function findFaults(selector = 'body'): Promise<string[]> {
  await settle();
  const { faults, unclear } = await examine(selector);
  if (!unclear.length) return faults;
  const shown = await takePicture();
  bareTexts(true);
  const bare = await takePicture();
  bareTexts(false);
  return [...faults, ...(await findPaleTexts([unclear, { bare, shown }]))];
}

const takePicture = () => page.screenshot({ element: document.documentElement, save: false });
