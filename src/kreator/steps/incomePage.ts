import type { DanePrzychody } from '#pit/DanePrzychody';
import { type IncomePage, incomeKind, incomeKinds } from '#pit/incomeKinds';

/** No income: such an entry leads to the contributions that the person pays himself. */
const CONTRIBUTIONS = 'DUbezpieczenieSpolZdr';

/** The page on which an income is entered; an unknown kind is shown as a PIT-11. */
export function incomePage({ typ }: DanePrzychody): IncomePage | typeof CONTRIBUTIONS {
  if (typ === CONTRIBUTIONS) return CONTRIBUTIONS;
  return ((incomeKind(typ) ?? incomeKinds.DPit11).page ?? typ) as IncomePage;
}
