import type { IncomeForm } from '#pit/incomeKinds';
import { Config } from '#settings/Config';
import { DataFormatter } from '#util/DataFormatter';
import type { Section } from '../writePDF';
import type { Asked } from './rows';

const FLAT_TAX: Partial<Record<IncomeForm, string>> = {
  PIT38: 'kwota_pit38_zryczaltowany_dochodowy_',
  PIT39: 'pit39_zryczaltowany_dochodowy_',
};

/** What a person told month by month, and what it comes to. */
export function listMonths({ dane, prefix, sums, whose }: Asked): Section {
  const [form] = dane.arrAktywneDeklaracje as IncomeForm[];
  const of = (record: object, member: string) => (month: number) => Number((record as any)[member + (month + 1)]) || 0;
  const named = (record: object, member: string) => (month: number) =>
    Number((record as any)[member + Config.MONTHS_KEYS[month]]) || 0;
  const flat = FLAT_TAX[form];
  const columns = (
    [
      [form === 'PIT28' ? 'ryczałt' : 'zaliczki należne', of(sums.dzialGosp, 'mies')],
      ['zaliczki zapłacone', of(sums.dzialGosp, 'zap_mies')],
      ['najem: należne', of(sums.dzialGosp, 'naj_mies')],
      ['najem: zapłacone', of(sums.dzialGosp, 'naj_zap_mies')],
      ['bez płatnika', of(sums, 'samodzielne_zaliczki_mies')],
      ['zryczałtowany', flat ? named(sums, flat) : of(sums, 'pit36_kwota_zryczaltowany_dochodowy_')],
      ['odsetki', dane.odsetki_naliczone ? named(dane, `${prefix}kwota_odsetki_naliczone_`) : () => 0],
    ] as const
  ).filter(([, amountIn]) => Config.MONTHS.some((_, month) => amountIn(month)));
  const cell = (value: number, strong = false) => (value ? { value: DataFormatter.formatNumber(value), strong } : undefined);
  const rows = Config.MONTHS.map((label, month) => ({ label, cells: columns.map(([, amountIn]) => cell(amountIn(month))) }));
  const sums12 = columns.map(([, amountIn]) => Config.MONTHS.reduce((sum, _, month) => sum + amountIn(month), 0));
  return {
    title: `Według miesięcy${whose}`,
    columns: columns.map(([title]) => title),
    rows: columns.length
      ? [...rows.filter(({ cells }) => cells.some(Boolean)), { label: 'Razem', cells: sums12.map((sum) => cell(sum, true)) }]
      : [],
  };
}
