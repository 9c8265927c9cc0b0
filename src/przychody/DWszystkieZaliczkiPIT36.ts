import { FieldTypes } from '#fields/FieldTypes';
import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { KreatorPrzychody } from './KreatorPrzychody';

/** An entry that asks for the step of the person's own advances. */
export const ownAdvances: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    { name: 'nazwa', type: FieldTypes.TEXT, label: 'Nazwa przychodu' },
    { notice: 'Kwoty zaliczek wpiszesz w kroku „Należne zaliczki samodzielne”.', style: 'info' },
  ],
};

export class DWszystkieZaliczkiPIT36 extends KreatorPrzychody {
  override readonly content = ownAdvances;
}
