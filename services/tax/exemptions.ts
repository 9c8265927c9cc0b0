import type { DaneKreatora } from '#pit/DaneKreatora';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { Stale } from '#pit/Stale';
import { grosze, money, share, total } from './amounts';
import { setAmounts } from './results';
import type { ExemptMember, Revenue, Source } from './revenue';
import type { Person, Settlement } from './Settlement';

/** The reliefs that exempt revenue up to one common limit a year. */
type Relief = 'young' | 'senior' | 'family' | 'return';

/** Where payers tell what they left untaxed, and the source that it belongs to. */
const LEFT_BY_PAYERS: readonly [member: keyof DanePrzychody, into: ExemptMember, source: Source][] = [
  ['przychStosPracyDo26RokuLimit', 'przychStosPracyDo26RokuLimit', 'StosunekPracy'],
  ['przychUmZlecDo26RokuLimit', 'przychUmZlecDo26RokuLimit', 'DzialOsobista'],
  ['przychPraktykiDo26RokuLimit', 'przychPraktykiDo26RokuLimit', 'InneZrodla'],
  ['przychMacierzDo26RokuLimit', 'przychMacierzLimit', 'InneZrodla'],
  ['przychStosPracyPolskiLadLimit', 'przychStosPracyDo26RokuLimit', 'StosunekPracy'],
  ['przychUmZlecPolskiLadLimit', 'przychUmZlecDo26RokuLimit', 'DzialOsobista'],
  ['przychMacierzPolskiLadLimit', 'przychMacierzLimit', 'InneZrodla'],
  ['przychMacierzPolskiLadUst152Limit', 'przychMacierzLimit', 'InneZrodla'],
  ['przychMacierzPolskiLadUst153Limit', 'przychMacierzLimit', 'InneZrodla'],
  ['przychMacierzPolskiLadUst154Limit', 'przychMacierzLimit', 'InneZrodla'],
];

/** Exempt business revenue at the linear rate and under the lump sum. */
const BUSINESS = {
  return: 'przychPolskiLadPowrotUst152Limit',
  family: 'przychPolskiLad4PlusUst153Limit',
  senior: 'przychPolskiLadEmerytUst154Limit',
} as const;

interface Exemption {
  /** All exempt revenue. */
  exempt: number;
  /** What remains deductible of social contributions: not those on revenue that was exempted here. */
  contributions(amount: number): number;
}

/** Takes a person's exempt revenue out: what payers left untaxed, then what the chosen reliefs cover. */
export function exemptRevenue(settlement: Settlement, person: Person, revenues: Revenue[]): Exemption {
  const { dane } = settlement;
  const { sums, incomes } = person;
  const exempt: Record<ExemptMember, number> = {
    przychStosPracyDo26RokuLimit: 0,
    przychUmZlecDo26RokuLimit: 0,
    przychPraktykiDo26RokuLimit: 0,
    przychMacierzLimit: 0,
    przychDzialGospLimit: 0,
  };
  let left = limitOf(settlement);
  let overLimit = 0;
  let isYoung = revenues.some(({ age }) => age === 'young');
  for (const income of incomes) {
    for (const [member, into, source] of LEFT_BY_PAYERS) {
      const amount = grosze(income[member]);
      if (!amount) continue;
      isYoung ||= member.endsWith('Do26RokuLimit');
      // Foreign income may stay outside the common limit.
      const free = income.sumuj85528Zagraniczne ? Math.min(amount, left) : amount;
      if (income.sumuj85528Zagraniczne) left -= free;
      exempt[into] += free;
      if (free === amount) continue;
      overLimit += amount - free;
      revenues.push({ source, revenue: amount - free, cost: 0, advance: 0 });
    }
  }
  if (overLimit) {
    settlement.notes.push(
      `Płatnicy zwolnili z podatku o ${money(overLimit)} więcej, niż pozwala wspólny limit ${money(limitOf(settlement))}` +
        `${person.whose}. Doliczyliśmy tę kwotę do przychodów opodatkowanych, bez kosztów uzyskania.`,
    );
  }

  const before = revenues.map(({ revenue }) => revenue);
  const entered = dane.oblicz85528Recznie ? grosze(sums.przychDzialGospLimit) : Number.POSITIVE_INFINITY;
  for (const relief of reliefsOf(settlement, person)) {
    for (const revenue of revenues) {
      if (!covers(relief, revenue, sums.ulgaEmerytPelna)) continue;
      const most = revenue.exempt === 'przychDzialGospLimit' ? Math.min(left, entered - exempt.przychDzialGospLimit) : left;
      const free = Math.min(revenue.revenue, most);
      if (free <= 0) continue;
      // The lump-sum costs of employment are cut to the revenue that is left; all others go with their revenue.
      const isJob = revenue.source === 'StosunekPracy' && !revenue.half;
      if (!isJob) revenue.cost = share(revenue.cost, revenue.revenue - free, revenue.revenue);
      revenue.revenue -= free;
      left -= free;
      exempt[revenue.exempt!] += free;
    }
  }

  const newlyExempt = total(before) - total(revenues.map(({ revenue }) => revenue));
  Object.assign(sums, {
    ulgaDo26Roku: isYoung,
    ulgaEmerytPelnaAuto: sums.ulgaEmeryt && revenues.some(({ exempt, age, source }) => exempt && !age && source !== 'DzialGosp'),
    pokazTypSkladek: newlyExempt > 0,
  });
  setAmounts(sums, { ...exempt, limitDo26RokuDoWykorzystania: isYoung ? left : 0 });

  const mode = sums.skladkaSpol85528Auto ? 'auto' : Number(sums.skladkaSpol85528Typ);
  const counts = revenues.map(({ exempt, source }) => {
    if (mode === 'auto') return Boolean(exempt);
    return mode === 0 || (source !== 'EmerytKrajowe' && source !== 'InneZrodla');
  });
  const whole = total(before.filter((_, index) => counts[index]));
  return {
    exempt: total(Object.values(exempt)),
    contributions: (amount) => (mode === 1 || !newlyExempt ? amount : share(amount, whole - newlyExempt, whole)),
  };
}

