import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { PageContent } from '#kreator/content/PageContent';
import { kindsWith } from '#pit/incomeKinds';
import { sumMonths } from '#pit/months';
import { PaidAdvances } from '#pit/PaidAdvances';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { askAboutPaidTwice } from '#przychody/ownAdvances';
import { Button } from '#ui/Button';
import {
  activityOf,
  askAboutPayments,
  DUE_INFO,
  endsQuarter,
  monthNames,
  monthRows,
  paidOn,
  SUM_OF_YEAR,
  type SumsPage,
  sumRow,
  whose,
} from './months';

/** Says that what was due was taken for paid, where it was. */
const paidInfo = (on: 'business' | 'rent') => ({
  notice: ({ data }: SumsPage) =>
    `Wpisujemy zaliczki ZAPŁACONE za poszczególne miesiące.${new PaidAdvances(data, on).showsDue ? ' Podstawiliśmy należne. Popraw miesiące, za które zapłaciłeś inną kwotę lub nic.' : ''}`,
  style: 'info' as const,
});
const OF_BUSINESS = [...kindsWith('advances'), ...kindsWith('farm')];

function sum({ data: { dzialGosp } }: SumsPage): void {
  dzialGosp._sumaZaliczekZapl = sumMonths(dzialGosp, 'zap_mies');
  dzialGosp._sumaZaliczekNajem = sumMonths(dzialGosp, 'naj_mies');
  dzialGosp._sumaZaliczekNajemZapl = sumMonths(dzialGosp, 'naj_zap_mies');
}

function changePaid(page: SumsPage, name: string, on: 'business' | 'rent'): void {
  const [, month] = /zap_mies(\d+)$/.exec(name) ?? [];
  if (month) paidOn(page, on).type(Number(month));
  sum(page);
}

function CopyButton({ page }: { page: SumsPage }) {
  const copy = () => {
    paidOn(page, 'business').copyDue();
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
        `Zapłacone zaliczki na podatek dochodowy z tytułu prowadzenia ${activityOf(page)} ${whose(page)} (zaokrąglone do pełnych złotych)`,
    },
    paidInfo('business'),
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
    paidOn(page, 'business').open();
    sum(page);
  },
  change(page, name) {
    changePaid(page, name, 'business');
    const { dzialGosp } = page.data;
    if (name !== 'dzialGosp._pitMit' || !dzialGosp._pitMit) return;
    // The program on the computer settles that tax.
    dzialGosp._pitMit = false;
    page.kreator.downloadZelvo();
  },
  remarks: (page) => [...askAboutPayments(page, monthNames('dzialGosp.zap_mies'), OF_BUSINESS), ...askAboutPaidTwice(page.data)],
};

function followRent(page: SumsPage): void {
  paidOn(page, 'rent').follow();
  sum(page);
}

/** Advances due on rent, until 2021. */
export const rentAdvancesDue: PageContent<SumyPrzychody> = {
  record: 'sumy',
  rows: [
    {
      heading: (page) => `Należne zaliczki na podatek dochodowy z tytułu najmu ${whose(page)} (zaokrąglone do pełnych złotych)`,
    },
    { notice: DUE_INFO, style: 'info' },
    { statement: SUM_OF_YEAR },
    ...monthRows('dzialGosp.naj_mies'),
    sumRow('_sumaZaliczekNajem'),
  ],
  open: followRent,
  change: followRent,
  remarks: (page) => askAboutPayments(page, monthNames('dzialGosp.naj_mies'), ['DNajem']),
};

/** Advances that were paid on rent. */
export const rentAdvancesPaid: PageContent<SumyPrzychody> = {
  record: 'sumy',
  rows: [
    {
      heading: (page) => `Zapłacone zaliczki na podatek dochodowy z tytułu najmu ${whose(page)} (zaokrąglone do pełnych złotych)`,
    },
    paidInfo('rent'),
    ...monthRows('dzialGosp.naj_zap_mies'),
    sumRow('_sumaZaliczekNajemZapl'),
  ],
  open(page) {
    paidOn(page, 'rent').open();
    sum(page);
  },
  change: (page, name) => changePaid(page, name, 'rent'),
  remarks: (page) => [
    ...askAboutPayments(page, monthNames('dzialGosp.naj_zap_mies'), ['DNajem']),
    ...askAboutPaidTwice(page.data),
  ],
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
