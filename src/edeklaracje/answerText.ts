import type { EdeklaracjaStatus } from '#data/EdeklaracjaStatus';
import { T } from '#texts/T';

/** What the office has answered; what the taxpayer can mend by himself in plain words. */
export function answerText({ status, statusOpis }: EdeklaracjaStatus): string | null {
  if (status === 411) return T.edeklaracjeStatus411;
  return status === 414 ? T.edeklaracjeStatus414 : statusOpis;
}
