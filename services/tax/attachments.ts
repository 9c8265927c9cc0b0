import { countsAny, kindsWith } from '#pit/incomeKinds';
import { ObjectUtil } from '#util/ObjectUtil';
import { isAttached } from './housing';
import type { Settlement } from './Settlement';

const FARM = kindsWith('farm');

/** Counts the attachments that the return needs: pages of the wizard wait for them. */
export function countAttachments({ dane, persons }: Settlement): void {
  for (const { who, sums } of persons) {
    sums.odliczeniaOdPodatkuPITO = ObjectUtil.summary(
      sums,
      'kwota_ulgi_art27__dekl',
      'ulga_wyszkolenie_uczniow__dekl',
      'umowa_aktywizacyjna__dekl',
      'kwota_innej_ulgi_od_podatku__dekl',
      'ulgaNaDzieci',
    );
    const suffix = who === 'podatnik' ? 'P' : 'M';
    const hasBusiness = countsAny(sums, ['DDzialalnoscGospodarcza', 'DSpolka']);
    const hasSpecialProduction = countsAny(sums, FARM);
    dane[`liczbaPITB_${suffix}`] = Number(hasBusiness);
    dane[`liczbaPITDS_${suffix}`] = Number(hasSpecialProduction && dane.showPitDS);
  }
  const hasReliefs = persons.some(({ sums }) => sums.odliczeniaOdDochoduPITO || sums.odliczeniaOdPodatkuPITO);
  dane.liczbaPITO = Number(hasReliefs);
  dane.liczbaPITD = Number(isAttached(dane));
}
