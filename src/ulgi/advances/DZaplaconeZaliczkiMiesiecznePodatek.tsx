import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { PageContent } from '#kreator/content/PageContent';
import { kindsWith } from '#pit/incomeKinds';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { Button } from '#ui/Button';
import {
  askAboutPayments,
  DUE_INFO,
  endsQuarter,
  MONTHS,
  monthNames,
  monthRows,
  type SumsPage,
  sumMonths,
  sumRow,
  whose,
} from './months';

/** Says that what was due was taken for paid, where there was anything. */
const paidInfo = (due: 'mies' | 'naj_mies') => ({
  notice: ({ data: { dzialGosp } }: SumsPage) =>
    sumMonths(dzialGosp, due) > 0
      ? 'Podstawiliśmy tu zaliczki należne, tak jakby wszystkie były zapłacone. Popraw miesiące, za które zapłaciłeś inną kwotę lub nic: tylko zapłacone zaliczki zmniejszą dopłatę albo wrócą do Ciebie jako zwrot.'
      : 'Wpisz zaliczki, które zapłaciłeś za poszczególne miesiące.',
  style: 'info' as const,
});
const OF_BUSINESS = [...kindsWith('advances'), ...kindsWith('farm')];

function sum({ data: { dzialGosp } }: SumsPage): void {
  dzialGosp._sumaZaliczekZapl = sumMonths(dzialGosp, 'zap_mies');
  dzialGosp._sumaZaliczekNajem = sumMonths(dzialGosp, 'naj_mies');
  dzialGosp._sumaZaliczekNajemZapl = sumMonths(dzialGosp, 'naj_zap_mies');
}

/** What was due stands in for what was paid; `everywhere` also where an amount was typed. */
function copyDue({ data: { dzialGosp } }: SumsPage, due: string, paid: string, everywhere = false): void {
  const record = dzialGosp as unknown as Record<string, number>;
  for (const month of MONTHS) if (everywhere || !record[paid + month]) record[paid + month] = record[due + month];
}

function CopyButton({ page }: { page: SumsPage }) {
  const copy = () => {
    copyDue(page, 'mies', 'zap_mies', true);
    sum(page);
    page.refresh();
  };
  return (
    <Button modifier="outline" onClick={copy}>
      Skopiuj kwoty z należnych zaliczek
    </Button>
  );
}

/** Advances that were paid on a business. */
export const businessAdvancesPaid: PageContent<SumyPrzychody> = {
  record: 'sumy',
  rows: [
    {
      heading: (page) =>
        `Zapłacone zaliczki na podatek dochodowy z tytułu prowadzenia działalności gospodarczej ${whose(page)} (zaokrąglone do pełnych złotych)`,
    },
    paidInfo('mies'),
    { draw: CopyButton, from: '2020' },
    {
      name: 'dzialGosp._pitMit',
      type: FieldTypes.CBX,
      label: 'Płacę podatek od nieruchomości komercyjnych wartych powyżej 10 mln zł (art. 30g)',
    },
    ...monthRows('dzialGosp.zap_mies', ({ data, rok }, month) => rok < '2020' || endsQuarter(month) || !data.zaliczki_kwartalne),
    sumRow('_sumaZaliczekZapl'),
  ],
  open(page) {
    if (!page.data.zaplacone_zaliczki_wypelnione) copyDue(page, 'mies', 'zap_mies');
    page.data.zaplacone_zaliczki_wypelnione = true;
    sum(page);
  },
  change(page, name) {
    sum(page);
    const { dzialGosp } = page.data;
    if (name !== 'dzialGosp._pitMit' || !dzialGosp._pitMit) return;
    // The program on the computer settles that tax.
    dzialGosp._pitMit = false;
    page.kreator.downloadZelvo();
  },
  remarks: (page) => askAboutPayments(page, monthNames('dzialGosp.zap_mies'), OF_BUSINESS),
};

/** Advances due on rent, until 2021. */
export const rentAdvancesDue: PageContent<SumyPrzychody> = {
  record: 'sumy',
  rows: [
    {
      heading: (page) => `Należne zaliczki na podatek dochodowy z tytułu najmu ${whose(page)} (zaokrąglone do pełnych złotych)`,
    },
    ...monthRows('dzialGosp.naj_mies'),
    sumRow('_sumaZaliczekNajem'),
    { notice: DUE_INFO, style: 'info' },
  ],
  open: sum,
  change: sum,
  remarks: (page) => askAboutPayments(page, monthNames('dzialGosp.naj_mies'), ['DNajem']),
};

/** Advances that were paid on rent. */
export const rentAdvancesPaid: PageContent<SumyPrzychody> = {
  record: 'sumy',
  rows: [
    {
      heading: (page) => `Zapłacone zaliczki na podatek dochodowy z tytułu najmu ${whose(page)} (zaokrąglone do pełnych złotych)`,
    },
    ...monthRows('dzialGosp.naj_zap_mies'),
    sumRow('_sumaZaliczekNajemZapl'),
    paidInfo('naj_mies'),
  ],
  open(page) {
    if (!page.data.naj_zaplacone_zaliczki_wypelnione) copyDue(page, 'naj_mies', 'naj_zap_mies');
    page.data.naj_zaplacone_zaliczki_wypelnione = true;
    sum(page);
  },
  change: sum,
  remarks: (page) => askAboutPayments(page, monthNames('dzialGosp.naj_zap_mies'), ['DNajem']),
};

export class DZaliczkiMiesiecznePodatekNajem extends BaseKreatorPage {
  override readonly content = rentAdvancesDue;
}

export class DZaplaconeZaliczkiMiesiecznePodatek extends BaseKreatorPage {
  override readonly content = businessAdvancesPaid;
}

export class DZaplaconeZaliczkiMiesiecznePodatekNajem extends BaseKreatorPage {
  override readonly content = rentAdvancesPaid;
}
