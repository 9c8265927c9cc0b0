import { DaneKreatora } from './DaneKreatora';
import { DanePrzychody } from './DanePrzychody';
import { DaneWierzycielDluznik } from './DaneWierzycielDluznik';
import { isExemptAbroad, isTaxedTwice, type Kind, kindsOf, kindsWith, tellsAdvances } from './incomeKinds';
import { sumMonths } from './months';
import { type Osoba, otherPerson } from './OsobaRozliczenia';
import { PaidAdvances } from './PaidAdvances';
import { FLAT_TAXES, hasFlatTaxes } from './reliefClearing';
import type { SumyPrzychody } from './SumyPrzychody';
import { sumIncomeOfRights } from './sumIncomeOfRights';
import { ipBoxMembers } from './sums/ipBox';
import { ON_PIT38 } from './sums/pit38';
import { ON_PIT39 } from './sums/pit39';

/** What people enter on pages that some of their incomes have together. */
interface Beside {
  /** What a question calls it; nothing for what follows from the income itself. */
  called?: string;
  isFor: (income: DanePrzychody, year: string) => boolean;
  /** Something else of the return asks the person for it, too. */
  isAsked?: (dane: DaneKreatora, person: Osoba) => unknown;
  /** The members of the person's sums, and of their business record. */
  ofSums?: RegExp;
  ofBusiness?: RegExp;
  /** Those of the return, which each person has under a name of his own. */
  ofReturn?: Record<Osoba, readonly (keyof DaneKreatora)[]>;
  /** The advances among them. */
  advances?: 'business' | 'rent';
  /** The sources of its claims and debts. */
  sources?: readonly string[];
  /** It stands elsewhere, too: there it stays when the income moves. */
  isTaken?: (sums: SumyPrzychody, target: SumyPrzychody) => boolean;
  /** Brings in line what is computed of it. */
  follow?: (dane: DaneKreatora, person: Osoba) => void;
}

const { GOSPODARCZA, PIT_IP, ROLNA_SPECJALNA } = DaneWierzycielDluznik;

const are = (kinds: readonly Kind[]) => (income: DanePrzychody) => kinds.includes(income.typ as Kind);
const isBusiness = are(kindsWith('business'));
const isFarm = are(kindsWith('farm'));
const isOnPit28 = are(kindsOf('PIT28'));
const isInsured = are([...kindsWith('advances'), ...kindsWith('contributions'), 'DZbycie']);
const isAbroad = are(['DZagranicznePIT36']);
const isPartnership = are(['DSpolkaPIT28']);
const isBusinessOnIncome = (income: DanePrzychody) => isBusiness(income) && !isOnPit28(income);
const opensOwnAdvances = are(['DWszystkieZaliczki', 'DPit11PracaZdalna']);
/** No income, but an entry of older returns that leads to the contributions. */
const isOfContributions = ({ typ }: DanePrzychody) => typ === DanePrzychody.DUbezpieczenieSpolZdr;

/** There stands what was due for the whole year. */
const DECEMBER = 12;

/** Years and answers don't add up. */
const NO_AMOUNT = /^(rok|pitb_art25|pitz_rok)_/;

