import { BindableObject } from '#data/BindableObject';
import { SimpleCollection } from '#data/SimpleCollection';
import { ObjectUtil } from '#util/ObjectUtil';
import { countsAny, kindsWith } from './incomeKinds';
import { type Osoba, OsobaRozliczenia } from './OsobaRozliczenia';
import { received } from './received';
import { otherDeductions, reliefs } from './reliefs';
import { SumyDzialGosp } from './SumyDzialGosp';
import type { ContributionChoices } from './sums/contributions';
import type { DeductionsByPage } from './sums/deductions';
import type { IpBoxByPage } from './sums/ipBox';
import { sumsMembers } from './sums/members';

const BUSINESS = kindsWith('business');
const CHANGING = kindsWith('changesTaxation');
const FARM = kindsWith('farm');

/** The amounts that go with a tick, by its name. */
const AMOUNTS: Record<string, readonly (keyof SumyPrzychody)[] | undefined> = {
  ...Object.fromEntries(Object.entries(reliefs).map(([name, { amounts }]) => [name, amounts])),
  inne_ulgi: [...otherDeductions.map(({ amount }) => amount), 'kwota_nowe_technologie'],
  ulga_odliczenia_dochod: [
    'ikze',
    'ikze__dekl',
    'kwota_niezaleznie_pobrane_swiadczenia',
    'kwota_niezaleznie_pobrane_swiadczenia__dekl',
    'kwota_nowe_technologie',
    'kwota_nowe_technologie__dekl',
    'kwota_innej_ulgi_od_dochodu',
    'kwota_innej_ulgi_od_dochodu__dekl',
  ],
  ulga_odliczenia_podatek: [
    'ulga_wyszkolenie_uczniow',
    'ulga_wyszkolenie_uczniow__dekl',
    'umowa_aktywizacyjna',
    'umowa_aktywizacyjna__dekl',
    'kwota_innej_ulgi_od_podatku',
    'kwota_innej_ulgi_od_podatku__dekl',
  ],
};

export interface SumyPrzychody extends ReturnType<typeof sumsMembers>, ContributionChoices, DeductionsByPage, IpBoxByPage {}

/**
 * Sums and form items of one person of a return. Most are figures of the server; pages enter some and a few are computed here.
 *
 * Names: "przych" revenue, "koszt" costs, "doch" income, "strat" loss, "zal" advance; "__dekl" the amount that went onto the
 * form for what the user entered under the rest of the name; "_28" items of PIT-28, with the rate before it ("85" is 8.5%).
 */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the constructor sets the members of the interface
export class SumyPrzychody extends BindableObject {
  /** How the social contributions within the exemptions up to 85 528 zł are found: by the forms, or in proportion. */
  static readonly SKLADKA_SPOLECZNA_85528_Z_PIT = 1;
  static readonly SKLADKA_SPOLECZNA_85528_PROPORCJONALNIE = 0;

  /** Set where a zero was typed for `zap_zalSam`: nothing was paid. */
  declare zap_zalSam_format_zero?: number;

  constructor() {
    super();
    this._xmlType = 'com.kavel.data.zelvo.SumyPrzychody';
    for (const name of ['DNierejestrowana', 'DZbycie', 'miesiac1', 'miesiac2', 'stosunek_pracy1', 'stosunek_pracy2']) {
      this._deserializeTypes[name] = 'int';
    }
    this._deserializeTypes.dzialGosp = SumyDzialGosp;
    this._deserializeTypes.dluznikWierzycielArr = SimpleCollection;
    sumsMembers(this);
  }

  /** Sets what a new return has otherwise than one that is read. */
  begin(): this {
    this.ulgaEmerytPelna = false;
    this.skladkaSpol85528Auto = true;
    this.skladkaSpol85528Typ = SumyPrzychody.SKLADKA_SPOLECZNA_85528_Z_PIT;
    return this;
  }

  /** Makes the sums those of a new return; whoever watches them goes on. */
  reset(): void {
    const fresh = new SumyPrzychody().begin();
    removeAdded(this, fresh);
    removeAdded(this.dzialGosp, fresh.dzialGosp);
    this.deserializeFromServer(fresh);
  }

