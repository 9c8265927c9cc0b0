import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { FieldName } from '#kreator/content/FieldName';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { FormErrorVO } from '#ui/FormErrorVO';
import { yearList } from './yearList';

/** Only loans of these years bring the relief. */
const [FIRST_LOAN, LAST_LOAN] = [2002, 2006];
const FIRST_INVESTMENT = 1990;

const KINDS = [
  'budowa budynku mieszkalnego',
  'wniesienie wkładu budowlanego lub mieszkaniowego',
  'zakup nowo wybudowanego budynku mieszkalnego lub lokalu mieszkalnego',
  'nadbudowa, rozbudowa lub przebudowa budynku na cele mieszkalne',
];

const yearRow = (name: FieldName<DaneKreatora>, label: string, first: number, last?: number): ContentRow<DaneKreatora> => ({
  name,
  type: FieldTypes.TEXT,
  label,
  props: ({ rok }) => ({ dataProvider: yearList(last ?? rok, first) }),
});

/** The loan behind the interest relief, and the home that it paid for. */
export const housingLoan: PageContent<DaneKreatora> = {
  rows: [
    { heading: 'Informacje o kredycie' },
    yearRow('rok_uzyskania_kredytu', 'Rok, w którym uzyskano kredyt', FIRST_LOAN, LAST_LOAN),
    { name: 'kwota_kredytu', label: 'Kwota kredytu', required: true },
    { heading: 'Informacje o inwestycji mającej na celu zaspokojenie potrzeb mieszkaniowych' },
    yearRow('rok_rozpoczecia_inwestycji', 'Rok rozpoczęcia inwestycji', FIRST_INVESTMENT),
    yearRow('rok_zakonczenia_inwestycji', 'Rok zakończenia inwestycji', FIRST_LOAN),
    {
      name: 'rodzaj_inwestycji',
      type: FieldTypes.RADIO_GROUP,
      label: 'Rodzaj inwestycji',
      required: true,
      props: { dataProvider: KINDS.map((label, index) => ({ id: String(index + 1), label })) },
    },
    { heading: 'Informacje o wydatkach związanych z inwestycją mającą na celu zaspokojenie potrzeb mieszkaniowych' },
    { name: 'kwota_wydatkow_zwiazanych_z_inwestycja', label: 'Kwota łącznych wydatków', required: true },
    {
      name: 'kwota_wydatkow_zwolnionych_z_podatku',
      label: 'Kwota łącznych wydatków udokumentowanych fakturami wystawionymi przez podatników niekorzystających ze zwolnienia',
      required: true,
    },
  ],
  check({ dane, rok }) {
    const isStrict = rok >= '2022';
    // A typed zero passes as an answer, but since then it is none here.
    if (isStrict && !dane.kwota_kredytu) return [new FormErrorVO('Podaj kwotę kredytu', 'kwota_kredytu')];
    if (isStrict && !dane.kwota_wydatkow_zwolnionych_z_podatku)
      return [
        new FormErrorVO(
          'Podaj kwotę łącznych wydatków udokumentowanych fakturami wystawionymi przez podatników niekorzystających ze zwolnienia',
          'kwota_wydatkow_zwolnionych_z_podatku',
        ),
      ];
    if (!dane.rok_uzyskania_kredytu) return [new FormErrorVO('Podaj rok uzyskania kredytu', 'rok_uzyskania_kredytu')];
    const end = Number(dane.rok_zakonczenia_inwestycji);
    return (end || isStrict) && Number(dane.rok_rozpoczecia_inwestycji) > end
      ? [new FormErrorVO('Rok rozpoczęcia inwestycji nie może być wyższy niż rok zakończenia', 'rok_rozpoczecia_inwestycji')]
      : [];
  },
};

export class DPitK extends BaseKreatorPage {
  override readonly content = housingLoan;
}
