import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { PageContent } from '#kreator/content/PageContent';
import type { DaneDarowizny } from '#pit/DaneDarowizny';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { DataFormatter } from '#util/DataFormatter';
import { EntryList } from './EntryList';

const LONGEST_NAME = 60;

const sumOf = ({ kwotaMalzonek, kwotaPodatnik }: DaneDarowizny) => kwotaPodatnik + kwotaMalzonek;

function describe(donation: DaneDarowizny) {
  const { nazwa = '' } = donation;
  return (
    <>
      <div>
        <b>NAZWA</b> {nazwa.length > LONGEST_NAME ? `${nazwa.slice(0, LONGEST_NAME)}...` : nazwa}
      </div>
      <div>
        <b>KWOTA</b> {DataFormatter.formatCurrencyNumber(sumOf(donation))}
      </div>
    </>
  );
}

function Donations({ page: { dane, kreator } }: { page: ContentContext }) {
  return (
    <EntryList
      entries={dane.darowiznyArr.source}
      icon={Icons.CASH}
      of="darowizny"
      addLabel="Dodaj dane darowizny"
      describe={describe}
      onAdd={() => kreator.darowiznyAdd()}
      onEdit={(donation) => kreator.darowiznyEdit(donation)}
      onRemove={(donation) => kreator.darowiznyRemove(donation)}
    />
  );
}

/** What both persons have given away. */
export const donations: PageContent<DaneKreatora> = {
  entries: ({ dane }) => dane.darowiznyArr,
  rows: [
    {
      heading: 'Uzupełnij dane przekazanych darowizn',
      link: { label: 'Więcej o darowiznach', url: T.linkDarowizny },
    },
    { draw: Donations },
  ],
  check: ({ dane }) => {
    const { source } = dane.darowiznyArr;
    if (!source.length) return ['Dodaj darowiznę lub wróć i zrezygnuj z tego kroku'];
    // Those of an earlier return come without their amounts.
    const faulty = source.find((donation) => !donation.nazwa || sumOf(donation) <= 0);
    if (!faulty) return [];
    return [faulty.nazwa ? 'Podaj kwoty darowizn lub usuń je z listy' : 'Podaj nazwę obdarowanego lub usuń darowiznę z listy'];
  },
};

export class KreatorUlgaDarowiznyPodsumowanie extends BaseKreatorPage {
  override readonly content = donations;
}
