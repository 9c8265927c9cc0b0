/*
 * Plays a double click whose first press swaps the button under the pointer, and counts the
 * presses that get through.
 */
import { useState } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { mount } from '#testing/mount';
import { dropStrayClicks } from './dropStrayClicks';

let stop: () => void;
beforeEach(() => {
  stop = dropStrayClicks();
});
afterEach(() => stop());

const press = vi.fn();

/** A button that gives way to another one, as on the next page. */
function Pages() {
  // The name is also the key, so React puts up a new element. On the same element the second press
  // would count.
  const [name, setName] = useState('first');
  return (
    <button
      type="button"
      key={name}
      onClick={() => {
        press(name);
        setName('second');
      }}
    >
      {name}
    </button>
  );
}

test('the second press of a double click does nothing to what has come under the finger', async () => {
  mount(<Pages />);
  await userEvent.dblClick(page.getByRole('button', { name: 'first' }));
  expect(press.mock.calls).toEqual([['first']]);
  await userEvent.click(page.getByRole('button', { name: 'second' }));
  await userEvent.dblClick(page.getByRole('button', { name: 'second' }));
  // One from the first button, one from the single click and two from a double click on a button
  // that stays.
  expect(press).toHaveBeenCalledTimes(4);
});