/** The part of the business revenue of a lump-sum or linear return that the chosen reliefs exempt. */
export function exemptBusiness(settlement: Settlement, person: Person, revenue: number): number {
  const { sums } = person;
  let left = Math.min(limitOf(settlement), revenue);
  const reliefs = reliefsOf(settlement, person);
  for (const [relief, member] of Object.entries(BUSINESS) as [keyof typeof BUSINESS, (typeof BUSINESS)['return']][]) {
    const entered = settlement.dane.oblicz85528Recznie ? grosze(sums[member]) : left;
    const free = reliefs.includes(relief) ? Math.min(entered, left) : 0;
    setAmounts(sums, { [member]: free });
    left -= free;
  }
  const exempt = Math.min(limitOf(settlement), revenue) - left;
  if (exempt) {
    settlement.explain(
      'Zwolnienie',
      `${money(exempt)} przychodu jest wolne od podatku. Limit ${money(limitOf(settlement))} jest wspólny dla wszystkich Twoich zeznań za ten rok.`,
    );
  }
  return exempt;
}

/** Notes which reliefs the income forms name: those are chosen as long as the forms stay. */
export function readReliefs(dane: DaneKreatora, { sums, incomes, who }: Person): void {
  const named = {
    ulga4Plus: incomes.some(({ ulga4Plus }) => ulga4Plus),
    ulgaNaPowrot: incomes.some(({ ulgaNaPowrot }) => ulgaNaPowrot),
    ulgaEmeryt: incomes.some(({ ulgaEmeryt }) => ulgaEmeryt),
  };
  for (const relief of ['ulga4Plus', 'ulgaNaPowrot', 'ulgaEmeryt'] as const) {
    sums[relief] = named[relief] || (sums[relief] && !sums[`${relief}Auto`]);
    sums[`${relief}Auto`] = named[relief];
  }
  sums.ulgaEmerytAutoZagraniczne = incomes.some(({ typ, ulgaEmeryt }) => ulgaEmeryt && typ === 'DZagranicznePIT36');
  sums.ulga4PlusMa4DzieciAuto = who === 'podatnik' ? dane.ulga4PlusLiczbaDzieciPodatnik() : dane.ulga4PlusLiczbaDzieciMalzonek();
}

function limitOf({ year }: Settlement): number {
  return grosze(Stale.limitZwolnieniaDo26rz(year));
}

function reliefsOf({ dane }: Settlement, { sums }: Person): Relief[] {
  if (dane.zerujUlgi) return [];
  const chosen: Record<Relief, unknown> = {
    young: dane.ulgaDo26Roku,
    senior: sums.ulgaEmeryt,
    family: sums.ulga4Plus,
    return: sums.ulgaNaPowrot,
  };
  return (Object.keys(chosen) as Relief[]).filter((relief) => chosen[relief]);
}

function covers(relief: Relief, { exempt, age }: Revenue, inFull: boolean): boolean {
  if (!exempt) return false;
  if (relief === 'young') return age === 'young';
  if (relief === 'senior') return age === 'senior' || exempt === 'przychDzialGospLimit' || (inFull && !age);
  return exempt !== 'przychPraktykiDo26RokuLimit';
}