const ENTERED: readonly Beside[] = [
  {
    called: 'składki',
    isFor: (income) => isInsured(income) || isOfContributions(income) || (isAbroad(income) && !isExemptAbroad(income)),
    ofSums: /^(sklad(Spol|Zdrow)(Kraj|Zagr)DzialGosp|skladkaZdrowZapl)$/,
  },
  {
    called: 'składki',
    isFor: isBusinessOnIncome,
    ofSums: /^skladkiSpolUjeteWKosztach$/,
  },
  {
    called: 'zaliczki',
    isFor: (income) => isBusiness(income) || isFarm(income) || isOnPit28(income),
    ofSums:
      /^(zaplacone_zaliczki_wypelnione|zaliczki_kwartalne|uproszczoneZaliczkiAuto|rezygnuje_uproszczone|(auto)?wplaconyRyczalt_28)$/,
    ofBusiness: /^(zap_)?mies(\d+|_zrodla)$|^(zalSpecjalnaRolna|zaliczki_uproszczone|uproszczoneZaliczkiAuto)$/,
    advances: 'business',
  },
  {
    called: 'zaliczki',
    isFor: isFarm,
    ofBusiness: /^zalSpecjalnaRolna$/,
    // What was due for the whole year stands in for what was paid, but not beside months: there one of them tells of it.
    isTaken(sums, target) {
      const isHidden = sumMonths(target.dzialGosp, 'mies') || new PaidAdvances(target, 'business').hasTyped(DECEMBER);
      if (!isHidden || sumMonths(sums.dzialGosp, 'mies')) return false;
      new PaidAdvances(sums, 'business').keep();
      return true;
    },
    follow: (dane, person) => new PaidAdvances(dane.sumyOsoby(person), 'business').follow(),
  },
  {
    called: 'zaliczki z najmu',
    isFor: are(['DNajem']),
    ofSums: /^naj_zaplacone_zaliczki_wypelnione$/,
    ofBusiness: /^naj_(zap_)?mies(\d+|_zrodla)$/,
    advances: 'rent',
  },
  { isFor: are(['DNajemPIT28']), ofSums: /^(cbxMalzonek|najem_85_28_malzonek|pit28_85_125_podwojny_limit)$/ },
  { isFor: isTaxedTwice, ofSums: /^(kwota_ulgi_art27|abolicjaBezLimitu)$/ },
  {
    called: 'inne kwoty do PIT-28',
    isFor: isOnPit28,
    ofSums:
      /^(stratyZLatUbieglych|przychodyZagrArt12.*|(wtymD|d)oliczDoRycz_28|podZaGranica_28|przychDzialGospZawiesz|art_14_ust_1j|(rokN|n)alezRyczZwol20_28)$/,
  },
  { called: 'dywidendy i inne kwoty do PIT-38', isFor: are(kindsOf('PIT38')), ofSums: ON_PIT38 },
  { called: 'wydatki mieszkaniowe i inne kwoty do PIT-39', isFor: are(kindsOf('PIT39')), ofSums: ON_PIT39 },
  {
    called: 'wierzytelności i długi',
    isFor: are([...kindsWith('badDebts'), ...kindsOf('PIT28', 'PIT36L')]),
    ofSums: /^pit(wz|ip)_nieodliczone_poprz_lata$/,
  },
  { called: 'wierzytelności i długi', isFor: isBusiness, sources: [GOSPODARCZA, PIT_IP] },
  { called: 'wierzytelności i długi', isFor: isFarm, sources: [ROLNA_SPECJALNA] },
  {
    called: 'IP Box',
    isFor: isBusiness,
    ofSums: new RegExp(`^(${Object.keys(ipBoxMembers()).join('|')}|odliczeniePITIPBR)$`),
    ofBusiness: /^dochNiepod5IPBox$/,
    ofReturn: { podatnik: ['aktywnaPitIPPodatnik'], malzonek: ['aktywnaPitIPMalzonek'] },
    follow: (dane, person) => sumIncomeOfRights(dane.sumyOsoby(person), dane.Rok!),
  },
  {
    isFor: (income) => isPartnership(income) || isBusinessOnIncome(income),
    ofBusiness: /^informacjaOkresZawieszeniaSpolki$/,
  },
  { isFor: isBusinessOnIncome, ofSums: /^(przych|koszt)DzialGospZawiesz$/ },
  { isFor: (income) => isBusinessOnIncome(income) || isFarm(income), ofBusiness: /^pitb_art25_/ },
  {
    called: 'zwolnienia inwestycji',
    isFor: isBusiness,
    ofSums: /^(dodatkowaObnizka24_01_1995|doch_zwol_art21_1_63b|dochodZwolnionyOdPodatku(StrefyEkonom|Art21Ust1Pkt53a))$/,
    // The taxpayer's box is for both.
    follow(dane, person) {
      if (person === 'podatnik') dane.strefy_ekonomiczne ||= dane.malzonek_strefy_ekonomiczne;
    },
  },
  {
    called: 'zwolnienie nowej firmy',
    isFor: isBusinessOnIncome,
    ofSums: /^(pitz_|zwolnienie_z_podatku_dochodowego_akt_rok$)/,
    ofReturn: {
      podatnik: ['zwolnienie_z_podatku_dochodowego_akt_rok', 'zwolnienie_z_podatku_dochodowego'],
      malzonek: ['malzonek_zwolnienie_z_podatku_dochodowego_akt_rok', 'malzonek_zwolnienie_z_podatku_dochodowego'],
    },
  },
  {
    called: 'badania i rozwój',
    isFor: isBusiness,
    ofReturn: {
      podatnik: ['aktywnaPitBRPodatnik', 'danePITBRPodatnik'],
      malzonek: ['aktywnaPitBRMalzonek', 'danePITBRMalzonek'],
    },
  },
  // The return of an enterprise in inheritance is that of nobody else.
  { isFor: (income) => isBusiness(income) || isOnPit28(income), ofReturn: { podatnik: ['pits'], malzonek: [] } },
  {
    isFor: isAbroad,
    isAsked: (dane) => dane.zryczaltowany_dochodowy_29_30_31,
    ofSums: /^pit36_kwota_zryczaltowany_dochodowy_/,
    ofReturn: { podatnik: FLAT_TAXES, malzonek: FLAT_TAXES.map((name) => `malzonek_${name}` as const) },
  },
  {
    isFor: opensOwnAdvances,
    ofReturn: { podatnik: ['samodzielne_zaliczki'], malzonek: ['malzonek_samodzielne_zaliczki'] },
    ofSums: /^samodzielne_zaliczki_mies/,
  },
  {
    // Since 2022 the page of flat taxes asks whoever has an income abroad.
    isFor: (income, year) => tellsAdvances(income) || opensOwnAdvances(income) || (isAbroad(income) && year >= '2022'),
    isAsked: (dane, person) =>
      hasFlatTaxes(dane, person) || dane[person === 'podatnik' ? 'samodzielne_zaliczki' : 'malzonek_samodzielne_zaliczki'],
    ofSums: /^zap_zalSam(_format_zero)?$/,
  },
];

