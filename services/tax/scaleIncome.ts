import type { DanePrzychody } from '#pit/DanePrzychody';
import { lawOf } from '#pit/law';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import type { incomeBySourceMembers } from '#pit/sums/incomeBySource';
import { grosze, positive, total } from './amounts';
import { advancesPaid } from './balance';
import { contributionsDeductible, contributionsPaid, type Insurance } from './contributions';
import { limitCreatorsCosts, setJobCosts } from './costs';
import { exemptRevenue } from './exemptions';
import { type ForeignIncome, settleForeign } from './foreign';
import { setAmounts } from './results';
import { type ExemptMember, type Revenue, readRevenue, SOURCES, type Source } from './revenue';
import type { Person, Settlement } from './Settlement';
import type { Lines } from './Sheet';
import { settleSources } from './sources';

/** Sources that can end in a loss, which lowers their income in later years. */
const WITH_LOSSES: readonly Source[] = ['DzialGosp', 'SpecjalnaRolna', 'Najem'];

const EXEMPT: Record<ExemptMember, string> = {
  przychStosPracyDo26RokuLimit: 'Praca',
  przychUmZlecDo26RokuLimit: 'Umowy zlecenia',
  przychPraktykiDo26RokuLimit: 'Praktyki i staże',
  przychMacierzLimit: 'Zasiłek macierzyński',
  przychDzialGospLimit: 'Działalność gospodarcza',
};

type SumMember = keyof ReturnType<typeof incomeBySourceMembers>;
type Told = 'revenue' | 'cost' | 'income' | 'loss' | 'advance';

/** The sums that tell what a source brought. Some have no costs, and therefore no income and no loss, or no advances. */
const MEMBERS: Record<
  Exclude<Source, 'DzialGosp' | 'SpecjalnaRolna'>,
  { revenue: SumMember } & Partial<Record<Told, SumMember>>
> = {
  StosunekPracy: {
    revenue: 'przychStosunekPracy',
    cost: 'kosztStosunekPracy',
    income: 'dochStosunekPracy',
    loss: 'stratStosunekPracy',
    advance: 'zalStosunekPracy',
  },
  EmerytKrajowe: {
    revenue: 'przychEmerytKrajowe',
    advance: 'zalEmerytKrajowe',
  },
  DzialOsobista: {
    revenue: 'przychDzialOsobista',
    cost: 'kosztDzialOsobista',
    income: 'dochDzialOsobista',
    loss: 'stratDzialOsobista',
    advance: 'zalDzialOsobista',
  },
  PrawaAutor: {
    revenue: 'przychPrawaAutor',
    cost: 'kosztPrawaAutor',
    income: 'dochPrawaAutor',
    loss: 'stratPrawaAutor',
    advance: 'zalPrawaAutor',
  },
  InneZrodla: {
    revenue: 'przychInneZrodla',
    cost: 'kosztInneZrodla',
    income: 'dochInneZrodla',
    loss: 'stratInneZrodla',
    advance: 'zalInneZrodla',
  },
  Najem: {
    revenue: 'przychNajem',
    cost: 'kosztNajem',
    income: 'dochNajem',
    loss: 'stratNajem',
    advance: 'zalNajem',
  },
  Nierej: {
    revenue: 'przychNierej',
    cost: 'kosztNierej',
    income: 'dochNierej',
    loss: 'stratNierej',
  },
  Zbycie: {
    revenue: 'przychZbycie',
    cost: 'kosztZbycie',
    income: 'dochZbycie',
    loss: 'stratZbycie',
  },
  PrzetwProdukty: {
    revenue: 'przychPrzetwProdukty',
    cost: 'kosztPrzetwProdukty',
    income: 'dochPrzetwProdukty',
    loss: 'stratPrzetwProdukty',
  },
};

/** What a person earned on the scale, and what was paid for it. */
export interface ScaleIncome {
  person: Person;
  /** The incomes of all sources; a loss lowers none. */
  income: number;
  /** What the person's deductions leave of it. */
  left: number;
  /** What each source brought; a loss is below 0. */
  results: Record<Source, number>;
  /** The income that an earlier loss may lower: that of its own source. */
  bearsLoss: number;
  exempt: number;
  /** Social contributions, which lower the income, and until 2021 health contributions, which lower the tax. */
  contributions: Record<Insurance, number>;
  advances: Lines;
  foreign: ForeignIncome;
}

