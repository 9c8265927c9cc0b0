import { FieldTypes } from '#fields/FieldTypes';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { MemberName } from '#kreator/content/FieldName';
import type { ContentRow, PageContent, Remark } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { T } from '#texts/T';
import { ValidationUtil } from '#util/ValidationUtil';
import { KreatorPrzychody } from './KreatorPrzychody';

type Page = ContentContext<DanePrzychody>;
type Row = ContentRow<DanePrzychody>;

interface PensionField {
  name: MemberName<DanePrzychody>;
  label: string;
  /** The numbers on the form: from 2022 on, in 2020 and 2021, before. */
  numbers: readonly [from2022: number, from2020?: number, before?: number];
  /** Whole złote. */
  integer?: boolean;
}

const field = (name: MemberName<DanePrzychody>, label: string, ...numbers: PensionField['numbers']): PensionField => ({
  label,
  name,
  numbers,
});
const advanceField = (...args: Parameters<typeof field>): PensionField => ({ ...field(...args), integer: true });

const pension = field('emerytury_przychod', 'Przychód', 36, 36, 38);
const advance = advanceField('emerytury_zaliczka', 'Zaliczka', 37, 37, 39);
const paidBack = field('kwota_niezaleznie_pobrane_swiadczenia', 'Kwota dokonanego zwrotu', 51, 40, 42);
const health = field('skladkiZdrow', 'Kwota składki na ubezpieczenie zdrowotne', 52, 41, 43);
const healthPaidBack = field(
  'kwota_pit36_doliczenia_podatku',
  'Zwrot uprzednio zapłaconej i odliczonej składki na ubezpieczenie zdrowotne',
  53,
  42,
  44,
);
const settledAdvance = advanceField(
  'emerytury_zaliczka',
  'Kwota zaliczki na podatek od emerytur-rent oraz innych krajowych świadczeń',
  57,
  47,
  50,
);

/** What only a PIT-11A tells. */
const benefits: { title: string; fields: PensionField[] }[] = [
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
      field('przychMacierzPolskiLadUst153Limit', 'Art. 21 ust. 1 pkt 153 ustawy: ulga 4+', 49),
      field('przychMacierzPolskiLadUst154Limit', 'Art. 21 ust. 1 pkt 154 ustawy: ulga dla pracujących seniorów', 50),
    ],
  },
];

function numberOf({ numbers: [from2022, from2020, before] }: PensionField, { rok }: Page): number | undefined {
  return rok >= '2022' ? from2022 : rok >= '2020' ? from2020 : before;
}

function row(entry: PensionField): Row {
  return {
    name: entry.name,
    label: (page) => `${entry.label} (pole ${numberOf(entry, page)})`,
    props: { integer: entry.integer },
    when: (page) => numberOf(entry, page),
  };
}

/** The pension office has settled the tax itself (PIT-40A), or only tells what it paid (PIT-11A). */
const [PIT_40A, PIT_11A] = [1, 2];
const isPit40A = ({ data }: Page) => Number(data.pit40a11a) === PIT_40A;
const isPit11A = ({ data }: Page) => Number(data.pit40a11a) === PIT_11A;

/** A typed zero is an answer, and no advance is due on a small pension. */
function lacksAdvance({ data, rok }: Page): boolean {
  const { emerytury_przychod = 0, emerytury_zaliczka = 0 } = data;
  const isTyped = emerytury_zaliczka > 0 || Number((data as any).emerytury_zaliczka_format_zero) === 1;
  return !isTyped && emerytury_przychod > (rok >= '2022' ? 30_000 : 8_000);
}

/** An advance that was withheld from nothing would be refunded whole. */
function findLonelyAdvance(page: Page): PensionField | undefined {
  const paired = [[pension, advance], ...benefits.slice(0, -1).map(({ fields }) => fields)];
  const lonely = paired.find(([revenue, paid]) => Number(page.data[paid.name]) > 0 && !Number(page.data[revenue.name]));
  return lonely?.[0];
}

function clearBenefits(page: Page): void {
  if (!isPit40A(page)) return;
  for (const { name } of benefits.flatMap(({ fields }) => fields)) Object.assign(page.data, { [name]: 0 });
}

/** Pensions and benefits that the pension office has paid. */
export const pensions: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    {
      name: 'pit40a11a',
      type: FieldTypes.RADIO_GROUP,
      label: 'Typ deklaracji',
      required: true,
      props: {
        dataProvider: [
          { id: PIT_40A, label: 'PIT-40A' },
          { id: PIT_11A, label: 'PIT-11A' },
        ],
      },
    },
    {
      notice: (page) => {
        const number = (entry: PensionField) => numberOf(entry, page);
        return `W przypadku PIT-40A należy przepisać kwoty z pól ${[pension, paidBack, health].map(number).join(', ')} i ${number(healthPaidBack)}, a kwotę zaliczki na podatek przepisać z pola ${number(settledAdvance)}, gdyż kwota z pola ${number(advance)} nie jest brana pod uwagę podczas wypełniania PIT-ów rocznych.`;
      },
      style: 'info',
      when: isPit40A,
    },
    { heading: 'D. Dochody podatnika oraz zaliczki na podatek' },
    { group: 'Emerytury i renty', rows: [row(pension), { ...row(advance), when: isPit11A }] },
    ...benefits.map(
      ({ fields, title }, index): Row => ({
        group: title,
        // Only the first is common.
        name: index ? title : undefined,
        rows: fields.map(row),
        when: (page) => isPit11A(page) && numberOf(fields[0], page),
      }),
    ),
    { heading: 'E. Informacja o dokonanych zwrotach, przychodach zwolnionych oraz o składce zdrowotnej' },
    ...[paidBack, health, healthPaidBack].map(row),
    { ...row(settledAdvance), when: isPit40A },
  ],
  change: clearBenefits,
  remarks: (page) => {
    const { skladkiZdrow } = page.data;
    const remarks: Remark<DanePrzychody>[] = [];
    const missing = findLonelyAdvance(page);
    if (missing) {
      const question = `Wpisano zaliczkę, ale nie wpisano przychodu, od którego ją pobrano (pole nr ${numberOf(missing, page)}). Bez niego zwrot podatku będzie za wysoki. Czy wrócić do modyfikacji danych?`;
      remarks.push({ id: 'revenue', question, field: missing.name });
    }
    if (isPit40A(page) && lacksAdvance(page)) {
      const question = `Nie wpisano kwoty zaliczki (pole nr ${numberOf(settledAdvance, page)}). Czy wrócić do modyfikacji danych?`;
      remarks.push({ id: 'advance', question, field: settledAdvance.name });
    }
    if (!ValidationUtil.isValidPositiveNumber(skladkiZdrow)) {
      remarks.push({ id: 'health', question: T.danePIT40A11ASkladki, field: health.name });
    }
    return remarks;
  },
  save: clearBenefits,
};

export class KreatorPrzychodyPIT40A11ADane extends KreatorPrzychody {
  override readonly content = pensions;
}
