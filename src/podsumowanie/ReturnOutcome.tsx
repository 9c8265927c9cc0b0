import type { ReactNode } from 'react';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { DaneSum } from '#pit/DaneSum';
import { KreatorPodsumowanieSumy } from '#przychody/KreatorPodsumowanieSumy';
import { DataFormatter } from '#util/DataFormatter';

/** The total of the incomes, then what there is to pay and what comes back. A correction counts what was settled before, too. */
function sumsOf(dane: DaneKreatora): DaneSum[] {
  const [income, ...balance] = dane._daneSum.source;
  if (!income || !dane.isCorrection()) return dane._daneSum.source;
  return [income, ...balance.map(({ label, value }) => new DaneSum(`${label} za cały rok`, value))];
}

/** What the taxpayer has come to learn, first and large; then how the return stands, and the totals behind it. */
export function ReturnOutcome({ children, dane }: { children: ReactNode; dane: DaneKreatora }) {
  const difference = dane.difference();
  const sums = sumsOf(dane);
  const [, toPay, refund] = sums;
  const due = [toPay, refund].filter((sum) => sum?.value > 0);
  // Even accounts are news as well.
  const ofYear = due.length ? due : sums.slice(1, 2);
  const isMore = difference !== undefined && difference > 0;
  const ofCorrection = new DaneSum(`Różnica do ${isMore ? 'zwrotu' : 'zapłaty'}`, Math.abs(difference ?? 0));
  const results = difference === undefined ? ofYear : [ofCorrection];
  return (
    <section className="ReturnOutcome">
      <dl>
        {results.map((sum) => (
          <div key={sum.label} className={isMore || (sum === refund && !dane.isCorrection()) ? 'refund' : undefined}>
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
