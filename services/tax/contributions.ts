import type { DanePrzychody } from '#pit/DanePrzychody';
import { SumyPrzychody } from '#pit/SumyPrzychody';
import { grosze, share, total } from './amounts';
import type { Revenue } from './revenue';
import type { Person } from './Settlement';

/** Where payers tell the social contributions on taxed revenue: those on the revenue of the young apart. */
const OF_OTHERS = 'skladkiSpol';
const OF_YOUNG = 'skladkiSpolDo26Roku';
const ON_EXEMPT = 'skladkiSpolDo26RokuLimit';

/** Gives each insured revenue its part of the contributions: where it is exempt, they are not deductible. */
export function assignContributions({ incomes }: Person, revenues: readonly Revenue[]): void {
  for (const income of incomes) {
    const insured = revenues.filter((revenue) => revenue.income === income && revenue.insured);
    for (const member of [OF_OTHERS, OF_YOUNG] as const) {
      const own = insured.filter(({ age }) => (age === 'young') === (member === OF_YOUNG));
      spreadContributions(income[member], own.length ? own : insured);
    }
  }
}

/** Gives revenue that a payer left untaxed its part of the contributions on it. */
export function assignExemptContributions(income: DanePrzychody, revenues: readonly Revenue[]): void {
  spreadContributions(income[ON_EXEMPT], revenues);
}

function spreadContributions(amount: number, revenues: readonly Revenue[]): void {
  let [left, whole] = [grosze(amount), total(revenues.map(({ revenue }) => revenue))];
  for (const revenue of revenues) {
    const part = share(left, revenue.revenue, whole);
    revenue.contributions += part;
    left -= part;
    whole -= revenue.revenue;
  }
}

/** All contributions that a person bore, on exempt revenue too. */
export function contributionsPaid(person: Person): number {
  return withheld(person, OF_OTHERS, OF_YOUNG, ON_EXEMPT) + grosze(person.sums.skladSpolKrajDzialGosp);
}

/** The contributions that lower the income. Those that the person paid do not depend on the revenue, so they stay whole. */
export function contributionsDeductible(person: Person, revenues: readonly Revenue[]): number {
  const { sums } = person;
  // What payers exempted too much is no part of an entry: its contributions are deductible after all.
  const regained = total(revenues.map(({ income, contributions }) => (income ? 0 : contributions)));
  const whole = withheld(person, OF_OTHERS, OF_YOUNG) + regained;
  const own = grosze(sums.skladSpolKrajDzialGosp);
  if (sums.skladkaSpol85528Auto) {
    const lost = revenues.map(({ contributions, exempted, revenue }) => share(contributions, exempted, revenue + exempted));
    return whole - total(lost) + own;
  }
  const mode = Number(sums.skladkaSpol85528Typ);
  if (mode === SumyPrzychody.SKLADKA_SPOLECZNA_85528_Z_PIT) return whole + own;
  const isInProportion = ({ source }: Revenue) =>
    source !== 'DzialGosp' &&
    (mode === SumyPrzychody.SKLADKA_SPOLECZNA_85528_PROPORCJONALNIE || !['EmerytKrajowe', 'InneZrodla'].includes(source));
  const counted = revenues.filter(isInProportion);
  const exempted = total(counted.map((revenue) => revenue.exempted));
  const taxed = total(counted.map(({ revenue }) => revenue));
  return (exempted ? share(whole, taxed, taxed + exempted) : whole) + own;
}

function withheld({ incomes }: Person, ...members: (typeof OF_OTHERS | typeof OF_YOUNG | typeof ON_EXEMPT)[]): number {
  return total(incomes.flatMap((income) => members.map((member) => grosze(income[member]))));
}
