import type { DaneKreatora } from './DaneKreatora';
import type { DanePrzychody } from './DanePrzychody';
import { tellsAdvances } from './incomeKinds';
import type { Osoba } from './OsobaRozliczenia';
import { businessReliefs, clearChildren, otherDeductions, type Relief, type ReliefName, reliefs } from './reliefs';
import { otherInformationMembers } from './return/otherInformation';
import { SumyDzialGosp } from './SumyDzialGosp';
import type { SumyPrzychody } from './SumyPrzychody';
import { ipBoxMembers } from './sums/ipBox';

/** Taxes that nobody has withheld; the spouse's begin with "malzonek_". */
export const FLAT_TAXES = [
  'kwota_pit36_zryczaltowany_nie_pobrany',
  'kwota_pit36_zryczaltowany_zagranica',
  'kwota_pit36_zagranica_30a_9',
  'kwota_pit36_zagranica_30a_10',
] as const;

/** What begins the names of a person's members in the return. */
type Prefix = '' | 'malzonek_';

const personOf = (prefix: Prefix): Osoba => (prefix ? 'malzonek' : 'podatnik');

function clearMonths(sums: SumyPrzychody, prefix: string): void {
  for (let month = 1; month <= 12; month++) Object.assign(sums, { [prefix + month]: 0 });
}

/** Whether a page asks the person for flat taxes: since 2022 those who have an income abroad need no box for them. */
function hasFlatTaxes(dane: DaneKreatora, person: Osoba): boolean {
  const isAbroad = dane.Rok! >= '2022' && dane.hasPrzychod('DZagranicznePIT36', person);
  return Boolean(dane.zryczaltowany_dochodowy_29_30_31) || isAbroad;
}

/** The sum of the advances stands on the page of flat taxes, on that of own advances and with the incomes that have no payer. */
function clearAdvancesPaid(dane: DaneKreatora, prefix: Prefix): void {
  const person = personOf(prefix);
  if (hasFlatTaxes(dane, person) || dane[`${prefix}samodzielne_zaliczki`]) return;
  if (dane.przychodyOsoby(person).source.some(tellsAdvances)) return;
  const sums = dane.sumyOsoby(person);
  sums.zap_zalSam = 0;
  delete sums.zap_zalSam_format_zero;
}

function clearFlatTaxes(dane: DaneKreatora): void {
  for (const prefix of ['', 'malzonek_'] as const) {
    if (hasFlatTaxes(dane, personOf(prefix))) continue;
    for (const name of FLAT_TAXES) dane[`${prefix}${name}`] = 0;
    clearMonths(dane.sumyOsoby(personOf(prefix)), 'pit36_kwota_zryczaltowany_dochodowy_');
    clearAdvancesPaid(dane, prefix);
  }
}

function clearOwnAdvances(dane: DaneKreatora, prefix: Prefix): void {
  clearMonths(dane.sumyOsoby(personOf(prefix)), 'samodzielne_zaliczki_mies');
  clearAdvancesPaid(dane, prefix);
}

/** The year without tax of a new business shows the page of these rights, too: nothing of them is to be left there. */
function clearIpBox(sums: SumyPrzychody): void {
  Object.assign(sums, ipBoxMembers());
  delete sums.odliczeniePITIPBR;
  delete sums.dzialGosp.dochNiepod5IPBox;
}

/** The steps of all other information go with this box. */
function clearOthers(dane: DaneKreatora): void {
  clearStatements(dane);
  dane.zerujInneUlgi();
  dane.rodzaj_innej_ulgi_od_dochodu = dane.rodzaj_innej_ulgi_od_podatku = undefined;
  clearIpBox(dane.sumyPodatnik);
  clearIpBox(dane.sumyMalzonek);
  clearFlatTaxes(dane);
  clearOwnAdvances(dane, '');
  clearOwnAdvances(dane, 'malzonek_');
}

/** What persons state on those steps. A PIT-28 has them on a page of its own. */
function clearStatements(dane: DaneKreatora): void {
  if (dane.czyPIT28()) return;
  const initial: Partial<DaneKreatora> = otherInformationMembers();
  for (const name of OTHERS) if (typeof dane[name] === 'boolean') Object.assign(dane, { [name]: initial[name] });
  for (const name of ATTACHED) dane[name] = 0;
  dane.pits = USUAL;
  for (const person of ['podatnik', 'malzonek'] as const) {
    dane[`${person}_zwrot_niewykorzystanego_odliczenia_26ea`] = false;
    const sums = dane.sumyOsoby(person);
    for (const name of STATEMENTS) sums.assignFields({}, [name]);
    sums.przychDzialGospZawiesz = sums.kosztDzialGospZawiesz = 0;
    sums.dzialGosp.assignFields(new SumyDzialGosp(), [
      'pitb_art25_1',
      'pitb_art25_2',
      'pitb_art25_3',
      'informacjaOkresZawieszeniaSpolki',
    ]);
  }
}

