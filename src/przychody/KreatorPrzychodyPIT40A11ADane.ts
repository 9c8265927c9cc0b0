import { ValidationUtil } from '#checks/ValidationUtil';
import { FieldTypes } from '#fields/FieldTypes';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, PageContent, Remark } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { T } from '#texts/T';
import { askAboutLost } from './askAboutLost';
import { correctedRow } from './correction';
import { FORM, hasRoomForForm, LIST, view } from './formView';
import { KreatorPrzychody } from './KreatorPrzychody';
import { PensionForm } from './PensionForm';
import {
  advance,
  benefits,
  health,
  healthPaidBack,
  isPit11A,
  isPit40A,
  numberOf,
  type PensionField,
  PIT_11A,
  PIT_40A,
  paidBack,
  pension,
  row,
  settledAdvance,
} from './pensionFields';

type Page = ContentContext<DanePrzychody>;
type Row = ContentRow<DanePrzychody>;

/** A typed zero is an answer, and no advance is due on a small pension. */
function lacksAdvance({ data, rok }: Page): boolean {
  const { emerytury_przychod = 0, emerytury_zaliczka = 0 } = data;
  const isTyped = emerytury_zaliczka > 0 || Number((data as any).emerytury_zaliczka_format_zero) === 1;
  return !isTyped && emerytury_przychod > (rok >= '2022' ? 30_000 : 8_000);
}

const BENEFITS = benefits.flatMap(({ fields }) => fields.map(({ name }) => name));

/** Not before the page is left: whoever has chosen the wrong form first still has what was entered. */
function clearBenefits(page: Page): void {
  if (!isPit40A(page)) return;
  for (const name of BENEFITS) Object.assign(page.data, { [name]: 0 });
}

const isForm = ({ data }: Page) => data.view === FORM;

/** The form as a list of fields: only those that it has. */
const listRows: Row[] = [
  { heading: 'D. Dochody podatnika oraz zaliczki na podatek' },
  { group: 'Emerytury i renty', rows: [row(pension), { ...row(advance), when: isPit11A }] },
  ...benefits.map(
    ({ fields, title }, index): Row => ({
      group: title,
      // Only the first is common.
      name: index ? title : undefined,
      rows: fields.map((field) => row(field)),
      when: (page) => isPit11A(page) && numberOf(fields[0], page),
    }),
  ),
  { heading: 'E. Informacja o dokonanych zwrotach, przychodach zwolnionych oraz o składce zdrowotnej' },
  ...[paidBack, health, healthPaidBack].map((field) => row(field)),
  { ...row(settledAdvance), when: isPit40A },
];

/** Pensions and benefits that the pension office has paid. */
export const pensions: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    correctedRow('PIT-40A/11A'),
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
    view,
    { draw: PensionForm, when: isForm },
    { block: listRows, when: (page) => !isForm(page) },
  ],
  open(page) {
    if (!hasRoomForForm() || page.data._temporary) page.data.view = LIST;
  },
  remarks: (page) => {
    const { emerytury_przychod, skladkiZdrow } = page.data;
    const remarks: Remark<DanePrzychody>[] = isPit40A(page) ? askAboutLost(page.data, 'PIT-40A', 'pit40a11a', BENEFITS) : [];
    if (isPit40A(page) && lacksAdvance(page)) {
      const question = `Nie wpisano kwoty zaliczki (pole nr ${numberOf(settledAdvance, page)}). Czy wrócić do modyfikacji danych?`;
      remarks.push({ id: 'advance', question, field: settledAdvance.name });
    }
    // None are due on benefits.
    if ((isPit40A(page) || emerytury_przychod) && !ValidationUtil.isValidPositiveNumber(skladkiZdrow)) {
      remarks.push({ id: 'health', question: T.danePIT40A11ASkladki, field: health.name });
    }
    return remarks;
  },
  save: clearBenefits,
};

export class KreatorPrzychodyPIT40A11ADane extends KreatorPrzychody {
  override readonly content = pensions;
}
