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
export const SINGLE_PARENT = 4;

/** The ways in which a return on the scale is settled. */
export const manners: readonly Manner[] = [
  { id: ALONE, label: 'indywidualnie', forWhom: null },
  { id: WITH_SPOUSE, label: 'wspólnie z małżonkiem', forWhom: { told: ofSpouses } },
  { id: 3, label: 'wspólnie ze zmarłym małżonkiem', forWhom: { told: ofWidowed } },
  {
    id: SINGLE_PARENT,
    label: 'dla osób samotnie wychowujących dzieci',
    forWhom: {
      told: (year) =>
        `Jeśli choć przez część ${year} roku wychowywałeś dziecko bez drugiego rodzica i nie miałeś małżonka albo sąd orzekł separację: mieszkanie osobno nie wystarczy.${isOnlyInTime(year) ? ' Termin: jak wyżej.' : ''}`,
    },
  },
];

/** Since 2021 the year of the wedding counts, and a business without revenue and costs does no harm. */
const MILDER = '2021';

function ofSpouses(year: string): string {
  const condition =
    year < MILDER
      ? `Jeśli byliście małżeństwem przez cały ${year} rok, ze wspólnością majątkową, a żadne z Was nie wybrało dla firmy podatku liniowego, ryczałtu ani karty podatkowej.`
      : 'Od 2021 roku możesz rozliczać się z małżonkiem nawet jeżeli związek został zawarty w trakcie roku podatkowego, ale nie przy rozdzielności majątkowej ani gdy któreś z Was miało przychody lub koszty z firmy na podatku liniowym, ryczałcie lub karcie podatkowej.';
  return condition + (isOnlyInTime(year) ? ' Tylko w zeznaniu złożonym w terminie i w jego korekcie.' : '');
}

function ofWidowed(year: string): string {
  const wedding = year < MILDER ? `, a ślub był przed ${year} rokiem` : '';
  const sameAsAbove = isOnlyInTime(year) ? 'Majątek, firma i termin' : 'Majątek i firma';
  return `Jeśli małżonek zmarł w ${year} roku albo później, przed wysłaniem zeznania${wedding}. ${sameAsAbove}: jak wyżej.`;
}

/** A late return can be a joint one since 2018. */
const isOnlyInTime = (year: string) => year < '2018';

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
