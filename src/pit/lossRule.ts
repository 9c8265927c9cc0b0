import { Stale } from './Stale';
import { ZelvoUtils } from './ZelvoUtils';

/** How much of a past loss a return may deduct, and from what: the lump sum has no income. */
export function lossRule(year: string, from: 'dochodu' | 'przychodu' = 'dochodu'): string {
  const usual = `Stratę odliczasz przez pięć lat, rocznie najwyżej połowę, od ${from} z tego samego źródła.`;
  if (year < '2020') return usual;
  const atOnce = ZelvoUtils.formatAmountNoWrap(Stale.limitStratLatUbieglych(year), 0);
  return `${usual} Stratę z 2019 roku lub późniejszą możesz raz odliczyć od razu do ${atOnce}, a resztę w pozostałych latach.`;
}
