/*
 * Presses keys in a real browser page and checks which application event comes out. The listeners
 * are added once for all tests and write to `fired`, which is emptied before each test.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { mount } from '../testing/mount';
import { KeyboardShortcutManager } from './KeyboardShortcutManager';

const { APP_DIALOG_CLOSE, APP_FORM_SAVE, APP_FORM_ZOOM_IN } = AppEvent;
let fired: string[] = [];

beforeAll(() => {
  KeyboardShortcutManager.init();
  // Zooming out gets no listener here; the last test depends on that.
  for (const type of [APP_DIALOG_CLOSE, APP_FORM_SAVE, APP_FORM_ZOOM_IN]) {
    AppDispatcher.addEventListener(type, () => fired.push(type));
  }
});

beforeEach(() => {
  fired = [];
});

// Shift counts with a letter but not with a sign: Ctrl+Shift+S becomes "ctrl+shift+s", which
// nothing binds, while Ctrl+Shift++ becomes "ctrl++".
test.each([
  ['{Control>}s{/Control}', APP_FORM_SAVE],
  ['{Meta>}s{/Meta}', APP_FORM_SAVE],
  ['{Control>}={/Control}', APP_FORM_ZOOM_IN],
  ['{Control>}{Shift>}+{/Shift}{/Control}', APP_FORM_ZOOM_IN],
  ['{Control>}{Shift>}s{/Shift}{/Control}', undefined],
  ['s', undefined],
  ['{Escape}', APP_DIALOG_CLOSE],
])('%s', async (keys, event) => {
  await userEvent.keyboard(keys);
  expect(fired).toEqual(event ? [event] : []);
});

test('a field keeps its keys, except Escape', async () => {
  mount(<input />)
    .host.querySelector('input')!
    .focus();
  await userEvent.keyboard('{Control>}s{/Control}{Escape}');
  expect(fired).toEqual([APP_DIALOG_CLOSE]);
});

test('a key that nobody waits for stays with the browser', () => {
  const press = (key: string) =>
    document.body.dispatchEvent(new KeyboardEvent('keydown', { key, ctrlKey: true, bubbles: true, cancelable: true }));
  // `dispatchEvent` returns false once a handler has called `preventDefault`, so true means the
  // key was left alone.
  expect([press('-'), press('=')]).toEqual([true, false]);
});
