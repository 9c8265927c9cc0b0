import type { LineRow } from '#kreator/content/PageContent';
import { Config } from '#settings/Config';
import { byQuarter } from '../advances/months';

/** Whole złote for each month, in members whose names end in the month's. */
export function namedMonthRows(prefix: string): LineRow[] {
  const months = Config.MONTHS_KEYS.map((month, index) => ({
    name: prefix + month,
    label: Config.MONTHS[index],
    props: { integer: true },
  }));
  return byQuarter(months);
}
