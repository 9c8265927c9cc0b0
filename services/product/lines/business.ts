import type { Line, Sums } from './Line';

/** What a business brings into a PIT-36 and a PIT-36L beside its revenue and costs. */
export const newBusinessLines: Line<Sums>[] = [
  { label: 'Nowa działalność: dochód wolny od podatku', value: 'pitzObjetaDochod' },
  { label: 'Nowa działalność: 20% dochodu z roku zwolnienia', value: 'pitzDochodPodlegajacyDoliczeniu' },
];

/** Claims and debts that were not paid in time, on a PIT-28, too. */
export const badDebtLines: Line<Sums>[] = [
  { label: 'Ulga na złe długi', value: 'pitwzZobowWierzytelnosciZmniejszPodst' },
  { label: 'Doliczenia za złe długi', value: 'pitwzZobowWierzytelnosciZwiekszPodst' },
];

export const ipBoxLines: Line<Sums>[] = [
  {
    of: 'IP Box',
    label: 'dochód poza stawką 5%',
    value: ({ dzialGosp, podstawaIPBox }) => (podstawaIPBox && dzialGosp.dochNiepod5IPBox) || 0,
  },
  { of: 'IP Box', label: 'podstawa', value: 'podstawaIPBox' },
  { of: 'IP Box', label: 'podatek 5%', value: 'podatek5IPBox' },
];