/** Settles a person's revenue by source and writes it into the sums. */
export function settleIncome(settlement: Settlement, person: Person): ScaleIncome {
  const { sums, incomes } = person;
  if (!person.revenues) {
    person.revenues = readRevenue(person, settlement.year);
    setJobCosts(settlement, person, person.revenues);
  }
  const revenues = person.revenues.map((revenue) => ({ ...revenue }));
  const exempt = exemptRevenue(settlement, person, revenues);
  limitCreatorsCosts(settlement, person, revenues, exempt.przychStosPracyDo26RokuLimit);

  const results = Object.fromEntries(
    SOURCES.map((source) => [source, writeSource(sums, source, revenues)]),
  ) as ScaleIncome['results'];
  const paid = advancesPaid(settlement, person);
  settleSources(settlement, person, { revenues, results, paid });
  const income = total(Object.values(results).map(positive));
  const advances = total([...revenues.map(({ advance }) => advance), ...Object.values(paid)]);
  settlement.sheet.list(
    `Przychody wolne od podatku${person.whose}`,
    (Object.keys(EXEMPT) as ExemptMember[]).map((member) => [EXEMPT[member], exempt[member]]),
  );
  const deductsHealth = lawOf(settlement.year).healthLowers === 'tax';
  const health = contributionsDeductible(settlement, person, revenues, 'health');
  const entered = (member: keyof DanePrzychody) => total(incomes.map((entry) => grosze(entry[member])));
  setAmounts(sums, {
    przych: total(revenues.map(({ revenue }) => revenue)),
    koszt: total(revenues.map(({ cost }) => cost)),
    doch: income,
    zal: advances,
    zap_zal: total(Object.values(paid)),
    skladkiZdrow: deductsHealth ? health : contributionsPaid(person, 'health'),
    skladkiSpolZagr: entered('skladkiSpolZagr') + grosze(sums.skladSpolZagrDzialGosp),
    skladkiZdrowZagr: entered('skladkiZdrowZagr') + grosze(sums.skladZdrowZagrDzialGosp),
  });
  return {
    person,
    income,
    left: income,
    results,
    // Where there are several that can end in a loss, it may be that of any.
    bearsLoss: positive(Math.max(...WITH_LOSSES.map((source) => results[source]))),
    exempt: total(Object.values(exempt)),
    contributions: {
      social: contributionsDeductible(settlement, person, revenues, 'social'),
      health: deductsHealth ? health : 0,
    },
    advances: [[`Zaliczki${person.whose}`, advances]],
    foreign: settleForeign(settlement, person, revenues),
  };
}

/** Writes what a source brought, and gives it: a loss is below 0. */
export function writeSource(sums: SumyPrzychody, source: Source, revenues: readonly Revenue[]): number {
  const ofSource = revenues.filter((revenue) => revenue.source === source);
  const revenue = total(ofSource.map((entry) => entry.revenue));
  const cost = total(ofSource.map((entry) => entry.cost));
  if (source === 'DzialGosp') {
    setAmounts(sums.dzialGosp, { przychDzialGosp: revenue, kosztDzialGosp: cost, dochDzialGosp: revenue - cost });
  } else if (source === 'SpecjalnaRolna') {
    setAmounts(sums.dzialGosp, { przychSpecjalnaRolna: revenue, kosztSpecjalnaRolna: cost });
  } else {
    const ofCreator = total(ofSource.map((entry) => (entry.half ? entry.cost : 0)));
    const amounts: Record<Told, number> = {
      revenue,
      // Employment tells its lump-sum costs apart.
      cost: source === 'StosunekPracy' ? cost - ofCreator : cost,
      income: positive(revenue - cost),
      loss: positive(cost - revenue),
      advance: total(ofSource.map((entry) => entry.advance)),
    };
    const members = Object.entries(MEMBERS[source]) as [Told, SumMember][];
    for (const [told, member] of members) sums[member] = amounts[told] / 100;
    if (source === 'StosunekPracy') setAmounts(sums, { kosztStosPracyArt22__dekl: ofCreator });
    if (source === 'PrawaAutor') setAmounts(sums, { kosztPrawaAutorArt22__dekl: ofCreator });
  }
  return revenue - cost;
}
