import type { DaneDarowizny } from './DaneDarowizny';
import type { DaneDziecko } from './DaneDziecko';
import type { DaneKreatora } from './DaneKreatora';
import { DanePrzychody } from './DanePrzychody';
import { incomeKind } from './incomeKinds';
import { ALONE } from './manners';
import { ObliczPity } from './ObliczPity';

/** What came with the taxpayer from an earlier return. */
export interface TakenOver {
  /** The entries that were copied. */
  ids: string[];
  /** What the return said before that. */
  before: { darowizny?: boolean; sposobOpodatowania: number; wychowanie_dzieci?: boolean };
}

/** Takes the copied entries out again; whatever has amounts by now, somebody has typed himself. */
export function dropCopied(dane: DaneKreatora): void {
  if (!dane.przepisane) return;
  const { before, ids } = dane.przepisane;
  dane.przepisane = undefined;
  const { darowiznyArr, dzieci, przychodyPodatnik } = dane;
  const isOwn = ({ id }: { id: string }) => !ids.includes(id);
  przychodyPodatnik.source = przychodyPodatnik.source.filter((income) => isOwn(income) || hasAmounts(income));
  darowiznyArr.source = darowiznyArr.source.filter((donation) => isOwn(donation) || isGiven(donation));
  dzieci.source = dzieci.source.filter((child) => isOwn(child) || hasTypedRelief(child));
  if (!darowiznyArr.length) dane.darowizny = before.darowizny;
  if (!dzieci.length) dane.wychowanie_dzieci = before.wychowanie_dzieci;
  else ObliczPity.odliczeniaDzieci(dane, dzieci.source[0]);
  // A firm of his may have left no other way.
  if (dane.sposobOpodatowania === ALONE && !przychodyPodatnik.length) dane.sposobOpodatowania = before.sposobOpodatowania;
}

function hasAmounts(income: DanePrzychody): boolean {
  const untouched = new DanePrzychody(income.typ);
  const kept: readonly string[] = ['num', ...(incomeKind(income.typ)?.keeps ?? [])];
  return Object.entries(income).some(
    ([name, value]) => typeof value === 'number' && value !== 0 && value !== (untouched as any)[name] && !kept.includes(name),
  );
}

function isGiven({ kwotaMalzonek, kwotaPodatnik, litryKrwiMalzonek, litryOsoczaMalzonek }: DaneDarowizny): boolean {
  return [kwotaMalzonek, kwotaPodatnik, litryKrwiMalzonek, litryOsoczaMalzonek].some(Number);
}

function hasTypedRelief({ malzonek_kwota, podatnik_kwota, recznieMalzonek, reczniePodatnik }: DaneDziecko): boolean {
  return Boolean((reczniePodatnik && podatnik_kwota) || (recznieMalzonek && malzonek_kwota));
}
