import type { DaneKreatora } from '#pit/DaneKreatora';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { grosze, positive, total } from '../../tax/amounts';
import { isNumbered } from '../lines/numbered';
import type { Attachment } from './Attachment';

type Member = keyof DanePrzychody;
/** Positions of an income and of the tax paid on it abroad, with the members that make them up. */
const KINDS: readonly [income: number, revenue: Member, costs: readonly Member[], tax: Member][] = [
  [29, 'przychPIT8C_F', ['kosztPIT8C_F'], 'pitzg_podatek_pit38'],
  [31, 'przychKrypto', ['kosztKrypto', 'kosztKryptoPoprzRok'], 'pitzg_podatek_pit38_krypto'],
];

export const foreignLabels = {
  7: 'Państwo',
  29: 'Kapitały: dochód',
  30: 'Kapitały: podatek zapłacony za granicą',
  31: 'Waluty wirtualne: dochód',
  32: 'Waluty wirtualne: podatek zapłacony za granicą',
};

const SYMBOL = 'PIT/ZG (8)';

/** PIT/ZG to a PIT-38: one for each country in which capital or virtual currencies brought an income. */
export function listForeign({ arrAktywneDeklaracje: [form], przychodyPodatnik, Rok }: DaneKreatora): Attachment[] {
  if (form !== 'PIT38' || !isNumbered(SYMBOL, Rok)) return [];
  const abroad = przychodyPodatnik.source.filter(({ typ }) => typ === 'DZagranicznePIT38');
  const countries = new Set(abroad.flatMap(({ pitzg_panstwo_kod: country }) => country || []));
  return [...countries].flatMap((country) => {
    const incomes = abroad.filter(({ pitzg_panstwo_kod }) => pitzg_panstwo_kod === country);
    const sum = (member: Member) => total(incomes.map((income) => grosze(income[member])));
    const positions = KINDS.flatMap(([position, revenue, costs, tax]): Attachment['positions'] => {
      const amounts = [positive(sum(revenue) - total(costs.map(sum))), sum(tax)];
      return amounts.some(Boolean) ? amounts.map((amount, index) => [position + index, (amount / 100).toFixed(2)]) : [];
    });
    const namespace = 'http://crd.gov.pl/xml/schematy/dziedzinowe/mf/2023/10/18/eD/PITZGZ38/';
    return positions.length ? { symbol: SYMBOL, namespace, positions: [[7, country], ...positions] } : [];
  });
}
