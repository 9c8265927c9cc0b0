import type { Page } from 'playwright-core';
import { press } from './press';

export interface Person {
  pesel: string;
  nazwisko: string;
  imie: string;
}

/** Amounts of an income form by the numbers of its fields. */
export type Amounts = Record<number, string>;

export const JAN: Person = { pesel: '90010112349', nazwisko: 'Kowalski', imie: 'Jan' };
export const ANNA: Person = { pesel: '92020212341', nazwisko: 'Kowalska', imie: 'Anna' };

/** One employer, basic costs: an income of 57 000 zł in any year, and a refund of 47 zł in 2023. */
export const ONE_JOB: Amounts = { 29: '60000', 30: '3000', 33: '2300', 95: '8226', 122: '4000' };

/** Fills in the wizard as a taxpayer does: by what stands beside the fields. */
export class Wizard {
  constructor(
    readonly page: Page,
    /** Looks at each page that is filled in, before it is left. */
    private readonly look = async () => {},
  ) {}

  async start(): Promise<void> {
    await this.page.getByRole('main').getByRole('heading').first().waitFor();
    const menu = this.page.getByRole('button', { name: 'Pokaż menu' });
    if (await menu.isVisible()) await menu.click();
    await this.page.getByText('Kreator PIT', { exact: true }).first().click();
    await this.page.getByText('Sposób opodatkowania', { exact: true }).first().waitFor();
  }

  /** Chooses the tax year on the first page. */
  async chooseYear(year: string): Promise<void> {
    await this.page.locator('.pages-homePage [class*=enuDropdown]').first().click();
    await this.page.getByText(year, { exact: true }).last().click();
    await this.page.getByText(year, { exact: true }).first().waitFor();
  }

