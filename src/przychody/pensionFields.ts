import type { ContentContext } from '#kreator/content/ContentContext';
import type { MemberName } from '#kreator/content/FieldName';
import type { FieldRow } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { ofYear, type TaxYear } from '#settings/taxYears';

type Page = ContentContext<DanePrzychody>;

export interface PensionField {
  name: MemberName<DanePrzychody>;
  label: string;
  /** The numbers on the form: from 2022 on, in 2020 and 2021, before. */
  numbers: readonly [from2022: number, from2020?: number, before?: number];
  /** Whole złote. */
  integer?: boolean;
}

/** Which of those numbers the PIT-40A/11A of a tax year has. */
const NUMBERS: Record<TaxYear, 0 | 1 | 2> = { 2016: 2, 2017: 2, 2018: 2, 2019: 2, 2020: 1, 2021: 1, 2022: 0, 2023: 0 };

const field = (name: MemberName<DanePrzychody>, label: string, ...numbers: PensionField['numbers']): PensionField => ({
  label,
  name,
  numbers,
});
const advanceField = (...args: Parameters<typeof field>): PensionField => ({ ...field(...args), integer: true });

export const pension = field('emerytury_przychod', 'Przychód', 36, 36, 38);
export const advance = advanceField('emerytury_zaliczka', 'Zaliczka', 37, 37, 39);
export const paidBack = field('kwota_niezaleznie_pobrane_swiadczenia', 'Kwota dokonanego zwrotu', 51, 40, 42);
export const health = field('skladkiZdrow', 'Kwota składki na ubezpieczenie zdrowotne', 52, 41, 43);
export const healthPaidBack = field(
  'kwota_pit36_doliczenia_podatku',
  'Zwrot uprzednio zapłaconej i odliczonej składki na ubezpieczenie zdrowotne',
  53,
  42,
  44,
);
export const settledAdvance = advanceField(
  'emerytury_zaliczka',
  'Kwota zaliczki na podatek od emerytur-rent oraz innych krajowych świadczeń',
  57,
  47,
  50,
);

/** What only a PIT-11A tells. */
export const benefits: { title: string; fields: PensionField[] }[] = [
  {
    title: 'Zasiłki pieniężne z ubezpieczenia społecznego',
    fields: [field('przychInneZrodla', 'Przychód', 38, 38, 40), advanceField('zalInneZrodla', 'Zaliczka', 39, 39, 41)],
  },
  {
    title: 'Zasiłki macierzyńskie',
    fields: [field('przychMacierz', 'Przychód', 40), advanceField('zalMacierz', 'Zaliczka', 41)],
  },
  {
    title: 'Zasiłki macierzyńskie otrzymane do ukończenia 26. roku życia',
    fields: [field('przychMacierzDo26Roku', 'Przychód', 42), advanceField('zalMacierzDo26Roku', 'Zaliczka', 43)],
  },
  {
    title: 'Zasiłki macierzyńskie otrzymane od ukończenia wieku emerytalnego',
    fields: [field('przychMacierzEmeryt', 'Przychód', 44), advanceField('zalMacierzEmeryt', 'Zaliczka', 45)],
  },
  {
    title: 'Zasiłki macierzyńskie zwolnione od podatku',
    fields: [
      field('przychMacierzDo26RokuLimit', 'Art. 21 ust. 1 pkt 148 ustawy: ulga dla młodych', 47),
      field('przychMacierzPolskiLadUst152Limit', 'Art. 21 ust. 1 pkt 152 ustawy: ulga na powrót', 48),
      field('przychMacierzPolskiLadUst153Limit', 'Art. 21 ust. 1 pkt 153 ustawy: ulga dla rodzin 4+', 49),
      field('przychMacierzPolskiLadUst154Limit', 'Art. 21 ust. 1 pkt 154 ustawy: ulga dla pracujących seniorów', 50),
    ],
  },
];

export const numberOf = ({ numbers }: PensionField, { rok }: Page): number | undefined => numbers[ofYear(NUMBERS, rok)];

export function row(entry: PensionField, props?: object): FieldRow<DanePrzychody> {
  return {
    name: entry.name,
    label: (page) => `${entry.label} (pole ${numberOf(entry, page)})`,
    props: { integer: entry.integer, ...props },
    when: (page) => numberOf(entry, page),
  };
}

/** The pension office has settled the tax itself (PIT-40A), or only tells what it paid (PIT-11A). */
export const [PIT_40A, PIT_11A] = [1, 2];
export const isPit40A = ({ data }: Page) => Number(data.pit40a11a) === PIT_40A;
export const isPit11A = ({ data }: Page) => Number(data.pit40a11a) === PIT_11A;
