/*
 * Checks that the module keeps one waiting window and hands it over once.
 */
import { expect, test, vi } from 'vitest';
import { openWaiting, takeWaiting } from './waitingWindow';

test('of two presses the last window waits, and none for ever', () => {
  const open = vi.spyOn(window, 'open');
  const [first, second] = [1, 2].map(() => {
    // `closed` is absent and reads as undefined, so `takeWaiting` treats the window as still open.
    const waiting = { document: { body: {} }, close: vi.fn() } as unknown as Window;
    open.mockReturnValueOnce(waiting);
    openWaiting('Drukowanie', 'Trwa przygotowanie wydruku…');
    return waiting;
  });
  expect(first.close).toHaveBeenCalled();
  expect(takeWaiting()).toBe(second);
  expect(takeWaiting()).toBeNull();
});
