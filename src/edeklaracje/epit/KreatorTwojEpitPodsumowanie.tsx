import { FieldGroup } from '#fields/FieldGroup';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { T } from '#texts/T';
import { format } from '#util/format';

type Page = ContentContext<DaneKreatora>;

const resultOf = ({ dane }: Page) => dane.twojEpitResult!;

/** What has come with the prepared return. */
export const preparedSummary: PageContent<DaneKreatora> = {
  rows: [
    {
      heading: (
        <>
          Pomyślnie wczytaliśmy przygotowany dla Ciebie <span className="nowrap">Twój e-PIT!</span>
        </>
      ),
    },
    { statement: (page) => format(T.twojEpitResultInfo, whose(page)) },
    { draw: Payers },
    { notice: (page) => resultOf(page).loginData, style: 'info', when: (page) => resultOf(page).loginData },
    { notice: T.twojEpitResultWarning1, style: 'info' },
    { draw: Declaration, when: (page) => resultOf(page).xmlData },
  ],
};

export class KreatorTwojEpitPodsumowanie extends BaseKreatorPage {
  override readonly content = preparedSummary;
  override forwardLabel = 'Sprawdź Twój e-PIT';
}

function whose(page: Page): string {
  const { malzonekInput, malzonekOnly, podatnikInput } = resultOf(page);
  if (malzonekOnly) return 'małżonka';
  return page.joint && podatnikInput && malzonekInput ? 'podatnika i małżonka' : 'podatnika';
}

function Payers({ page }: { page: Page }) {
  return (
    <ul className="KreatorTwojEpitPodsumowanie">
      {resultOf(page).podatnikPlatnicy?.map(({ form, nip, pesel, platnik }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: one payer may have sent several alike
        <li key={index}>
          {form} od <b>{platnik}</b> <span className="lightGrey">({nip ? `NIP: ${nip}` : `PESEL: ${pesel}`})</span>
        </li>
      ))}
    </ul>
  );
}

function Declaration({ page }: { page: Page }) {
  return (
    <FieldGroup label="Pokaż wczytany XML e-Deklaracji" collapsed>
      <pre className="showXML">{resultOf(page).xmlData}</pre>
    </FieldGroup>
  );
}
