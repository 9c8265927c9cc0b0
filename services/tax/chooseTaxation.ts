import { DanePrzychody } from '#pit/DanePrzychody';
import { isEmptyIncome } from '#pit/emptyIncome';
import { incomeKind, isCounted, type Taxation, taxationOf } from '#pit/incomeKinds';
import { isOnOtherTaxes, leavesAlone } from '#pit/manners';
import { Refusal } from './Refusal';
import type { Settlement } from './Settlement';

/** The first taxation that has incomes makes the return. The wizard refuses incomes of two; an empty one is none. */
const ORDER: readonly Taxation[] = ['lumpSum', 'linear', 'capital', 'realEstate', 'scale'];

const FORMS: Record<Taxation, string> = {
  lumpSum: 'PIT-28',
  linear: 'PIT-36L',
  capital: 'PIT-38',
  realEstate: 'PIT-39',
  scale: 'PIT-37 lub PIT-36',
};

/** Decides how the return is taxed, leaves each person the incomes that belong there and counts them by kind. */
export function chooseTaxation(settlement: Settlement): Taxation {
  const { dane, notes, persons, year } = settlement;
  if (dane.rozliczenieZMalzonkiem() && persons.some(({ incomes }) => incomes.some((income) => leavesAlone(income, year)))) {
    throw new Refusal(
      'Nie możecie rozliczyć się wspólnie, bo jedno z Was ma działalność z podatkiem liniowym albo ryczałtem (art. 6 ust. 8 ustawy). ' +
        'Wybierz rozliczenie indywidualne.',
    );
  }
  const taxation = findTaxation(settlement);
  for (const person of persons) {
    const takesPart = taxation === 'scale' || person.who === 'podatnik';
    const belongs = (income: DanePrzychody) => !isIncome(income) || (takesPart && taxationOf(income, year) === taxation);
    for (const income of person.incomes) {
      if (belongs(income)) continue;
      const title = income.getTitle() || income.typ;
      const other = taxationOf(income, year);
      if (!isEmptyIncome(income)) {
        notes.push(`Przychodu „${title}” tu nie ma: rozlicz go w osobnym zeznaniu${other ? ` ${FORMS[other]}` : ''}.`);
      } else {
        const mayBeDividends = taxation !== 'capital' && incomeKind(income.typ)?.form === 'PIT38';
        const dividends = mayBeDividends ? ' Jeśli masz dywidendy z zagranicy, możesz je rozliczyć w osobnym PIT-38.' : '';
        notes.push(`Pozycja „${title}” jest bez kwot, więc nie zmienia tego zeznania.${dividends}`);
      }
    }
    person.incomes = person.incomes.filter(belongs);
    countKinds(person.sums, person.incomes);
  }
  Object.assign(dane, {
    aktywnaPit28: taxation === 'lumpSum',
    podatekLiniowyDzialGosp: taxation === 'linear',
    aktywnaPit38Podatnik: taxation === 'capital',
    aktywnaPit38Malzonek: false,
    aktywnaPit39Podatnik: taxation === 'realEstate',
    aktywnaPit39Malzonek: false,
    innePrzychodyZPIT8C: persons.some(({ incomes }) =>
      incomes.some((income) => income.typ === 'DPit8C' && income.przychInneZrodla),
    ),
  });
  return taxation;
}

function findTaxation({ dane, persons, year }: Settlement): Taxation {
  const find = (incomes: readonly DanePrzychody[]) => {
    const found = new Set(incomes.map((income) => taxationOf(income, year)));
    // Only the scale takes two persons.
    return joint && found.has('scale') ? 'scale' : ORDER.find((known) => found.has(known));
  };
  const joint = dane.rozliczenieZMalzonkiem();
  // In a joint return a business on other taxes is one without revenue and costs.
  const all = persons.flatMap(({ incomes }) => incomes).filter((income) => !joint || !isOnOtherTaxes(income, year));
  const filled = all.filter((income) => !isEmptyIncome(income));
  const forced = { PIT38: 'capital', PIT39: 'realEstate' } as const;
  return find(filled) ?? (joint ? undefined : find(all)) ?? forced[dane.jakiPitWystawic as keyof typeof forced] ?? 'scale';
}

/** Some entries only open a page of the wizard. */
function isIncome({ typ }: DanePrzychody): boolean {
  return typ !== DanePrzychody.DUbezpieczenieSpolZdr && !incomeKind(typ)?.traits.includes('noIncome');
}

/** The application asks the sums for the kinds of income that there are; those at the linear rate have no names of their own. */
function countKinds(sums: any, incomes: readonly DanePrzychody[]): void {
  for (const { typ } of incomes) {
    const kind = typ.replace('Liniowy', '');
    if (isCounted(kind)) sums[kind] = (sums[kind] || 0) + 1;
  }
  // A PIT-37 takes no income from abroad, whoever pays it out.
  sums.pit36 = incomes.some(({ pit36, przychEmeryturyZagr }) => pit36 || przychEmeryturyZagr);
}
