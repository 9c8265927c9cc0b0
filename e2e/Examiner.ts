import type { BrowserContextOptions, Page } from 'playwright-core';
import { expect } from 'vitest';
import { findFaults } from './findFaults';

/** High enough for most pages: only what is in sight can be held against its ground. */
export const size = (width: number): BrowserContextOptions => ({ viewport: { width, height: 1200 } });

/** Looks at one page after another, and says at the end what was wrong with each. */
export class Examiner {
  private readonly _faults: string[] = [];

  constructor(private readonly page: Page) {}

  readonly look = async (place = this.page.url().replace(/^.*#/, '')): Promise<void> => {
    this._faults.push(...(await findFaults(this.page, place)));
  };

  /** Goes to a page and looks at it when the text is there. */
  async visit(route: string, text: string | RegExp): Promise<void> {
    await this.page.goto(`/#/${route}`);
    await this.page.getByRole('main').getByText(text).first().waitFor();
    await this.look();
  }

  finish(): void {
    expect([...new Set(this._faults)]).toEqual([]);
  }
}