/** Where a person has entered something of it, and where the other one would have, if he can. */
interface Place {
  record: any;
  name: string;
  other: any;
  otherName?: string;
  /** The record of a new return. */
  fresh: any;
}

/** Everything that a person has entered of it, member by member. */
function placesOf(dane: DaneKreatora, person: Osoba, { ofBusiness, ofReturn, ofSums }: Beside): Place[] {
  const other = otherPerson(person);
  const begun = new DaneKreatora(dane.Rok, 1, true);
  const [sums, sumsOfOther, freshSums] = [dane.sumyOsoby(person), dane.sumyOsoby(other), begun.sumyOsoby(person)];
  const find = (record: object, of: object, fresh: object, names?: RegExp) =>
    Object.keys(names ? record : {}).flatMap((name): Place[] =>
      names!.test(name) ? [{ record, name, other: of, otherName: name, fresh }] : [],
    );
  return [
    ...find(sums, sumsOfOther, freshSums, ofSums),
    ...find(sums.dzialGosp, sumsOfOther.dzialGosp, freshSums.dzialGosp, ofBusiness),
    ...(ofReturn?.[person] ?? []).map((name, index) => ({
      record: dane,
      name,
      other: dane,
      otherName: ofReturn?.[other][index],
      fresh: begun,
    })),
  ];
}

function claimsOf(sums: SumyPrzychody, { sources }: Beside): DaneWierzycielDluznik[] {
  return sums.dluznikWierzycielArr.source.filter(({ typZrodla }) => sources?.includes(String(typZrodla || GOSPODARCZA)));
}

/** What was entered beside an income that is taken from a person, and belongs to none that he has left. */
export class LeftBehind {
  private readonly ofNoOther: readonly Beside[];

  constructor(
    private readonly dane: DaneKreatora,
    private readonly person: Osoba,
    income: DanePrzychody,
  ) {
    const others = dane.przychodyOsoby(person).source;
    const isFor = (beside: Beside) => (one: DanePrzychody) => beside.isFor(one, dane.Rok!);
    this.ofNoOther = ENTERED.filter((beside) => isFor(beside)(income) && !others.some(isFor(beside)));
  }

  /** What a question calls all that somebody has typed or ticked there. */
  get names(): string[] {
    const { dane, person, sums } = this;
    const isEntered = (beside: Beside) =>
      placesOf(dane, person, beside).some(({ name, record }) => record[name] && (record === dane || isAmount(record[name]))) ||
      claimsOf(sums, beside).length > 0;
    return [...new Set(this.ofNoOther.filter(isEntered).flatMap(({ called }) => called ?? []))];
  }

  /** Makes it what it is in a new return; what a question names may have to stay. */
  clear(withNamed = true): void {
    for (const beside of this.ofNoOther) if (withNamed || !beside.called) this.clearOne(beside);
  }

  /** It follows the income to the other person, and adds up with what he has entered. */
  moveTo(other: Osoba): void {
    const { dane, ofNoOther, person, sums } = this;
    const target = dane.sumyOsoby(other);
    const taken = ofNoOther.filter(({ isTaken }) => isTaken?.(sums, target));
    for (const beside of ofNoOther) {
      if (!taken.includes(beside) && !beside.isAsked?.(dane, person)) this.add(beside, target);
      this.clearOne(beside);
    }
  }

  private add(beside: Beside, target: SumyPrzychody): void {
    const { dane, person, sums } = this;
    const places = placesOf(dane, person, beside);
    // Advances add up once both persons say what they have paid.
    if (beside.advances && places.some(({ other, otherName }) => isAmount(other[otherName!])))
      for (const one of [sums, target]) new PaidAdvances(one, beside.advances).keep();
    for (const { fresh, name, other, otherName, record } of places) {
      const value = record[name];
      if (!otherName || value === fresh[name]) continue;
      if (isAmount(value) && !NO_AMOUNT.test(name)) other[otherName] = (Number(other[otherName]) || 0) + value;
      else if (!other[otherName] || other[otherName] === fresh[name]) other[otherName] = value;
    }
    for (const claim of claimsOf(sums, beside)) target.dluznikWierzycielArr.addItem(claim);
    beside.follow?.(dane, otherPerson(person));
  }

  private clearOne(beside: Beside): void {
    const { dane, person, sums } = this;
    if (beside.isAsked?.(dane, person)) return;
    for (const { fresh, name, record } of placesOf(dane, person, beside)) {
      if (name in fresh) record[name] = fresh[name];
      else delete record[name];
    }
    for (const claim of claimsOf(sums, beside)) sums.dluznikWierzycielArr.removeItem(claim);
    beside.follow?.(dane, person);
  }

  private get sums(): SumyPrzychody {
    return this.dane.sumyOsoby(this.person);
  }
}

const isAmount = (value: unknown) => typeof value === 'number' && value !== 0;
