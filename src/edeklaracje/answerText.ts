import type { EdeklaracjaStatus } from '#data/EdeklaracjaStatus';
import { EdeklaracjeUtil } from '#data/EdeklaracjeUtil';
import { deployment } from '#settings/deployment';
import { T } from '#texts/T';
import { format } from '#util/format';

/** The office has a declaration of this kind already. */
export const DUPLICATE = 411;

/** It does not know the taxpayer by the income that he has entered. */
export const WRONG_INCOME = 414;

/** What the office has answered, and what the taxpayer can mend by himself in plain words. */
export function answerText({ dateSend, status, statusOpis }: EdeklaracjaStatus): string | null {
  if (status === DUPLICATE) return format(T.edeklaracjeStatus411, deployment.government.portalName);
  if (status !== WRONG_INCOME) return statusOpis;
  return format(T.edeklaracjeStatus414, EdeklaracjeUtil.getPrzychodRok(dateSend ? new Date(dateSend) : undefined));
}

/** How a refusal is told in a line, behind the name of the declaration. */
export function refusalText({ status }: EdeklaracjaStatus): string {
  return status === DUPLICATE ? 'urząd ma już taką deklarację' : 'urząd nie przyjął deklaracji';
}
