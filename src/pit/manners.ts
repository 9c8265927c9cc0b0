import type { DaneKreatora } from './DaneKreatora';
import { DanePrzychody } from './DanePrzychody';
import type { ForWhom } from './ForWhom';
import { incomeKind, taxationOf } from './incomeKinds';

interface Manner {
  /** As the return stores it. */
  id: number;
  label: string;
  forWhom: ForWhom | null;
}

export const ALONE = 1;
export const WITH_SPOUSE = 2;
export const WITH_LATE_SPOUSE = 3;
export const SINGLE_PARENT = 4;

/** The ways in which a return on the scale is settled. */
export const manners: readonly Manner[] = [
  {
    id: ALONE,
    label: 'indywidualnie',
    forWhom: {
      told: (year) =>
        isOnlyInTime(year)
          ? ''
          : 'Gdy jedno z małżonków miało dużo niższy dochód, zwykle taniej jest rozliczyć się wspólnie, także przy różnych adresach i najmie prywatnym.',
    },
  },
  {
    id: WITH_SPOUSE,
    label: 'wspólnie z małżonkiem',
    forWhom: {
      told: (year) =>
        year < MILDER
          ? `Jeśli byliście małżeństwem przez cały ${year} rok.`
          : 'Od 2021 roku możesz rozliczać się z małżonkiem, nawet jeżeli związek został zawarty w trakcie roku podatkowego, o ile trwał do końca roku.',
    },
  },
  {
    id: WITH_LATE_SPOUSE,
    label: 'wspólnie ze zmarłym małżonkiem',
    forWhom: {
      told: (year) =>
        `Jeśli małżonek zmarł w ${year} roku albo później, przed wysłaniem zeznania${year < MILDER ? `, a ślub był przed ${year} rokiem` : ''}.`,
    },
  },
  {
    id: SINGLE_PARENT,
    label: 'dla osób samotnie wychowujących dzieci',
    forWhom: {
      told: 'Wystarczy część roku bez drugiego rodzica i małżonka, np. po rozwodzie lub sądowej separacji. Także gdy masz firmę na skali albo dziecko niepełnosprawne lub uczące się do 25 lat.',
    },
  },
];

/** Since 2021 the year of the wedding counts, and a business without revenue and costs does no harm. */
export const MILDER = '2021';

/** A late return can be a joint one since 2018. */
export const isOnlyInTime = (year: string) => year < '2018';

/** A business that is not taxed on the scale; a rent under the lump sum is none. */
export function isOnOtherTaxes(income: DanePrzychody, year: string): boolean {
  const taxation = taxationOf(income, year);
  return taxation === 'linear' || (taxation === 'lumpSum' && Boolean(incomeKind(income.typ)?.traits.includes('business')));
}

/** What a business at the linear rate may have without revenue. */
const COSTS = ['kosztDzialGosp', 'kosztSpecjalnaRolna'] as const;

/** Whether a business leaves no other way than `ALONE`. */
export function leavesAlone(income: DanePrzychody, year: string): boolean {
  const amounts = [...(incomeKind(income.typ)?.revenue ?? []), ...COSTS];
  return isOnOtherTaxes(income, year) && (year < MILDER || amounts.some((member) => Number(income[member])));
}

/** What speaks against the manner of a return to which such an income comes: nobody may settle only the rest in that way. */
export function againstManner({ Rok, sposobOpodatowania }: DaneKreatora, kind: string): string {
  if (sposobOpodatowania === ALONE || !isOnOtherTaxes(new DanePrzychody(kind), Rok!)) return '';
  const idle = Rok! < MILDER ? '' : ' Nie dotyczy to firmy, która nie miała przychodów ani kosztów.';
  return `Z taką firmą każde zeznanie za ${Rok} rok jest indywidualne. To także: zmień w nim sposób opodatkowania, zanim je wyślesz.${idle}`;
}
