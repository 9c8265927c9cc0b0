import { ObjectUtil } from '#util/ObjectUtil';

/** They end the names of twelve members each: "mies1" to "mies12", or the like. */
export const MONTHS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12] as const;
type Month = (typeof MONTHS)[number];

/** The sum of months, by default of all. */
export function sumMonths(record: Record<string, any>, prefix: string, months: readonly Month[] = MONTHS): number {
  return ObjectUtil.summary(record, ...months.map((month) => prefix + month));
}
