import type { MemberName } from '#kreator/content/FieldName';
import type { Remark } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { ZelvoUtils } from '#pit/ZelvoUtils';

type Member = MemberName<DanePrzychody>;

/** Before amounts go that the form chosen last has no fields for: `choice` is where another one is chosen. */
export function askAboutLost(
  data: DanePrzychody,
  form: string,
  choice: Member,
  amounts: readonly Member[],
): Remark<DanePrzychody>[] {
  const entered = amounts.filter((name) => Number(data[name])).map((name) => ZelvoUtils.formatAmountNoWrap(data[name]));
  if (!entered.length) return [];
  const question = `${form} nie ma pól dla kwot wpisanych wcześniej (${entered.join(', ')}), więc nie zostaną zapisane. Czy wrócić do modyfikacji danych?`;
  return [{ id: 'lost', question, field: choice }];
}
