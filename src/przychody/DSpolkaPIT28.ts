import { FieldTypes } from '#fields/FieldTypes';
import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { KreatorPrzychody } from './KreatorPrzychody';
import { ofRegister } from './ledger';
import { aboveLimit, art17, revenueRow } from './lumpSum';

/** The share of one partner is never the whole. */
const BELOW_WHOLE = 'Przychody z udziałów muszą być mniejsze niż 100%';
const isWhole = ({ udzialy }: DanePrzychody) => Number(udzialy) >= 100;

const ofArt17 = art17('s_art17_');

/** A partnership that is taxed by its revenue: the amounts of all partners, and the person's share. */
export const lumpSumPartnership: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    { name: 'nazwa', type: FieldTypes.TEXT, label: 'Nazwa spółki', required: true },
    { name: 'rodzaj_dzialalnosci', type: FieldTypes.TEXT, label: 'Rodzaj działalności', to: '2018' },
    { name: 'miejsce', type: FieldTypes.MIEJSCOWOSC, label: 'Miejsce działalności', required: true, to: '2018' },
    { name: 'regon', type: FieldTypes.REGON, label: 'REGON', to: '2018' },
    { name: 'nip', type: FieldTypes.NIP, label: 'NIP', required: true },
    { name: 'udzialy', label: 'Udział podatnika w przychodach spółki w %', required: true },
    { notice: BELOW_WHOLE, style: 'warning', when: ({ data }) => isWhole(data) },
    aboveLimit('s_dzial_85125', 'ze spółki'),
    { heading: 'Przychody spółki' },
    ofRegister,
    revenueRow('s_dzial_'),
    ...ofArt17.rows,
  ],
  open: ofArt17.open,
  check: ({ data }) => (isWhole(data) ? [BELOW_WHOLE] : []),
  save: ofArt17.save,
};

export class DSpolkaPIT28 extends KreatorPrzychody {
  override readonly content = lumpSumPartnership;
}
