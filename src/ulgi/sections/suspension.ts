import { FieldTypes } from '#fields/FieldTypes';
import { TextAreaField } from '#fields/TextAreaField';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import type { Osoba } from '#pit/OsobaRozliczenia';

type Page = ContentContext<DaneKreatora>;

const DESCRIPTION =
  'Wypełnia wspólnik spółki jawnej, partnerskiej lub komandytowej, jeżeli spółka zawiesiła wykonywanie działalności gospodarczej. Należy wykazać nazwę pełną spółki, NIP spółki oraz okresy zawieszenia wykonywania działalności gospodarczej w roku podatkowym.';

const flagOf = (person: Osoba) => `_czyInformacjaOkresZawieszeniaSpolki_${person}` as const;

/** When the business of a person's partnerships was suspended: a box, and the text behind it. */
export function suspensionRow(person: Osoba, when: (page: Page) => unknown): ContentRow<DaneKreatora> {
  return {
    block: [
      {
        name: flagOf(person),
        type: FieldTypes.CBX,
        label: 'Informacja o okresie zawieszenia działalności spółki (spółek)',
      },
      {
        of: ({ dane }) => dane.sumyOsoby(person).dzialGosp,
        rows: [
          {
            name: 'informacjaOkresZawieszeniaSpolki',
            field: TextAreaField,
            label: 'Okresy zawieszenia',
            help: DESCRIPTION,
            props: { inlineHelp: true },
          },
        ],
        when: ({ dane }) => dane[flagOf(person)],
      },
    ],
    when,
  };
}

export function openSuspension({ dane }: Page, person: Osoba): void {
  dane[flagOf(person)] = Boolean(dane.sumyOsoby(person).dzialGosp.informacjaOkresZawieszeniaSpolki);
}

export function saveSuspension({ dane }: Page, person: Osoba): void {
  if (!dane[flagOf(person)]) dane.sumyOsoby(person).dzialGosp.informacjaOkresZawieszeniaSpolki = '';
}
