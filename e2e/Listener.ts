import type { CDPSession, Page } from 'playwright-core';
import { expect } from 'vitest';
import { Keyboard } from './Keyboard';

/** A node of the tree that browsers hand to screen readers. */
interface Spoken {
  nodeId: string;
  parentId?: string;
  role?: { value: string };
  name?: { value: string };
  description?: { value: string };
  value?: { value: string };
  properties?: { name: string; value: { value: unknown } }[];
}

/** What a screen reader tells when the focus comes into it. */
const AROUND = ['dialog', 'alertdialog', 'group', 'radiogroup', 'navigation'];
const STATES = ['invalid', 'required', 'checked', 'expanded', 'disabled'];

/** Somebody at the keyboard who does not see the page, and what the browser has his screen reader say. */
export class Listener extends Keyboard {
  private _around: string[] = [];
  private _title = '';

  private constructor(
    page: Page,
    private readonly _devtools: CDPSession,
  ) {
    super(page);
  }

  static async of(page: Page): Promise<Listener> {
    await page.evaluate(noteAnnouncements);
    return new Listener(page, await page.context().newCDPSession(page));
  }

  /** Waits until each of the sentences was said since the last time, if only its beginning or a part of it. */
  async hears(...sentences: string[]): Promise<void> {
    const said: string[] = [];
    const findMissed = async () => {
      said.push(...(await this._listen()));
      const missed = sentences.filter((sentence) => !said.some((text) => text.includes(sentence)));
      return missed.length ? { missed, said: [...new Set(said)] } : null;
    };
    await expect.poll(findMissed).toBeNull();
  }

  /** A new title, what was announced, and where the focus is now. */
  private async _listen(): Promise<string[]> {
    const title = await this.page.title();
    const said: string[] = title === this._title ? [] : [title.split(' | ')[0]];
    this._title = title;
    said.push(...(await this.page.evaluate(() => (window as any).announced.splice(0))));
    return [...said, ...(await this._readFocus())];
  }

  private async _readFocus(): Promise<string[]> {
    const { result } = await this._devtools.send('Runtime.evaluate', { expression: 'document.activeElement' });
    const { nodes } = await this._devtools.send('Accessibility.getPartialAXTree', { objectId: result.objectId });
    const [focused, ...others] = nodes as Spoken[];
    const around: Spoken[] = [];
    const parentOf = ({ parentId }: Spoken) => others.find(({ nodeId }) => nodeId === parentId);
    for (let node = parentOf(focused); node; node = parentOf(node)) around.unshift(node);
    const entered = around.filter(({ name, role }) => name?.value && AROUND.includes(role!.value));
    const before = this._around;
    this._around = entered.map(({ nodeId }) => nodeId);
    return [...entered.filter(({ nodeId }) => !before.includes(nodeId)), focused].map(sentence);
  }
}

function sentence({ description, name, properties, role, value }: Spoken): string {
  const states = (properties ?? []).filter(
    ({ name, value }) => STATES.includes(name) && ![false, 'false'].includes(value.value as any),
  );
  const parts = [name?.value, role?.value, value?.value, ...states.map(({ name }) => name), description?.value];
  return parts.filter(Boolean).join(', ').replace(/\s+/g, ' ');
}

/** Keeps what live regions say. */
function noteAnnouncements(): void {
  const announced: string[] = ((window as any).announced = []);
  new MutationObserver((changes) => {
    const regions = changes.map(({ target }) =>
      (target instanceof Element ? target : target.parentElement)?.closest('[role=status], [role=alert], [aria-live]'),
    );
    const added = changes.flatMap(({ addedNodes }) => [...addedNodes]);
    const alerts = added.flatMap((node) => (node instanceof Element ? [...node.querySelectorAll('[role=alert]')] : []));
    for (const region of new Set([...regions, ...alerts])) {
      const text = region?.textContent?.trim();
      if (text && announced.at(-1) !== text) announced.push(text);
    }
  }).observe(document, { subtree: true, childList: true, characterData: true });
}
