import { FieldTypes } from '#fields/FieldTypes';
import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { advancesRows, followProduction, openProduction, productionRows, saveProduction } from './farm';
import { KreatorPrzychody } from './KreatorPrzychody';
import { costsOfLedger } from './ledger';

/** Special agricultural production under the person's own name. */
export const farm: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    { name: 'nazwa', type: FieldTypes.NAZWA, label: 'Nazwa gospodarstwa' },
    ...productionRows,
    { name: 'przychSpecjalnaRolna', label: 'Przychody ze specjalnej produkcji rolnej' },
    { name: 'kosztSpecjalnaRolna', label: 'Koszty uzyskania przychodu', ...costsOfLedger },
    ...advancesRows,
  ],
  open: openProduction,
  change: followProduction,
  save: saveProduction,
};

export class DRolnaSpecjalna extends KreatorPrzychody {
  override readonly content = farm;
}

export class DRolnaSpecjalnaLiniowy extends DRolnaSpecjalna {}
