import { ZelvoUtils } from '#pit/ZelvoUtils';
import type { FieldName } from './FieldName';
import type { Remark } from './PageContent';

/** Nobody pays more in advance than was earned, and a slip of two zeros would come back as a refund. `unless` says when it is right. */
export function askAboutAdvance<R>(field: FieldName<R>, advance: number, revenue: number, unless = ''): Remark<R>[] {
  if (!(advance > revenue)) return [];
  const [paid, earned] = [advance, revenue].map((amount) => ZelvoUtils.formatAmountNoWrap(amount));
  const question = `Wpisana zaliczka (${paid}) jest wyższa niż przychód, od którego ją zapłacono (${earned}). Zwrot podatku będzie przez to za wysoki${unless}. Czy wrócić do modyfikacji danych?`;
  return [{ id: `advance ${field}`, question, field }];
}
