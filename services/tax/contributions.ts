import type { DanePrzychody } from '#pit/DanePrzychody';
import { SumyPrzychody } from '#pit/SumyPrzychody';
import { grosze, share, total } from './amounts';
import type { Deductions } from './Deductions';
import type { Revenue } from './revenue';
import type { Person, Settlement } from './Settlement';

/** Where payers tell contributions: on revenue of the young apart, on exempt revenue apart. What the person paid is his own. */
const CONTRIBUTIONS = {
  social: {
    usual: 'skladkiSpol',
    young: 'skladkiSpolDo26Roku',
    exempt: 'skladkiSpolDo26RokuLimit',
    own: 'skladSpolKrajDzialGosp',
  },
  health: {
    usual: 'skladkiZdrow',
    young: 'skladkiZdrowDo26Roku',
    exempt: 'skladkiZdrowDo26RokuLimit',
    own: 'skladZdrowKrajDzialGosp',
  },
} as const;
export type Insurance = keyof typeof CONTRIBUTIONS;

export const SOCIAL = 'Składki na ubezpieczenia społeczne';
const INSURANCES = Object.keys(CONTRIBUTIONS) as Insurance[];

/** Gives each insured revenue of an income its part of the contributions: where it is exempt, they are not deductible. */
export function assignContributions(income: DanePrzychody, revenues: readonly Revenue[]): void {
  const insured = revenues.filter((revenue) => revenue.insured);
  for (const insurance of INSURANCES) {
    for (const age of ['usual', 'young'] as const) {
      const own = insured.filter((revenue) => (revenue.age === 'young') === (age === 'young'));
      spread(income, insurance, age, own.length ? own : insured);
    }
  }
}

/** Gives revenue that a payer left untaxed its part of the contributions on it. */
export function assignExemptContributions(income: DanePrzychody, revenues: readonly Revenue[]): void {
  for (const insurance of INSURANCES) spread(income, insurance, 'exempt', revenues);
}

function spread(
  income: DanePrzychody,
  insurance: Insurance,
  part: 'usual' | 'young' | 'exempt',
  revenues: readonly Revenue[],
): void {
  let left = grosze(income[CONTRIBUTIONS[insurance][part]]);
  let whole = total(revenues.map(({ revenue }) => revenue));
  for (const { contributions, revenue } of revenues) {
    const ofRevenue = share(left, revenue, whole);
    contributions[insurance] += ofRevenue;
    left -= ofRevenue;
    whole -= revenue;
  }
}

/** All contributions that a person bore, those on exempt revenue included. */
export function contributionsPaid(person: Person, insurance: Insurance): number {
  const { exempt, own, usual, young } = CONTRIBUTIONS[insurance];
  return withheld(person, usual, young, exempt) + grosze(person.sums[own]);
}

/** Whether the social contributions on exempt revenue are left out by themselves, and not in the way that the person has chosen. */
function losesContributions({ year }: Settlement, sums: SumyPrzychody): boolean {
  return sums.skladkaSpol85528Auto || year < '2022';
}

/** The contributions that are deducted. Those that the person paid do not depend on the revenue, so they stay whole. */
export function contributionsDeductible(
  settlement: Settlement,
  person: Person,
  revenues: readonly Revenue[],
  insurance: Insurance,
): number {
  const { sums } = person;
  const { own, usual, young } = CONTRIBUTIONS[insurance];
  // What payers exempted too much is no part of an entry: its contributions are deductible after all.
  const regained = total(revenues.map(({ income, contributions }) => (income ? 0 : contributions[insurance])));
  const whole = withheld(person, usual, young) + regained;
  const paid = grosze(sums[own]);
  if (insurance === 'health' || losesContributions(settlement, sums)) {
    const lost = revenues.map((entry) => share(entry.contributions[insurance], entry.exempted, entry.revenue + entry.exempted));
    return whole - total(lost) + paid;
  }
  const mode = Number(sums.skladkaSpol85528Typ);
  if (mode === SumyPrzychody.SKLADKA_SPOLECZNA_85528_Z_PIT) return whole + paid;
  const isInProportion = ({ source }: Revenue) =>
    source !== 'DzialGosp' &&
    (mode === SumyPrzychody.SKLADKA_SPOLECZNA_85528_PROPORCJONALNIE || !['EmerytKrajowe', 'InneZrodla'].includes(source));
  const counted = revenues.filter(isInProportion);
  const exempted = total(counted.map((revenue) => revenue.exempted));
  const taxed = total(counted.map(({ revenue }) => revenue));
  return (exempted ? share(whole, taxed, taxed + exempted) : whole) + paid;
}

/** Takes the social contributions off what is not taxed on the scale. What is left of them may lower an income that is. */
export function deductOwnSocial({ notes }: Settlement, { sums }: Person, deductions: Deductions): number {
  const paid = grosze(sums.skladSpolKrajDzialGosp);
  const taken = deductions.take(SOCIAL, paid);
  if (taken < paid) {
    notes.push(
      'Składki społeczne, których nie odliczyliśmy, zwykle odliczysz w PIT-37 lub PIT-36, jeśli też go składasz: dodaj je tam do składek z PIT-11.',
    );
  }
  return taken;
}

function withheld({ incomes }: Person, ...members: (keyof DanePrzychody)[]): number {
  return total(incomes.flatMap((income) => members.map((member) => grosze(income[member]))));
}
