/*
 * Asks for a number of scientific units and repeats one block of rows for each. The count in ilosc
 * drives everything: the rows are built from it, and numberForm derives the unit numbers and page
 * numbers of the printed form from it. Opening and each change of the count therefore end in
 * numberForm, after the count has been brought to at least 1.
 */
import { FieldTypes } from '#fields/FieldTypes';
import { NumStepperField } from '#fields/NumStepperField';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, FieldRow, PageContent } from '#kreator/content/PageContent';
import { Config } from '#settings/Config';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';

type Page = ContentContext<Record<string, any>>;
type Row = ContentRow<Record<string, any>>;

const UNITS_ON_A_PAGE = 4;

/**
 * Gives 1 to count, and an empty list for 0 or an undefined count, so no rows or numbers appear
 * then.
 */
const numbersTo = (count: number) => Array.from({ length: count }, (_, index) => index + 1);

/** A scientific unit. Its members end in its number. */
function unitRows(unit: number): Row[] {
  // Evaluated whenever a row asks, so changing the country switches the address at once. A unit
  // without a country counts as foreign.
  const isPolish = ({ data }: Page) => data[`p29_${unit}`] === 'PL';
  /** Abroad the address is free text, and none of it is missed. */
  const addressRow = (member: number, label: string, type: string, required = true): FieldRow<Record<string, any>> => ({
    name: `p${member}_${unit}`,
    type: (page) => (isPolish(page) ? type : FieldTypes.T),
    label,
    // Rows passed false stay optional in Poland too.
    required: (page) => required && isPolish(page),
  });
  return [
    { heading: `Podaj dane dotyczące jednostki naukowej (${unit})` },
    { name: `p28_${unit}`, type: FieldTypes.T, label: 'Nazwa' },
    { name: `p29_${unit}`, type: FieldTypes.KRAJ, label: () => (Config.HUAWEI_APP_GALLERY ? 'Kraj/region' : 'Kraj') },
    addressRow(30, 'Województwo', FieldTypes.WOJEWODZTWO),
    { columns: [addressRow(31, 'Powiat', FieldTypes.POWIAT), addressRow(32, 'Gmina', FieldTypes.GMINA)] },
    {
      columns: [
        addressRow(33, 'Ulica', FieldTypes.T, false),
        addressRow(34, 'Nr domu', FieldTypes.T),
        addressRow(35, 'Nr lokalu', FieldTypes.T, false),
      ],
      widths: ['3fr', '1fr', '1fr'],
    },
    addressRow(36, 'Miejscowość', FieldTypes.MIEJSCOWOSC, false),
    {
      columns: [
        {
          ...addressRow(37, 'Kod pocztowy', FieldTypes.KOD_POCZTOWY),
          // Has to follow the spread to replace its type: a foreign postcode keeps a field type of
          // its own instead of plain text. The requirement still comes from addressRow.
          type: (page) => (isPolish(page) ? FieldTypes.KOD_POCZTOWY : FieldTypes.KOD_POCZTOWY_ZAGR),
        },
        addressRow(38, 'Poczta', FieldTypes.POCZTA),
      ],
    },
  ];
}

/** Numbers the units and the pages of the printed form: the costs stand on the first, the units on the others. */
function numberForm({ data }: Page): void {
  const count = Number(data.ilosc);
  // Five units need two pages of four, so with the page of costs the form has 3.
  const pages = 1 + Math.ceil(count / UNITS_ON_A_PAGE);
  Object.assign(data, { nazwa: 'PIT/BR', lp1: 'lp1', rect1111: count, pageno1: 1, pages1: pages, pageno2: 2, pages2: pages });
  for (const unit of numbersTo(count)) data[`lp1_${unit}`] = String(unit);
  // The first page of units is pageno2 without a suffix, so suffixes begin on the third page: five
  // units give pageno2_1 = 3. Up to four units the list is empty.
  for (const further of numbersTo(pages - 2)) {
    data[`pageno2_${further}`] = further + 2;
    data[`pages2_${further}`] = pages;
  }
}

/** The scientific units with which the taxpayer did basic research. */
export const scientificUnits: PageContent<Record<string, any>> = {
  record: 'entry',
  rows: ({ data }) => [
    { name: 'ilosc', field: NumStepperField, label: 'Podaj liczbę współpracujących jednostek naukowych' },
    ...numbersTo(data.ilosc).flatMap(unitRows),
  ],
  open(page) {
    page.data.ilosc ||= 1;
    numberForm(page);
  },
  change(page, name) {
    if (name !== 'ilosc') return;
    if (!page.data.ilosc) {
      // Must come before numberForm, which would otherwise count no units and a single page. The
      // alert is not awaited, so the numbers are right while it is still open.
      page.data.ilosc = 1;
      void Dialogs.alert('Musisz podać dane przynajmniej jednej jednostki naukowej.', { ok: T.rozumiem });
    }
    numberForm(page);
  },
};

export class PitBRPodatnik2 extends BaseKreatorPage {
  override readonly content = scientificUnits;
}
