import { setTimeout as wait } from 'node:timers/promises';
import { ANSWERED } from '../answered';

/** What the protocols of both browsers understand alike. */
export type InputSource =
  | { type: 'pointer'; id: string; actions: object[] }
  | { type: 'key'; id: string; actions: { type: 'keyDown' | 'keyUp'; value: string }[] };

/** Milliseconds in which a second press at the same place counts as part of a double click. */
const DOUBLE_CLICK = 500;

/** Milliseconds for what a page needs on a busy machine. */
const PATIENCE = 60_000;

/** Somebody at a browser other than Chromium: presses and types as the browser itself does, so that it may open windows. */
export abstract class Visitor {
  private pressed = { place: '', time: 0 };

  abstract open(address: string): Promise<void>;
  /** Runs a function in the page in front. */
  abstract run<A extends unknown[], T>(task: (...args: A) => T, ...args: A): Promise<Awaited<T>>;
  abstract act(source: InputSource): Promise<void>;
  /** All windows, in the order in which they came. */
  abstract windows(): Promise<string[]>;
  abstract turnTo(window: string): Promise<void>;
  abstract leave(): Promise<void>;

  /** Comes as somebody who has answered what is asked at the start, with what else the browser has kept. */
  async come(address: string, kept: Record<string, string> = {}): Promise<void> {
    await this.open(address);
    await this.run(keep, { ...ANSWERED, ...kept });
    await this.open(address.replace(/#|$/, '?$&'));
  }

  /** Waits until a function of the page gives something. */
  async until<A extends unknown[], T>(what: string, task: (...args: A) => T, ...args: A): Promise<NonNullable<Awaited<T>>> {
    let failure: unknown;
    for (const end = Date.now() + PATIENCE; Date.now() < end; await wait(50)) {
      // A page that is on its way answers nothing.
      const found = await this.run(task, ...args).catch((error) => void (failure = error));
      if (found) return found;
    }
    const text = await this.run(() => document.body.innerText);
    throw new Error(`${what} did not come. The page says: ${text}`, { cause: failure });
  }

  /** Waits for a text on the page. */
  see(text: string): Promise<unknown> {
    return this.until(text, (text) => document.body.innerText.includes(text), text);
  }

  /** Presses what is called so: a button, an entry, a box. */
  async press(name: string): Promise<void> {
    await this._press(name, 'name');
  }

  async fill(label: string, value: string): Promise<void> {
    const place = await this._press(label, 'label');
    // The press may still be on its way to the page.
    await this.until(label, (x, y) => document.elementFromPoint(x, y) === document.activeElement, ...place);
    await this.type(value);
  }

  async type(text: string): Promise<void> {
    const actions = [...text].flatMap((value) => [
      { type: 'keyDown' as const, value },
      { type: 'keyUp' as const, value },
    ]);
    await this.act({ type: 'key', id: 'keyboard', actions });
  }

  /** Waits for a window that was not there. */
  async newWindow(known: string[]): Promise<string> {
    for (const end = Date.now() + PATIENCE; Date.now() < end; await wait(50)) {
      const opened = (await this.windows()).find((window) => !known.includes(window));
      if (opened) return opened;
    }
    throw new Error('No window was opened.');
  }

  /** Presses once the thing has come to rest: a page that still grows would move it away. */
  private async _press(name: string, by: 'name' | 'label'): Promise<[number, number]> {
    const [x, y] = await this.until(name, findPlace, name, by);
    const place = `${x} ${y}`;
    if (place === this.pressed.place) await wait(this.pressed.time + DOUBLE_CLICK - Date.now());
    this.pressed = { place, time: Date.now() };
    const actions = [
      { type: 'pointerMove', x, y, duration: 0 },
      { type: 'pointerDown', button: 0 },
      { type: 'pointerUp', button: 0 },
    ];
    await this.act({ type: 'pointer', id: 'mouse', actions });
    return [x, y];
  }
}

function keep(kept: Record<string, string>): void {
  document.cookie = 'kavel-cookie-28=1';
  for (const [name, value] of Object.entries(kept)) localStorage.setItem(name, value);
}

/**
 * The middle of what is called so, or begins so, or of the input behind such a label; if nothing lies above it, and it stays
 * where it is.
 */
async function findPlace(name: string, by: 'name' | 'label'): Promise<[number, number] | null> {
  const clean = (text?: string | null) => text?.replace(/\s+/g, ' ').trim() ?? '';
  const isShown = (element: Element) => element.checkVisibility() && !element.closest('[inert]');
  const findByName = () => {
    const all = [...document.querySelectorAll('button, a, label, [role=button], [role=menuitem], [role=option], li, div, span')];
    const named = all
      .filter(isShown)
      .map((element) => ({ element, names: [element.ariaLabel, element.getAttribute('title'), element.textContent].map(clean) }));
    const exact = named.findLast(({ names }) => names.includes(name));
    return (exact ?? named.findLast(({ names }) => names.some((text) => text.startsWith(name))))?.element;
  };
  const findByLabel = () => {
    const inputs = [...document.querySelectorAll<HTMLInputElement>('input:not([type=checkbox], [type=radio]), textarea')];
    return inputs.filter(isShown).find((input) => {
      const ids = input.getAttribute('aria-labelledby')?.split(' ') ?? [];
      const labels = [...(input.labels ?? []), ...ids.map((id) => document.getElementById(id))];
      return [input.ariaLabel, ...labels.map((label) => label?.textContent)].some((text) => clean(text).includes(name));
    });
  };
  const found = by === 'name' ? findByName() : findByLabel();
  // Nobody presses what is greyed out.
  if (!found || found.closest(':disabled')) return null;
  found.scrollIntoView({ block: 'center', behavior: 'instant' });
  const { height, left, top, width } = found.getBoundingClientRect();
  await new Promise((resolve) => setTimeout(resolve, 100));
  const moved = found.getBoundingClientRect();
  if (moved.top !== top || moved.left !== left) return null;
  const at: [number, number] = [Math.round(left + width / 2), Math.round(top + height / 2)];
  const above = document.elementFromPoint(...at);
  return above && (found.contains(above) || above.contains(found)) ? at : null;
}
