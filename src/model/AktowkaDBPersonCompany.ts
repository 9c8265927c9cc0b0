import { DBPersonCompany } from '#data/DBPersonCompany';
import type { TwojEpitInput } from '#pit/TwojEpitInput';
import { format } from '#util/format';
import type { AktowkaDBForm } from './AktowkaDBForm';

/** What a new return does not take over with the person: earlier returns, and contact data, which are given anew each time. */
const KEPT = ['pit36', 'pit37', 'pit36L', 'pit28', 'twojEpitInput', 'contactPhone', 'contactEmail'];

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

  /** Enters the person into a return. */
  copyTo(person: DBPersonCompany): void {
    const members = Object.entries(this).filter(([name]) => !KEPT.includes(name));
    person.deserializeFromServer({ ...Object.fromEntries(members), dataUrodzenia: this.dataUrodzenia });
  }

  /** Names the person as he is now: a title stays what it was when the record was made. */
  makeLabels(): void {
    this.title = this.getDefaultTitle();
    const texts = [this.getFullTitle(false), this.getParamsInfo()];
    this._searchTitle = texts.join(' ');
    this._searchLabelField = format('<div class="full-width">${p0}</div><div class="full-width"><i>${p1}</i></div>', ...texts);
  }
}
