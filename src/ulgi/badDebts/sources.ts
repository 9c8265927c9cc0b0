import type { DaneKreatora } from '#pit/DaneKreatora';
import { DaneWierzycielDluznik } from '#pit/DaneWierzycielDluznik';
import { ZelvoUtils } from '#pit/ZelvoUtils';

const { GOSPODARCZA, PIT_IP, PROD_ROZL_ZWIERZ, ROLNA_SPECJALNA } = DaneWierzycielDluznik;

/** The sources of income to which a claim or a debt of the return may belong. */
export function sourcesOf(dane: DaneKreatora): { id: string; title: string }[] {
  const codes = [GOSPODARCZA];
  if (!dane.czyPIT28()) codes.push(PIT_IP, ROLNA_SPECJALNA);
  if (dane.Rok! >= '2021' && !dane.czyPIT36L()) codes.push(PROD_ROZL_ZWIERZ);
  return codes.map((id) => ({ id, title: ZelvoUtils.getTypZrodlaTitle(id) }));
}
