import type { Page } from 'playwright-core';

export interface Person {
  pesel: string;
  nazwisko: string;
  imie: string;
}

/** Amounts of a PIT-11 by the numbers of its fields. */
export type Pit11 = Record<number, string>;

export const JAN: Person = { pesel: '90010112349', nazwisko: 'Kowalski', imie: 'Jan' };

/** One employer, basic costs: the return ends in a refund of 47 zł. */
export const ONE_JOB: Pit11 = { 29: '60000', 30: '3000', 33: '2300', 95: '8226', 122: '4000' };

/** Fills in the wizard as a taxpayer does: by what stands beside the fields. */
export class Wizard {
  constructor(readonly page: Page) {}

  async start(): Promise<void> {
    const menu = this.page.getByRole('button', { name: 'Otwórz menu' });
    if (await menu.isVisible()) await menu.click();
    await this.page.getByText('Kreator PIT', { exact: true }).first().click();
    await this.page.getByText('Sposób opodatkowania', { exact: true }).first().waitFor();
  }

  /** The last part of the address: the step that is shown. */
  get step(): string {
    return decodeURIComponent(this.page.url()).replace(/^.*kreator-\d+\//, '');
  }

  /** Goes on and waits for the next step, however long the computation takes. */
  async next(): Promise<void> {
    const before = this.page.url();
    await this.page.getByRole('button', { name: 'Dalej', exact: true }).click();
    await this.page.waitForURL((url) => url.href !== before);
  }

  /** Goes on until the step is shown. */
  async goTo(step: string): Promise<void> {
    while (this.step !== step) await this.next();
  }

  async fill(label: string | RegExp, value: string): Promise<void> {
    await this.page.getByRole('textbox', { name: label }).and(this.page.locator(':visible')).first().fill(value);
    await this.page.keyboard.press('Tab');
  }

  async fillPerson({ imie, nazwisko, pesel }: Person): Promise<void> {
    await this.fill('PESEL', pesel);
    await this.fill('Nazwisko', nazwisko);
    await this.fill('Pierwsze imię', imie);
    await this.fill('Kod pocztowy', '00-517');
    await this.fill('Nr domu', '7');
    await this.page.getByRole('button', { name: 'Znajdź urząd skarbowy' }).click();
    await this.page.getByRole('textbox', { name: 'Wpisz nazwę miejscowości lub adres' }).fill('Warszawa-Śród');
    await this.page.getByText(/Śródmieście/).first().click();
  }

  async addPit11(amounts: Pit11, jobs: 1 | 2 = 1): Promise<void> {
    await this.page.getByRole('button', { name: /^PIT-11/ }).click();
    const costs = jobs === 1 ? '1. z jednego stosunku pracy [' : '2. z więcej niż jednego stosunku pracy [';
    await this.page.getByText(costs).click();
    for (const [field, amount] of Object.entries(amounts)) await this.fill(`(pole ${field})`, amount);
    await this.page.getByRole('button', { name: 'Zapisz', exact: true }).last().click();
    await this.page.waitForURL((url) => !url.href.includes('popups'));
  }
}
