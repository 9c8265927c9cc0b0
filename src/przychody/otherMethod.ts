import type { ContentContext } from '#kreator/content/ContentContext';
import type { MemberName } from '#kreator/content/FieldName';
import type { Remark } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { MathUtil } from '#util/MathUtil';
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
  /** Revenue and costs, where the exempt income tells them. */
  told?: [revenue: Member, cost: Member];
}

/** Of such pay a part is free of tax here: what is left of it as exempt income the person has to say. */
const PARTLY_FREE: readonly Member[] = [
  'przychStosPracyDo26Roku',
  'przychStosPracyArt22Do26Roku',
  'przychStosPracyEmeryt',
  'przychUmZlecDo26Roku',
  'przychUmZlecEmeryt',
];

const total = (data: DanePrzychody, names: readonly Member[]) => ObjectUtil.summary(data, ...names);

/** What the amounts of the other method say in the fields of the one that was just chosen, if they mean the same. */
function translate(page: Page, { deducted, income, told }: IncomeAbroad): Partial<DanePrzychody> | null {
  const { data } = page;
  if (methodOf(page) !== EXEMPT) {
    // A business has a page of its own since 2020.
    if (!told || !deducted.length) return null;
    const left = Number(data[`pitzg_dochod_8_${income}`]);
    const revenue = Math.max(left, income === 'pozarolnicza' ? Number(data.pitzg_przychod_8_pozarolnicza) : 0);
    return { [told[0]]: revenue, [told[1]]: MathUtil.round(revenue - left) };
  }
  if (deducted.some((name) => PARTLY_FREE.includes(name) && Number(data[name]))) return null;
  const left = { [`pitzg_dochod_8_${income}`]: data[`pitzg_dochod_9_${income}`] };
  return income === 'pozarolnicza' ? { ...left, pitzg_przychod_8_pozarolnicza: data.przychDzialGosp } : left;
}

/**
 * Carries what was entered over to the fields of a method that was just chosen. Whoever only tries the other one finds his amounts
 * again; those that he has corrected there meanwhile are out of date.
 */
export function carryOver(page: Page, incomes: readonly IncomeAbroad[]): void {
  const { data, replaced } = page;
  const [now, before] = methodOf(page) === EXEMPT ? (['exempt', 'deducted'] as const) : (['deducted', 'exempt'] as const);
  const found = replaced.get('method') as Partial<DanePrzychody> | undefined;
  for (const income of incomes) {
    const isEntered = found ? income[before].some((name) => data[name] !== found[name]) : total(data, income[before]);
    if (!isEntered) continue;
    Object.assign(data, translate(page, income) ?? Object.fromEntries(income[now].map((name) => [name, 0])));
    if (total(data, income[now])) Object.assign(data, { [income.open]: true });
  }
  replaced.set('method', Object.fromEntries(incomes.flatMap((income) => income[now]).map((name) => [name, data[name]])));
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
