import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { advancesRows, followProduction, openProduction, productionRows, saveProduction } from './farm';
import { KreatorPrzychody } from './KreatorPrzychody';
import { checkShare, OF_FARM, partnershipName, shareRows, sumShare } from './partnership';

/** A person's part of a partnership's special agricultural production. */
export const farmPartnership: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [partnershipName, ...productionRows, ...shareRows(OF_FARM), ...advancesRows],
  open(page) {
    openProduction(page);
    sumShare(page, OF_FARM);
  },
  change(page, name) {
    followProduction(page, name);
    sumShare(page, OF_FARM, name);
  },
  check: checkShare,
  save: saveProduction,
};

export class DRolnaSpecjalnaSpolka extends KreatorPrzychody {
  override readonly content = farmPartnership;
}

export class DRolnaSpecjalnaSpolkaLiniowy extends DRolnaSpecjalnaSpolka {}
