import type { DanePrzychody } from '#pit/DanePrzychody';
import { type IncomePage, incomeKind, incomeKinds } from '#pit/incomeKinds';

/** The page on which an income is entered; an unknown kind is shown as a PIT-11. */
export function incomePage({ typ }: DanePrzychody): IncomePage {
  return ((incomeKind(typ) ?? incomeKinds.DPit11).page ?? typ) as IncomePage;
}
