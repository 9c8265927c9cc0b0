import type { FieldName } from '#kreator/content/FieldName';
import type { FieldRow, LineRow } from '#kreator/content/PageContent';
import { Config } from '#settings/Config';
import { byQuarter } from '../advances/months';

type MonthName = (typeof Config.MONTHS_KEYS)[number];

/** Whole złote for each month, in members whose names end in the month's. */
export function namedMonthRows<R>(memberOf: (month: MonthName) => FieldName<R>): LineRow<R>[] {
  const months = Config.MONTHS_KEYS.map(
    (month, index): FieldRow<R> => ({
      name: memberOf(month),
      label: Config.MONTHS[index],
      props: { integer: true },
    }),
  );
  return byQuarter(months);
}
