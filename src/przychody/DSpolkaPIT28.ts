import { FieldTypes } from '#fields/FieldTypes';
import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { KreatorPrzychody } from './KreatorPrzychody';
import { aboveLimit, art17Row, revenueRow } from './lumpSum';

/** The share of one partner is never the whole. */
const isWhole = ({ udzialy }: DanePrzychody) => Number(udzialy) >= 100;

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
    { notice: 'Przychody z udziałów muszą być mniejsze niż 100%', style: 'warning', when: ({ data }) => isWhole(data) },
    aboveLimit('s_dzial_85125', 'ze spółki'),
    { heading: 'Przychody spółki' },
    revenueRow('s_dzial_'),
    { heading: 'Przychody z art. 17' },
    art17Row('s_art17_'),
  ],
  check: ({ data }) => (isWhole(data) ? ['Przychody z udziałów muszą być mniejsze niż 100%'] : []),
};

export class DSpolkaPIT28 extends KreatorPrzychody {
  override readonly content = lumpSumPartnership;
}
