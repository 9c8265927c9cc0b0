import { BaseKreatorPage, type BaseKreatorPageProps } from '#kreator/BaseKreatorPage';
import type { PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { type ReliefName, reliefs } from '#pit/reliefs';
import type { SumyPrzychody } from '#pit/SumyPrzychody';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { Config } from '#settings/Config';
import { HelpIcon } from '#ui/HelpIcon';
import { format } from '#util/format';
import { amountRows, missingAmount } from './personalAmounts';

/** One amount of each person, for any of the deductions that need no more. */
export function incomeDeduction(relief: ReliefName): PageContent<DaneKreatora> {
  // The sums hold the amount under the name of the relief.
  const name = relief as ReliefName & keyof SumyPrzychody;
  const { amountName, article, info, limit, ofIncome, share, warning } = reliefs[relief].deduction!;
  return {
    rows: [
      {
        notice: () => (
          <>
            {format(info, `${share}%`, ZelvoUtils.formatAmountNoWrap(limit, 0), `${ofIncome}%`)}{' '}
            <HelpIcon label="Więcej o uldze" url={Config.PUBLIC_URL + article} />
          </>
        ),
        style: 'info',
      },
      ...(warning ? [{ notice: warning, style: 'warning' as const }] : []),
      ...amountRows({
        name,
        label: ({ genitive }) => `Podaj wartość ${amountName} poniesionych przez ${genitive}`,
        limit: () => limit,
        counted: (sums) => (Number(sums[name]) * share) / 100,
      }),
    ],
    check: (page) => missingAmount(page, name, `Uzupełnij kwotę ${amountName} lub wróć i zrezygnuj z tego kroku`),
  };
}

export class KreatorUlgaOdliczenieOdDochodu extends BaseKreatorPage<{ name: ReliefName } & BaseKreatorPageProps> {
  override readonly content = incomeDeduction(this.props.name);
}
