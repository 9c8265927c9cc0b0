import type { EdeklaracjaStatus } from '#data/EdeklaracjaStatus';
import { deployment } from '#settings/deployment';
import { T } from '#texts/T';
import { format } from '#util/format';

/** The office has a declaration of this kind already. */
export const DUPLICATE = 411;

/** What the office has answered; what the taxpayer can mend by himself in plain words. */
export function answerText({ status, statusOpis }: EdeklaracjaStatus): string | null {
  if (status === DUPLICATE) return format(T.edeklaracjeStatus411, deployment.government.portalName);
  return status === 414 ? T.edeklaracjeStatus414 : statusOpis;
}

/** How a refusal is told in a line, behind the name of the declaration. */
export function refusalText({ status }: EdeklaracjaStatus): string {
  return status === DUPLICATE ? 'urząd ma już taką deklarację' : 'urząd nie przyjął deklaracji';
}
