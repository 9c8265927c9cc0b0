import type { DaneKreatora } from '#pit/DaneKreatora';
import type { DaneUlgi } from '#pit/DaneUlgi';
import type { Taxation } from '#pit/incomeKinds';
import { nameOf, type ReliefName, reliefs } from '#pit/reliefs';
import { Stale } from '#pit/Stale';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { Config } from '#settings/Config';
import { isIn } from '#settings/taxYears';
import { grosze, money, positive, share, total } from './amounts';
import type { Deductions } from './Deductions';
import { deductResearch } from './research';
import { setAmounts } from './results';
import type { Person, Settlement } from './Settlement';

interface Relief {
  name: string;
  /** Its box, which tells the tax years that have it. */
  box?: ReliefName;
  /** Where the law grants it. */
  on: readonly Taxation[];
  /** The deductible part of what was entered, in złote. */
  amount(person: Person, dane: DaneKreatora): number;
  /** The most that is granted, in złote. */
  limit?(person: Person, dane: DaneKreatora): number;
  /** Deducted from business income alone, and from no more of it than these per cent. */
  ofBusiness?: number;
  /** The member that tells what was granted. */
  into?: keyof SumyPrzychody;
}

/** What was entered for a relief that is ticked: the return and the sums call both by one name. */
function expenses(name: ReliefName, { sums }: Person, dane: DaneKreatora): number {
  return dane[name] ? Number(sums[name as keyof SumyPrzychody] ?? 0) : 0;
}

/** The deductible part of an amount that the relief's row describes. */
const partOf =
  (name: ReliefName) =>
  (person: Person, dane: DaneKreatora): number =>
    (expenses(name, person, dane) * reliefs[name].deduction!.share) / 100;

const ANY: readonly Taxation[] = ['scale', 'linear', 'lumpSum'];
const ON_INCOME: readonly Taxation[] = ['scale', 'linear'];
const PERSONAL: readonly Taxation[] = ['scale', 'lumpSum'];
/** A payment terminal of a small taxpayer gives twice its price. */
const SMALL_TAXPAYER = 3;

