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
  /** Names its members. */
  income: 'praca' | 'pozarolnicza' | 'osobiscie' | 'najem' | 'autorskie' | 'inne';
  label: string;
  /** The member that says whether its group is open. */
  open: Member;
  exempt: Member[];
  deducted: Member[];
}

/** What the amounts of the deduction method leave of each income. */
export type Summed = Record<`pitzg_dochod_9_${IncomeAbroad['income']}`, number>;

/** Of such pay a part is free of tax here: what is left of it as exempt income the person has to say. */
const PARTLY_FREE: readonly Member[] = [
  'przychStosPracyDo26Roku',
  'przychStosPracyArt22Do26Roku',
  'przychStosPracyEmeryt',
  'przychUmZlecDo26Roku',
  'przychUmZlecEmeryt',
];

const total = (data: DanePrzychody, names: readonly Member[]) => ObjectUtil.summary(data, ...names);
const none = (names: readonly Member[]) => Object.fromEntries(names.map((name) => [name, 0]));

/**
 * An income that was summed up is the exempt one of a method that was just chosen, where that asks for nothing else. Both stay as
 * they are for whoever only tries the other method; an exempt income that says something else by now is the person's last word.
 */
export function carryOver(page: Page, incomes: readonly IncomeAbroad[], summed: Summed): void {
  const { data } = page;
  for (const { deducted, exempt, income, open } of incomes.filter((one) => total(data, one.deducted))) {
    const left = summed[`pitzg_dochod_9_${income}`];
    const isTold = exempt.length === 1 && !deducted.some((name) => PARTLY_FREE.includes(name) && Number(data[name]));
    if (methodOf(page) === EXEMPT) Object.assign(data, none(exempt), isTold && { [exempt[0]]: left, [open]: true });
    else if (total(data, exempt) && total(data, exempt) !== left) Object.assign(data, none(deducted));
  }
}

/** Asks for what the other method's amounts do not tell, before they go. */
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