const ATTACHED = ['liczbaSprawozORealiz', 'liczbaSSER', 'liczbaCertyfRezyd'] as const;
const EXEMPT_OR_ATTACHED = /^(aktywnaPit(BR|IP|TP)|art45$|.*_zwrot_niewykorzystanego_odliczenia_26ea$)/;
/** Losses have a box of their own. */
const OTHERS = (Object.keys(otherInformationMembers()) as (keyof ReturnType<typeof otherInformationMembers>)[]).filter(
  (name) => !/straty/i.test(name),
);
const STATEMENTS = ['art_23q', 'art_14_ust_1j', 'art_14b_ust_2', 'art_24a_ust_5', 'sprawozdanie_APAP'] as const;
/** Whether the return is one of an enterprise in inheritance. */
const [INHERITED, USUAL] = [1, 2];

/** Whether the return holds anything that is asked among the other reliefs and information. */
export function hasOthers(dane: DaneKreatora): boolean {
  const members = [...OTHERS, ...Object.keys(dane).filter((name) => EXEMPT_OR_ATTACHED.test(name))];
  const ofPerson = [...otherDeductions.map(({ amount }) => amount), ...STATEMENTS, 'kwota_nowe_technologie'] as const;
  return (
    Number(dane.pits) === INHERITED ||
    members.some((name) => dane[name as keyof DaneKreatora]) ||
    [dane.sumyPodatnik, dane.sumyMalzonek].some(
      (sums) => ofPerson.some((name) => Number(sums[name])) || sums.dzialGosp.informacjaOkresZawieszeniaSpolki,
    )
  );
}

/** The menu of reliefs ticks this box where an employer has told of dues. Without his form it would ask for an amount. */
export function endUnionDues(dane: DaneKreatora, gone: readonly DanePrzychody[]): void {
  const tells = ({ skladkiCzlonkowskie }: DanePrzychody) => Number(skladkiCzlonkowskie) > 0;
  const isTyped = [dane.sumyPodatnik, dane.sumyMalzonek].some((sums) => sums.odliczenieSkladkiCzlonkowskie > 0);
  const left = [...dane.przychodyPodatnik.source, ...dane.przychodyMalzonek.source];
  if (!isTyped && gone.some(tells) && !left.some(tells)) dane.odliczenieSkladkiCzlonkowskie = undefined;
}

/** Boxes that are no relief of their own: groups of them, and the relief for four and more children. */
const GROUPS: Record<string, Pick<Relief, 'members' | 'clear'>> = {
  inne_ulgi: { clear: clearOthers },
  zryczaltowany_dochodowy_29_30_31: { clear: clearFlatTaxes },
  aktywnaPitIPPodatnik: { clear: ({ sumyPodatnik }) => clearIpBox(sumyPodatnik) },
  aktywnaPitIPMalzonek: { clear: ({ sumyMalzonek }) => clearIpBox(sumyMalzonek) },
  samodzielne_zaliczki: { clear: (dane) => clearOwnAdvances(dane, '') },
  malzonek_samodzielne_zaliczki: { clear: (dane) => clearOwnAdvances(dane, 'malzonek_') },
  ulga4PlusPodatnik: { clear: clearChildren },
  ulga4PlusMalzonek: { clear: clearChildren },
  odliczeniaDzialGospRazem: { members: businessReliefs },
  ulga_odliczenia_dochod: {
    members: [
      'nienaleznie_pobrane_swiadczenia',
      'ulga_ikze',
      'inne_od_dochodu',
      'nienaleznie_pobrane_swiadczeniaMalzonek',
      'ulga_ikzeMalzonek',
      'inne_od_dochoduMalzonek',
    ],
  },
  ulga_odliczenia_podatek: {
    members: [
      'inne_od_podatku',
      'pomoc_domowa',
      'wyszkolenie_uczniow',
      'inne_od_podatkuMalzonek',
      'pomoc_domowaMalzonek',
      'wyszkolenie_uczniowMalzonek',
    ],
  },
};

/** Clears the data of a relief in the return and in both persons' sums; an unknown name clears nothing. */
export function clearRelief(dane: DaneKreatora, name: string): void {
  const known = { ...GROUPS, ...reliefs };
  if (!Object.hasOwn(known, name)) return;
  const { clear, members = [] } = known[name as ReliefName];
  clear?.(dane);
  for (const member of members) delete (dane as any)[member];
  for (const person of [dane.sumyPodatnik, dane.sumyMalzonek]) person.zerujOdliczenia(name);
}
