import type { DaneKreatora } from '#pit/DaneKreatora';
import type { Osoba } from '#pit/OsobaRozliczenia';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import type { KreatorController } from '../KreatorController';

/** What a page's content can ask: the return, the record that the page edits, whose page it is. */
export class ContentContext<R = any> {
  /** What the person was told or asked on this page already, or has chosen himself, by name. */
  readonly asked = new Set<string>();
  /** The groups that were drawn, by name, and whether they are closed. */
  readonly closed = new Map<string, boolean>();
  /** Closed groups hold their fields, too, out of sight: the page is being checked. */
  hasAllFields = false;
  /** What a choice has replaced, by its name: it is there again when the choice is taken back. */
  readonly replaced = new Map<string, object>();
  /** The person has changed a field. */
  isEntered = false;
  /** An answer that fills fields in is on its way. */
  coming: Promise<unknown> | null = null;
  /** What such an answer asks the person. */
  question: Promise<void> | null = null;

  constructor(
    readonly kreator: KreatorController,
    /** The record that the form binds: the return, the sums of a person, one entry of a list. */
    readonly data: R,
    readonly type: Osoba,
    private readonly _page: { disposed: boolean; forceUpdate(): void },
  ) {}

  /** Whoever had to wait asks before he goes on. */
  get isOpen(): boolean {
    return !this._page.disposed;
  }

  /** Draws the page again. */
  refresh(): void {
    if (this.isOpen) this._page.forceUpdate();
  }

  get dane(): DaneKreatora {
    return this.kreator.dane;
  }

  /** The return's tax year. */
  get rok(): string {
    return this.dane.Rok!;
  }

  get isPodatnik(): boolean {
    return this.type === 'podatnik';
  }

  /** The spouses settle together. */
  get joint(): boolean {
    return this.dane.rozliczenieZMalzonkiem();
  }

  /** The sums of the page's person. */
  get sumy(): SumyPrzychody {
    return this.isPodatnik ? this.dane.sumyPodatnik : this.dane.sumyMalzonek;
  }
}
