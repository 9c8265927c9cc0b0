import type { ReactNode } from 'react';
import type { DaneSum } from '#pit/DaneSum';
import { KreatorPodsumowanieSumy } from '#przychody/KreatorPodsumowanieSumy';
import { DataFormatter } from '#util/DataFormatter';

interface ReturnOutcomeProps {
  /** The total of the incomes, then what there is to pay and what comes back. */
  sums: DaneSum[];
  children: ReactNode;
}

/** What the taxpayer has come to learn, first and large; then how the return stands, and the totals behind it. */
export function ReturnOutcome({ children, sums }: ReturnOutcomeProps) {
  const [, toPay, refund] = sums;
  const due = [toPay, refund].filter((sum) => sum?.value > 0);
  // Even accounts are news as well.
  const results = due.length ? due : sums.slice(1, 2);
  return (
    <section className="ReturnOutcome">
      <dl>
        {results.map((sum) => (
          <div key={sum.id} className={sum === refund ? 'refund' : undefined}>
            <dt>{sum.label}</dt>
            <dd>{DataFormatter.formatCurrencyNumber(sum.value)}</dd>
          </div>
        ))}
      </dl>
      {children}
      <KreatorPodsumowanieSumy sums={sums.filter((sum) => !results.includes(sum))} />
    </section>
  );
}
