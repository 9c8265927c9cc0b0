import type { FieldRow } from '#kreator/content/PageContent';
import { Config } from '#settings/Config';

/** Whole złote for each month, in members whose names end in the month's. */
export function namedMonthRows(prefix: string): FieldRow[] {
  return Config.MONTHS_KEYS.map((month, index) => ({
    name: prefix + month,
    label: Config.MONTHS[index],
    props: { integer: true },
  }));
}
