import type { Taxation } from '#pit/incomeKinds';
import { lawOf } from '#pit/law';
import { RESEARCH_DEDUCTIONS, researchShare } from '#pit/researchDeductions';
import { grosze, money, share, total } from './amounts';
import type { Deductions } from './Deductions';
import { LINEAR_RATE } from './linearTax';
import { setAmounts } from './results';
import type { Person, Settlement } from './Settlement';

const NAME = 'Ulga na badania i rozwój';

/** Costs of earlier years, and the refund for what a new business could not deduct, came a year after the relief. */
const FIRST_YEAR = '2016';

/** Deducts the costs of research and development from the income of the business. */
export function deductResearch(
  settlement: Settlement,
  { sums, who, whose }: Person,
  taxation: Taxation,
  deductions: Deductions,
): void {
  const { dane, year } = settlement;
  const own = who === 'podatnik' ? 'Podatnik' : 'Malzonek';
  const form = dane[`danePITBR${own}`];
  if (!dane[`aktywnaPitBR${own}`] || !form) return;
  if (taxation === 'lumpSum') {
    settlement.noteNotHere(NAME + whose);
    return;
  }

  const ofYear = RESEARCH_DEDUCTIONS.map(({ costs, kind, name }) => {
    const entered = grosze(form[name]);
    const spent = total(costs.map((cost) => grosze(form[cost])));
    const most = share(spent, researchShare(year, kind, Boolean(form.p7)), 100);
    if (entered > most)
      settlement.noteCapped(`${NAME}${whose}`, entered, most, 'bo ustawa pozwala odliczyć tylko taką część kosztów');
    return Math.min(entered, most);
  });
  const isFirst = year === FIRST_YEAR;
  const entitled = total(ofYear) + (isFirst ? 0 : grosze(form.p19));
  const granted = deductions.takeOfBusiness(NAME, entitled);
  const rate = taxation === 'linear' ? LINEAR_RATE : lawOf(year).rates[0];
  const refund = isFirst ? 0 : Math.min(grosze(form.p22), share(entitled - granted, rate, 100));
  if (refund) {
    settlement.explain(
      `Zwrot za badania i rozwój${whose}`,
      `Za koszty, których nie pokrył dochód nowej firmy, urząd zwróci ${money(refund)}. Tej kwoty nie ma w wyniku zeznania.`,
    );
  }
  setAmounts(sums, { odliczeniaPITBRakt: granted });
}