  /** Takes over the server's sums of the person. */
  override deserializeFromServer(source: any): void {
    this.zeruj();
    super.deserializeFromServer(received(this, source));
  }

  /** First step of a merge; the sums keep their values. */
  zeruj(): void {
    this.dzialGosp?.zeruj();
  }

  /** Sets the amounts of one relief to 0, without a name those of every relief. */
  zerujOdliczenia(relief?: string): void {
    const amounts = relief ? AMOUNTS[relief] : Object.values(AMOUNTS).flat();
    for (const amount of amounts ?? []) if (amount) (this as any)[amount] = 0;
  }

  sumaPrzychodyKoszt(): number {
    return ObjectUtil.summary(this, 'koszt', 'kosztPit38_razem', 'pit39Koszt');
  }

  sumaPrzychodyPrzychod(): number {
    return ObjectUtil.summary(this, 'przych', 'przychPit38_razem', 'przychPit39', 'pit39Przychod', 'sumSum_28', 'sumArt17_28');
  }

  /** Revenue that is exempt under 26. */
  sumaPrzychodowNiepodatkowanych(): number {
    return ObjectUtil.summary(this, 'przychStosPracyDo26RokuLimit', 'przychUmZlecDo26RokuLimit', 'przychPraktykiDo26RokuLimit');
  }

  private hasAny(...kinds: (keyof ReturnType<typeof sumsMembers>)[]): boolean {
    return kinds.some((kind) => Number(this[kind]) > 0);
  }

  /** There are entries of a business. */
  get czyDzialalnoscAuto(): boolean {
    return countsAny(this, BUSINESS);
  }

  /** The higher IKZE limit holds: the person runs a business, with entries or without. */
  get czyDzialalnoscIKZE(): boolean {
    return this.czyDzialalnoscAuto || this.czyDzialalnosc;
  }

  /** There are entries or lump-sum revenue of a business. */
  get czyDzialalnoscGospodarcza(): boolean {
    return (
      this.czyDzialalnoscAuto ||
      this.hasAny(
        'dzial_10_28',
        'dzial_12_28',
        'dzial_14_28',
        'dzial_125_28',
        'dzial_15_28',
        'dzial_17_28',
        'dzial_20_28',
        'dzial_3_28',
        'dzial_55_28',
        'dzial_85_28',
      )
    );
  }

  /** There is income that may change to another form of taxation. */
  get czyZmianaFormyOpodatkowania(): boolean {
    return countsAny(this, CHANGING);
  }

  get _sumSkladkiSpoleczne(): number {
    return this.skladSpolKrajDzialGosp + this.skladkiSpolUjeteWKosztach;
  }

  /** Trade-union dues from PIT-11 forms and entered by hand. */
  get sumOdliczenieSkladkiCzlonkowskie(): number {
    return this.odliczenieSkladkiCzlonkowskiePIT11 + this.odliczenieSkladkiCzlonkowskie;
  }

  /** End of the titles of the advances steps. */
  tytulZaliczkiDzial(year: string, person: Osoba, short = false, hasBusiness = false): string {
    // Until 2018 a farm beside a business has no name of its own.
    const isSpecial = (year >= '2019' || !countsAny(this, BUSINESS)) && countsAny(this, FARM);
    const kinds = [
      (hasBusiness || !isSpecial) && 'działalności gospodarczej',
      isSpecial && 'działów specjalnych produkcji rolnej',
    ].filter(Boolean);
    const whose = person === OsobaRozliczenia.malzonek ? 'małżonka' : 'podatnika';
    return `${short ? 'działalności' : kinds.join(' i ')} ${whose}`;
  }

  /** Business revenue that is exempt, on the scale or under the other forms. */
  sumaPrzychDzialGospLimit(onScale: boolean): number {
    return onScale
      ? this.przychDzialGospLimit
      : this.przychPolskiLadPowrotUst152Limit + this.przychPolskiLad4PlusUst153Limit + this.przychPolskiLadEmerytUst154Limit;
  }
}

/** Removes the members that only pages add. */
function removeAdded(record: any, fresh: object): void {
  for (const name of Object.keys(record)) if (!Object.hasOwn(fresh, name)) delete record[name];
}