  /** The last part of the address: the step that is shown. */
  get step(): string {
    return decodeURIComponent(this.page.url()).replace(/^.*kreator(-\d+)?\//, '');
  }

  /** Goes on and waits for the next step, however long the computation takes. */
  async next(button = 'Dalej'): Promise<void> {
    await this.look();
    const before = this.page.url();
    const shown = await this.page.locator('main > *').first().elementHandle();
    await this.page.getByRole('button', { name: button, exact: true }).click();
    await this.page.waitForURL((url) => url.href !== before);
    // The address changes first.
    await shown!.waitForElementState('hidden');
  }

  /** Goes on until the step is shown. */
  async goTo(step: string): Promise<void> {
    while (this.step !== step) await this.next();
  }

  /** Leaves the summary for the list, once the return is kept as one of so many. */
  async close(count: number): Promise<void> {
    const isKept = (count: number) => Object.keys(localStorage).filter((name) => name.startsWith('table.forms.')).length >= count;
    await this.page.waitForFunction(isKept, count);
    await this.press(/^Zamknij$/);
    await this.page.waitForURL(/deklaracje$/);
    // The list may still be on its way, under the toolbar of the wizard.
    await this.page
      .getByText(/^Zapisz$/)
      .first()
      .waitFor({ state: 'detached' });
  }

  async fill(label: string | RegExp, value: string): Promise<void> {
    const text = this.page.getByRole('textbox', { name: label });
    // Persons of earlier returns are suggested.
    const suggesting = this.page.getByRole('combobox', { name: label });
    // Lists to choose from take no text.
    await text.or(suggesting).and(this.page.locator(':visible:not([readonly])')).first().fill(value);
    await this.page.keyboard.press('Tab');
  }

  /** Chooses the country of an income by what people call it; the list may have another name for it. */
  async chooseCountry(typed: string, country = typed): Promise<void> {
    await this.page.getByRole('combobox', { name: /^Kraj/ }).click();
    await this.page.getByRole('dialog').getByRole('textbox').last().fill(typed);
    await this.page.getByText(country, { exact: true }).last().click();
  }

  /** All that a spouse must fill in: the address is the taxpayer's. */
  async fillNames({ imie, nazwisko, pesel }: Person): Promise<void> {
    await this.fill('PESEL', pesel);
    await this.fill('Nazwisko', nazwisko);
    await this.fill('Pierwsze imię', imie);
  }

  async fillPerson(person: Person): Promise<void> {
    await this.fillNames(person);
    await this.fill('Kod pocztowy', '00-517');
    await this.fill('Nr domu', '7');
    await this.page.getByRole('button', { name: 'Znajdź urząd skarbowy' }).click();
    await this.page.getByRole('textbox', { name: 'Wpisz nazwę miejscowości lub adres' }).fill('Warszawa-Śród');
    await this.page
      .getByText(/Śródmieście/)
      .first()
      .click();
  }

  /** From the choice of settlement to the incomes. */
  async enterTaxpayer(person: Person): Promise<void> {
    await this.goTo('dane/podatnik');
    await this.fillPerson(person);
    await this.next();
  }

  /** Chooses a box or an option by the beginning of its text. */
  async choose(...labels: string[]): Promise<void> {
    for (const label of labels)
      await this.page
        .getByText(new RegExp(`^${label}`))
        // A step in the menu may be called like the box that brings it.
        .and(this.page.locator(':visible:not([inert] *, nav *)'))
        .last()
        .click();
  }

  press(name: string | RegExp): Promise<void> {
    return press(this.page, name);
  }

  /** Opens the page of a new entry, has it filled in and saves it. */
  async add(button: string | RegExp, fillIn: () => Promise<void>): Promise<void> {
    await this.press(button);
    await fillIn();
    await this.save();
  }

  private async save(): Promise<void> {
    await this.look();
    await this.page.getByRole('button', { name: 'Zapisz', exact: true }).last().click();
    await this.page.waitForURL((url) => !url.href.includes('popups'));
    await this.untilComputed();
  }

  /** While the return is computed, neither its pages nor the menu take a press. */
  async untilComputed(): Promise<void> {
    await this.page.getByRole('button', { name: 'Dalej', exact: true, disabled: false }).first().waitFor();
  }

  /** The organisation that is proposed for the 1.5% comes a moment after its page. */
  async untilDrawn(): Promise<void> {
    if (this.step === 'opp') await this.page.locator('main', { hasText: /\d{10}/ }).waitFor();
  }

  async addPit11(amounts: Amounts, jobs: 1 | 2 = 1): Promise<void> {
    await this.add(/^PIT-11/, async () => {
      await this.choose(jobs === 1 ? '1. z jednego stosunku pracy' : '2. z więcej niż jednego stosunku pracy');
      await this.fillAmounts(amounts);
    });
  }

  async addPension(amounts: Amounts): Promise<void> {
    await this.add(/^PIT-40A/, async () => {
      await this.choose('PIT-40A$');
      await this.fillAmounts(amounts);
    });
  }

  /** Adds one of the rarer incomes. */
  async addOther(group: string, title: string, fillIn: () => Promise<void>): Promise<void> {
    await this.press(/^Pozostałe/);
    await this.page.getByRole('button', { name: group }).click();
    await this.page.getByText(title, { exact: true }).and(this.page.locator(':visible:not([inert] *)')).last().click();
    await fillIn();
    await this.save();
  }

  /** A person with a business is known by the NIP. */
  async giveNIP(nip: string): Promise<void> {
    await this.page.getByRole('button', { name: 'Rozumiem', exact: true }).click();
    await this.fill('NIP', nip);
    await this.next();
  }

  async addChildren(...pesels: string[]): Promise<void> {
    for (const pesel of pesels) {
      await this.add('Dodaj dziecko', () => this.fill('PESEL', pesel));
      // The list grows above the button.
      await this.page.getByText(pesel).waitFor();
    }
  }

  async fillAmounts(amounts: Amounts): Promise<void> {
    for (const [field, amount] of Object.entries(amounts)) await this.fill(`(pole ${field})`, amount);
  }
}
