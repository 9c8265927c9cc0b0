import { DBPersonCompany } from '#data/DBPersonCompany';
import { ACCOUNT } from '#pit/refundAccount';
import type { TwojEpitInput } from '#pit/TwojEpitInput';
import { format } from '#util/format';
import type { AktowkaDBForm } from './AktowkaDBForm';

/** What does not come with the person's data: earlier returns, contact data, given anew each time, and the account of the return. */
const KEPT = ['pit36', 'pit37', 'pit36L', 'pit28', 'twojEpitInput', 'contactPhone', 'contactEmail', ...ACCOUNT];

/** What is taken over as a whole, by the member without which there is none of it. */
const UNITS = {
  Miejscowosc: DBPersonCompany.MALZONEK_FIELDS.filter((name) => !['KodUrzedu', 'nazwisko'].includes(name)),
  KodUrzedu: ['KodUrzedu', 'KodUrzeduVAT'],
  Rachunek: ACCOUNT,
} satisfies Partial<Record<keyof DBPersonCompany, readonly string[]>>;

/** The members of which nothing is known of a person. */
function lackedBy(person: DBPersonCompany): string[] {
  return Object.entries(UNITS).flatMap(([name, unit]) => (person[name as keyof typeof UNITS] ? [] : unit));
}

/** A person named in saved returns, with what these tell of earlier years. */
export class AktowkaDBPersonCompany extends DBPersonCompany {
  /** The last return of each main form. */
  pit36?: AktowkaDBForm = undefined;
  pit37?: AktowkaDBForm = undefined;
  pit36L?: AktowkaDBForm = undefined;
  pit28?: AktowkaDBForm = undefined;
  /** What last year's return left to pay or to refund. */
  override kwotaNadplatyZaplaty = 0;
  /** How the person proved his identity when the prepared return was imported. */
  twojEpitInput?: TwojEpitInput = undefined;
  /** What a search goes through, and what lists show, with markup. */
  _searchTitle = '';
  _searchLabelField = '';

  /** The earlier returns from which something can be taken over. */
  get earlierReturns(): AktowkaDBForm[] {
    return [this.pit36, this.pit37, this.pit36L, this.pit28].filter((form) => form !== undefined);
  }

  /** Enters the person into a return. What nothing is known of stays as it was typed. */
  copyTo(person: DBPersonCompany): void {
    const omitted = [...KEPT, ...lackedBy(this)];
    const members = Object.entries(this).filter(([name]) => !omitted.includes(name));
    person.deserializeFromServer({ ...Object.fromEntries(members), dataUrodzenia: this.dataUrodzenia });
  }

  /** Takes from another return of the same person what the later ones lack. */
  complete(other: AktowkaDBPersonCompany): void {
    this.dataUrodzenia ??= other.dataUrodzenia;
    this.assignFields(other, lackedBy(this));
  }

  /** Names the person as he is now: a title stays what it was when the record was made. */
  makeLabels(): void {
    this.title = this.getDefaultTitle();
    const texts = [this.getFullTitle(false), this.getParamsInfo()];
    this._searchTitle = texts.join(' ');
    this._searchLabelField = format('<div class="full-width">${p0}</div><div class="full-width"><i>${p1}</i></div>', ...texts);
  }
}
