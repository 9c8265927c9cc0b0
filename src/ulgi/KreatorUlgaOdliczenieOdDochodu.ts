import { BaseKreatorPage, type BaseKreatorPageProps } from '#kreator/BaseKreatorPage';
import type { PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { Stale } from '#pit/Stale';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { amountRows, missingAmount } from './personalAmounts';

interface Deduction {
  /** The member of each person's sums that holds the amount. */
  name: keyof SumyPrzychody & string;
  header: string;
  /** The article on the deduction. */
  url: string;
  notifyContent: string;
  /** What is entered, in the genitive. */
  amountName: string;
  alertText?: string;
}

/** The most that is deducted, and how much of what is entered counts. */
const LIMITS: Partial<Record<keyof SumyPrzychody, { most: number; share: number }>> = {
  odliczenieNabycieAkcji: { most: Stale.limitNabycieAkcji, share: 0.5 },
  odliczenieZwiekPrzychSprzed: { most: Stale.limitZwiekPrzychSprzed, share: 1 },
};

/** One amount of each person for any of the deductions that need no more. */
export function incomeDeduction({
  alertText,
  amountName,
  header,
  name,
  notifyContent,
  url,
}: Deduction): PageContent<DaneKreatora> {
  const { most, share = 1 } = LIMITS[name] ?? {};
  return {
    rows: [
      { heading: header, link: { label: 'Więcej o uldze', url } },
      { notice: notifyContent, style: 'info' },
      ...(alertText ? [{ notice: alertText, style: 'warning' as const }] : []),
      ...amountRows({
        name,
        label: ({ genitive }) => `Podaj wartość ${amountName} poniesionych przez ${genitive}`,
        limit: () => most,
        counted: (sums) => Number(sums[name]) * share,
      }),
    ],
    check: (page) => missingAmount(page, name, `Uzupełnij kwotę ${amountName} na ${header} lub wróć i zrezygnuj z tego kroku`),
  };
}

export class KreatorUlgaOdliczenieOdDochodu extends BaseKreatorPage<Deduction & BaseKreatorPageProps> {
  override readonly content = incomeDeduction(this.props);
}
