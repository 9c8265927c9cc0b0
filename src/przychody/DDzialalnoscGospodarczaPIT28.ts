import { FieldTypes } from '#fields/FieldTypes';
import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { carOfFirm } from '#pit/incomeKinds';
import { KreatorPrzychody } from './KreatorPrzychody';
import { ofRegister } from './ledger';
import { aboveLimit, art17, noAttachment, revenueRow } from './lumpSum';
import { ownNIP } from './ownNIP';
import { kindOfBusiness, placeOfBusiness } from './placeOfBusiness';

const ofArt17 = art17('art17_');

/** A business under the person's own name, taxed by its revenue. */
export const lumpSumBusiness: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    noAttachment,
    { name: 'nazwa', type: FieldTypes.TEXT, label: 'Nazwa firmy' },
    ownNIP(),
    kindOfBusiness,
    placeOfBusiness,
    aboveLimit('dzial_85125', 'z działalności gospodarczej'),
    { heading: 'Przychody z działalności prowadzonej na własne nazwisko' },
    ofRegister,
    revenueRow('dzial_'),
    { notice: ({ rok }) => `Sprzedałeś prywatnie ${carOfFirm(rok)}? Dolicz jego cenę przy stawce 3%.`, style: 'info' },
    ...ofArt17.rows,
  ],
  open: ofArt17.open,
  save: ofArt17.save,
};

export class DDzialalnoscGospodarczaPIT28 extends KreatorPrzychody {
  override readonly content = lumpSumBusiness;
}