/** Deductions in the order in which they use the income: first what no later year can make up for. */
const RELIEFS: readonly Relief[] = [
  {
    name: 'Zwrot nienależnie pobranych świadczeń',
    on: PERSONAL,
    amount: ({ sums, incomes }) =>
      total([sums, ...incomes].map((record) => Number(record.kwota_niezaleznie_pobrane_swiadczenia ?? 0))),
    into: 'kwota_niezaleznie_pobrane_swiadczenia__dekl',
  },
  {
    name: 'Wydatki rehabilitacyjne',
    on: PERSONAL,
    amount: (person, dane) => rehabilitation(person, dane, false),
    limit: (person, dane) => rehabilitation(person, dane, true),
    into: 'wydatkiRehabilitacyjne',
  },
  {
    name: nameOf('odliczenieSkladkiCzlonkowskie'),
    box: 'odliczenieSkladkiCzlonkowskie',
    on: ANY,
    amount: ({ sums }, dane) =>
      sums.odliczenieSkladkiCzlonkowskiePIT11 + (dane.odliczenieSkladkiCzlonkowskie ? sums.odliczenieSkladkiCzlonkowskie : 0),
    limit: (_, { Rok }) => Stale.odliczenieSkladkiCzlonkowskie(Rok!),
  },
  {
    name: 'Wydatki na internet',
    on: PERSONAL,
    amount: ({ who }, dane) => {
      const prefix = who === 'podatnik' ? '' : 'malzonek_';
      // Whoever used the relief earlier than last year has used it up.
      return dane[`${who}_internet_rok_2`] ? 0 : dane[`${prefix}kwota_ulga_internetowa_suma`];
    },
    limit: () => Stale.limitUlgaInternet,
    into: 'wydatkiInternet',
  },
  {
    name: 'Wpłaty na IKZE',
    on: ANY,
    amount: ({ sums }) => sums.ikze,
    limit: ({ sums }, { Rok }) => Stale.limitIKZE(Rok!, sums.czyDzialalnoscIKZE),
    into: 'ikze__dekl',
  },
  {
    name: 'Wydatki na nowe technologie',
    on: ['scale'],
    // Only a PIT-36 has it, and only until 2018.
    amount: ({ sums }, dane) => (dane.Rok! <= '2018' && dane.czyPIT36() ? sums.kwota_nowe_technologie : 0),
    ofBusiness: 100,
    into: 'kwota_nowe_technologie__dekl',
  },
  {
    name: 'Inne odliczenia',
    on: ANY,
    amount: ({ sums }) => sums.kwota_innej_ulgi_od_dochodu,
    into: 'kwota_innej_ulgi_od_dochodu__dekl',
  },
  { name: 'Ulga e-Toll', on: ['lumpSum'], amount: ({ sums }) => sums.pit28EToll, into: 'pit28EToll__dekl' },
  {
    name: nameOf('odliczenieZabytki'),
    box: 'odliczenieZabytki',
    on: ANY,
    amount: (person, dane) => expenses('odliczenieZabytki', person, dane) / 2,
  },
  {
    name: 'Zakup zabytku',
    box: 'odliczenieZabytki',
    on: ANY,
    // Whoever bought one in a later year has no relief for it.
    amount: ({ sums }, { odliczenieZabytki, Rok }) =>
      odliczenieZabytki && Rok === '2022' ? (sums.odliczenieZabytkiZakup ?? 0) : 0,
    limit: () => Stale.limitZakupZabytku,
  },
  {
    name: nameOf('odliczenieNabycieTerminala'),
    box: 'odliczenieNabycieTerminala',
    on: ANY,
    amount: (person, dane) => {
      const isSmall = person.sums.odliczenieNabycieTerminalaLimitType === SMALL_TAXPAYER;
      return expenses('odliczenieNabycieTerminala', person, dane) * (isSmall ? 2 : 1);
    },
    limit: ({ sums }) => Stale.limitUlgaTerminal(sums.odliczenieNabycieTerminalaLimitType) ?? 0,
    ofBusiness: 100,
  },
  {
    name: nameOf('odliczenieKosztNowyProdukt'),
    box: 'odliczenieKosztNowyProdukt',
    on: ON_INCOME,
    amount: partOf('odliczenieKosztNowyProdukt'),
    ofBusiness: reliefs.odliczenieKosztNowyProdukt.deduction!.ofIncome,
  },
  {
    name: nameOf('odliczenieZwiekPrzychSprzed'),
    box: 'odliczenieZwiekPrzychSprzed',
    on: ON_INCOME,
    amount: partOf('odliczenieZwiekPrzychSprzed'),
    limit: () => reliefs.odliczenieZwiekPrzychSprzed.deduction!.limit!,
    ofBusiness: 100,
  },
  {
    name: nameOf('odliczenieDzialSportKult'),
    box: 'odliczenieDzialSportKult',
    on: ON_INCOME,
    amount: partOf('odliczenieDzialSportKult'),
    ofBusiness: 100,
  },
  {
    name: nameOf('odliczenieRobotyzacja'),
    box: 'odliczenieRobotyzacja',
    on: ON_INCOME,
    amount: partOf('odliczenieRobotyzacja'),
    ofBusiness: 100,
  },
  {
    name: nameOf('odliczenieNabycieAkcji'),
    box: 'odliczenieNabycieAkcji',
    on: ON_INCOME,
    amount: partOf('odliczenieNabycieAkcji'),
    limit: () => reliefs.odliczenieNabycieAkcji.deduction!.limit!,
  },
  {
    name: nameOf('cele_termomodernizacyjne'),
    box: 'cele_termomodernizacyjne',
    on: ANY,
    amount: ({ sums }) => sums.ulga_termo,
    limit: () => Stale.limitUlgaTermo,
    into: 'ulga_termo__dekl',
  },
];

