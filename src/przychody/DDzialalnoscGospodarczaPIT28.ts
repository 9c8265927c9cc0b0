import { FieldTypes } from '#fields/FieldTypes';
import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { KreatorPrzychody } from './KreatorPrzychody';
import { aboveLimit, art17Members, art17Row, clearArt17, noAttachment, revenueRow } from './lumpSum';
import { kindOfBusiness, placeOfBusiness } from './placeOfBusiness';

/** A business under the person's own name, taxed by its revenue. */
export const lumpSumBusiness: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    noAttachment,
    { name: 'nazwa', type: FieldTypes.TEXT, label: 'Nazwa firmy' },
    kindOfBusiness,
    placeOfBusiness,
    aboveLimit('dzial_85125', 'z działalności gospodarczej'),
    { heading: 'Przychody z działalności prowadzonej na własne nazwisko' },
    revenueRow('dzial_'),
    { name: 'cbxArt17', type: FieldTypes.CBX, label: 'Chcę wpisać przychody z art. 17' },
    { block: [{ heading: 'Przychody z art. 17' }, art17Row('art17_')], when: ({ data }) => data.cbxArt17 },
  ],
  open({ data }) {
    data.cbxArt17 = art17Members.some((name) => data[name]);
  },
  save({ data }) {
    if (!data.cbxArt17) clearArt17(data);
  },
};

export class DDzialalnoscGospodarczaPIT28 extends KreatorPrzychody {
  override readonly content = lumpSumBusiness;
}
