import type { ContentContext } from '#kreator/content/ContentContext';
import type { MemberName } from '#kreator/content/FieldName';
import type { Remark } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { ObjectUtil } from '#util/ObjectUtil';
import { EXEMPT, methodOf } from './abroad';

type Page = ContentContext<DanePrzychody>;
type Member = MemberName<DanePrzychody>;

/** An income from abroad with what each method asks for: the income alone where it is exempt, else revenue, costs and tax. */
export interface IncomeAbroad {
  label: string;
  exempt: Member[];
  deducted: Member[];
}

const total = (data: DanePrzychody, names: readonly Member[]) => ObjectUtil.summary(data, ...names);

/** Names the amounts of the other method, and asks for those of this one, before they go. */
export function askForOtherAmounts(page: Page, incomes: readonly IncomeAbroad[]): Remark<DanePrzychody>[] {
  const { data } = page;
  const [now, before] = methodOf(page) === EXEMPT ? (['exempt', 'deducted'] as const) : (['deducted', 'exempt'] as const);
  const lost = incomes.filter((income) => total(data, income[before]) && !total(data, income[now]));
  if (!lost.length) return [];
  const amounts = lost.map((income) => {
    const entered = income[before].filter((name) => Number(data[name])).map((name) => ZelvoUtils.formatAmountNoWrap(data[name]));
    return `${income.label} (${entered.join(', ')})`;
  });
  const question = `Ta metoda ma inne pola, więc wpisane wcześniej kwoty nie zostaną zapisane: ${amounts.join('; ')}. Czy chcesz wpisać nowe?`;
  return [{ id: 'other method', question, field: lost[0][now][0] }];
}