/** Deducts a person's donations and reliefs; those of a business reach as far as its income. */
export function deductReliefs(
  settlement: Settlement,
  person: Person,
  taxation: Taxation,
  deductions: Deductions,
  business: number,
): void {
  const { dane, year } = settlement;
  const { sums, whose } = person;
  sums.odliczenieSkladkiCzlonkowskiePIT11 = total(person.incomes.map(({ skladkiCzlonkowskie }) => skladkiCzlonkowskie || 0));
  if (dane.zerujUlgi) return;
  const before = deductions.sum;
  deductDonations(settlement, person, taxation, deductions);
  for (const { name, box, on, amount, limit, ofBusiness, into } of RELIEFS) {
    if (box && !isIn(reliefs[box], year)) continue;
    const entered = grosze(amount(person, dane));
    if (!entered) continue;
    if (!on.includes(taxation)) {
      settlement.noteNotHere(name + whose);
      continue;
    }
    const most = limit ? grosze(limit(person, dane)) : Number.POSITIVE_INFINITY;
    const granted = ofBusiness
      ? deductions.takeOfBusiness(name, entered, Math.min(most, share(business, ofBusiness, 100)))
      : deductions.take(name, entered, most);
    if (into) setAmounts(sums, { [into]: granted });
  }
  setAmounts(sums, { odliczeniaOdDochoduPITO: deductions.sum - before });
  deductResearch(settlement, person, taxation, deductions);
}

/** Purposes of donations: within 6% of the income, and without limit. */
const LIMITED = [1, 3, 4, 5, 8];
const PANDEMIC = [6, 7];
/** The linear rate knows no others, and none before 2019. */
const LINEAR = [2, 5, 6, 7];

function deductDonations(
  { dane, year, notes }: Settlement,
  { who, sums, whose }: Person,
  taxation: Taxation,
  deductions: Deductions,
): void {
  const given = (belongs: (purpose: number) => boolean) => {
    const donations = dane.darowiznyArr.source.filter(({ cel }) => belongs(Number(cel)));
    return total(donations.map((donation) => grosze(who === 'podatnik' ? donation.kwotaPodatnik : donation.kwotaMalzonek)));
  };
  // The state of epidemic, to which these donations were tied, ended in May 2022.
  const isOver = (purpose: number) => year > '2022' && PANDEMIC.includes(purpose);
  const counts = (purpose: number) => !isOver(purpose) && (taxation !== 'linear' || (year >= '2019' && LINEAR.includes(purpose)));
  const refused = given((purpose) => !counts(purpose));
  if (refused) notes.push(`Darowizny${whose}: ${money(refused)} nie można odliczyć w tym zeznaniu.`);
  setAmounts(sums, {
    darowiznyNieLimitowane: deductions.take(
      'Darowizny',
      given((purpose) => counts(purpose) && !LIMITED.includes(purpose)),
    ),
    darowiznyLimitowane: deductions.take(
      'Darowizny do 6% dochodu',
      given((purpose) => counts(purpose) && LIMITED.includes(purpose)),
      share(deductions.whole, 6, 100),
    ),
  });
}

/** Expenses for disabled persons as entered, or as far as their limits allow. */
function rehabilitation({ who }: Person, dane: DaneKreatora, limited: boolean): number {
  const list = who === 'podatnik' ? dane.ulgiRehabPodatnik : dane.ulgiRehabMalzonek;
  const most = Stale.limitNiepelnosprawniDochod(dane.Rok!);
  const entitled = list.source.filter(
    ({ kto_to_jest, dochod_na_utrzymaniu }) => kto_to_jest === 'podatnik' || (kto_to_jest && dochod_na_utrzymaniu <= most),
  );
  const upTo = (amount: number, limit: number) => (limited ? Math.min(amount, limit) : amount);
  const expenses = entitled.flatMap((person) => [
    ...Config.MONTHS_KEYS.map((month) => positive(Number(person[`leki_${month}` as keyof DaneUlgi]) - Stale.limitLekow)),
    upTo(person.przewodnicy, Stale.limitPrzewodnicy),
    upTo(person.pies_przewodnik, Stale.limitPiesPrzewodnik),
    upTo(person.samochod, Stale.limitNiepelnosprawnySamochod),
    upTo(person.pieluchy, Stale.limitNiepelnosprawnyPieluchy),
    person.opiekun,
    person.inne_wydatki,
  ]);
  return total(expenses);
}
