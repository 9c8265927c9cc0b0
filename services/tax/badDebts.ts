import { DaneWierzycielDluznik } from '#pit/DaneWierzycielDluznik';
import { countsAny, kindsWith } from '#pit/incomeKinds';
import { grosze, money, positive, raising, total } from './amounts';
import type { Deductions } from './Deductions';
import { hasIpBox } from './personFlags';
import { setAmounts } from './results';
import type { Source } from './revenue';
import type { Person, Settlement } from './Settlement';

/** The law covers what was due from this year on. */
const FIRST_YEAR = '2020';
/** So many days later, what was not paid changes the base. */
const DAYS = 90;

export const BAD_DEBTS = 'Ulga na złe długi';
const NO_INCOME = 'bo na więcej nie wystarcza dochodu z tego źródła. Czego nie odliczyliśmy, odliczysz w następnych latach';
const WITH_BAD_DEBTS = kindsWith('badDebts');

const { GOSPODARCZA, PIT_IP, PROD_ROZL_ZWIERZ, ROLNA_SPECJALNA } = DaneWierzycielDluznik;
/** The sources of income that may have claims and debts, and how these name them. */
const SOURCES: readonly [Source, code: string][] = [
  ['DzialGosp', GOSPODARCZA],
  ['SpecjalnaRolna', ROLNA_SPECJALNA],
  ['PrzetwProdukty', PROD_ROZL_ZWIERZ],
];

/** Takes off claims that nobody paid in time, and gives what raises the base: own debts, and claims that were paid after all. */
export function settleBadDebts(
  settlement: Settlement,
  person: Person,
  results: Partial<Record<Source, number>>,
  deductions: Deductions,
): number {
  const { sums, whose } = person;
  if (!countsAny(sums, WITH_BAD_DEBTS)) return 0;
  const changes = SOURCES.map(([source, code]) => {
    const result = results[source] ?? 0;
    const income = source === 'DzialGosp' ? deductions.ofBusiness : positive(result);
    return { result, income, change: badDebtsOf(settlement, person, code) };
  });
  const earlier = badDebtsLeft(settlement, sums.pitwz_nieodliczone_poprz_lata);
  const lowering = total(changes.map(({ change }) => positive(-change)));
  const covered = total(changes.map(({ change, income }) => Math.min(positive(-change), income)));
  const income = total(changes.map((entry) => entry.income));
  const most = covered + Math.min(earlier, income - covered);
  const lowered = deductions.take(BAD_DEBTS, lowering + earlier, most, NO_INCOME);
  // A loss takes up what would raise the income.
  const raised = total(changes.map(({ change, result }) => positive(positive(result + change) - positive(result))));
  setAmounts(sums, { pitwzZobowWierzytelnosciZmniejszPodst: lowered, pitwzZobowWierzytelnosciZwiekszPodst: raised });
  if (raised) {
    const what = 'za zobowiązania nieuregulowane w terminie i za wierzytelności, które uregulowano później';
    settlement.explain(`Złe długi${whose}`, `Do podstawy obliczenia podatku doliczyliśmy ${money(raised)} ${what}.`);
  }
  return raised;
}

/**
 * Claims that lower a revenue under the lump sum, and those paid after all, which raise it again. It knows no costs: debts are
 * none either.
 */
export function claimsOf(settlement: Settlement, person: Person): { unpaid: number; paid: number } {
  const isDebt = ({ typ }: DaneWierzycielDluznik) => typ !== 'Wierzyciel';
  if (person.sums.dluznikWierzycielArr.source.some(isDebt))
    settlement.notes.push('Zobowiązania nie zmieniają ryczałtu, bo nie odliczasz w nim kosztów.');
  const sumOf = (isPaid: boolean) =>
    badDebtsOf(settlement, person, GOSPODARCZA, (entry) => isDebt(entry) || Boolean(entry.uregulowany) !== isPaid);
  return { unpaid: positive(-sumOf(false)), paid: positive(sumOf(true)) };
}

/** What claims and debts of a source change of its income: claims lower it, debts raise it. */
export function badDebtsOf(
  settlement: Settlement,
  { sums, who }: Person,
  code: string,
  isLeftOut: (entry: DaneWierzycielDluznik) => boolean = () => false,
): number {
  if (settlement.year < FIRST_YEAR) return 0;
  const entries: DaneWierzycielDluznik[] = sums.dluznikWierzycielArr.source;
  const belongs = ({ typZrodla }: DaneWierzycielDluznik) => {
    const source = String(typZrodla || GOSPODARCZA);
    // Rights that are not taxed on their own are part of the business.
    return (source === PIT_IP && !hasIpBox(settlement.dane, who) ? GOSPODARCZA : source) === code;
  };
  return total(entries.filter((entry) => belongs(entry) && !isLeftOut(entry)).map((entry) => changeBy(settlement, entry)));
}

/** Claims of earlier years that the income did not cover then. */
export function badDebtsLeft({ year }: Settlement, entered: number): number {
  return year > FIRST_YEAR ? grosze(entered) : 0;
}

/** What a claim or a debt changes of the income. Its payment in a later year takes that back. */
function changeBy({ notes, year }: Settlement, entry: DaneWierzycielDluznik): number {
  const { dataTerminuZaplaty: due, kwota, nazwa, typ, uregulowany } = entry;
  const isClaim = typ === 'Wierzyciel';
  const amount = isClaim ? -raising(kwota) : raising(kwota);
  // Nobody is asked for the date since 2023.
  const since = due ? yearAfter(due) : uregulowany ? FIRST_YEAR : year;
  if (uregulowany ? since < year : since === year) return uregulowany ? -amount : amount;
  notes.push(
    `${isClaim ? 'Wierzytelność' : 'Zobowiązanie'}${nazwa ? ` „${nazwa}”` : ''} nie zmienia podatku za ${year} rok. ` +
      `Liczy się w roku, w którym minęło ${DAYS} dni od terminu zapłaty, i w późniejszym, w którym kwotę uregulowano.`,
  );
  return 0;
}

/** The year whose base a payment due on a day changes; "never" for those that the law does not cover. */
function yearAfter(due: string): string {
  if (due < FIRST_YEAR) return 'never';
  const day = new Date(due);
  day.setUTCDate(day.getUTCDate() + DAYS);
  return String(day.getUTCFullYear());
}
