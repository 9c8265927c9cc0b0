import { countsAny } from '#pit/incomeKinds';
import { keepsLedger } from '#pit/ledgers';
import { ObjectUtil } from '#util/ObjectUtil';
import { isAttached } from './housing';
import type { Settlement } from './Settlement';

/** Counts the attachments that the return needs: pages of the wizard wait for them. */
export function countAttachments({ dane, persons }: Settlement): void {
  for (const { who, incomes, sums } of persons) {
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
    dane[`liczbaPITB_${suffix}`] = Number(hasBusiness);
    dane[`liczbaPITDS_${suffix}`] = Number(incomes.some((income) => keepsLedger(dane, income)));
  }
  const hasReliefs = persons.some(({ sums }) => sums.odliczeniaOdDochoduPITO || sums.odliczeniaOdPodatkuPITO);
  dane.liczbaPITO = Number(hasReliefs);
  dane.liczbaPITD = Number(isAttached(dane));
}
