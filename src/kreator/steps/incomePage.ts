import type { DanePrzychody } from '#pit/DanePrzychody';
import { incomeKind, incomeKinds } from '#pit/incomeKinds';

/** The page on which an income is entered; an unknown kind is shown as a PIT-11. */
export function incomePage({ typ }: DanePrzychody): string {
  return (incomeKind(typ) ?? incomeKinds.DPit11).page ?? typ;
}
