import type { PageError } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { FormErrorVO } from '#ui/FormErrorVO';
import { MathUtil } from '#util/MathUtil';
import { ObjectUtil } from '#util/ObjectUtil';

const AWAY =
  '(stosunków pokrewnych), podwyższone w związku z zamieszkaniem podatnika poza miejscowością, w której znajduje się zakład pracy';

/** What the person can do about the costs that an employer has deducted. */
export const COSTS_HELP =
  "Wpisane w tym polu koszty podatkowe będziesz mogła/mógł ustalić w kwotach korzystniejszych dla Ciebie. Pomożemy Ci w tym pod koniec wypełniania Twojej deklaracji PIT – w części 'Zmniejsz swój podatek'";

/** The lump-sum costs of employment, by the code that an income holds, with what they come to in a year. */
const KINDS: Record<string, [text: string, limit: (rok: string) => number]> = {
  1: ['z jednego stosunku pracy', Stale.limitStosPracyJeden],
  2: ['z więcej niż jednego stosunku pracy', Stale.limitStosPracyKilka],
  3: [`z jednego stosunku pracy ${AWAY}`, Stale.limitStosPracyJedenDojezdza],
  4: [`z więcej niż jednego stosunku pracy ${AWAY}`, Stale.limitStosPracyKilkaDojezdza],
};

/** The kinds to choose from, counted from 1 whatever their codes are. */
export function listCostKinds(rok: string, codes = Object.keys(KINDS)) {
  return codes.map((id, index) => {
    const [text, limit] = KINDS[id];
    return { id, label: `${index + 1}. ${text}\u00a0[limit\u00a0${ZelvoUtils.formatAmountNoWrap(limit(rok))}]` };
  });
}

/** What others deduct who work for somebody: of the revenue less its social contributions. */
export const MANDATE_COSTS = 'zwykle 20% przychodu po odjęciu składek społecznych';

/** What creators deduct. */
export const CREATORS_COSTS = 'połowa przychodu po odjęciu składek społecznych';

/** What an employee may deduct for each month of work, where nobody has done it for him: the limits are those of a whole year. */
export function monthlyCosts({ stosunek_pracy }: DanePrzychody, rok: string): string {
  const ofYear = ['3', '4'].includes(String(stosunek_pracy)) ? Stale.limitStosPracyJedenDojezdza : Stale.limitStosPracyJeden;
  const ofMonth = (year: string) => ZelvoUtils.formatAmountNoWrap(ofYear(year) / 12);
  // They rose in October 2019.
  if (rok === '2019') return `${ofMonth('2018')} za każdy miesiąc pracy do września, ${ofMonth('2020')} od października`;
  return `${ofMonth(rok)} za każdy miesiąc pracy`;
}

/** What a form says of somebody who was not employed. */
export const NOT_EMPLOYED = 'nic nie zostało zaznaczone (brak stosunku pracy)';

/** A form that was imported need not name the kind: the costs that the employer has deducted tell it. */
export function readCostKind(income: DanePrzychody, rok: string): void {
  const costs = ObjectUtil.summary(income, 'kosztStosPracy', 'kosztStosPracyDo26Roku', 'kosztStosPracyEmeryt');
  income.stosunek_pracy ||= costs ? (['1', '3', '2'].find((code) => costs <= KINDS[code][1](rok)) ?? '4') : NOT_EMPLOYED;
}

/** Whether the person has said how he is employed; "not at all" is a sentence of the form. */
export function hasCostKind({ stosunek_pracy }: DanePrzychody): boolean {
  return Object.hasOwn(KINDS, String(stosunek_pracy));
}

/** As much of the costs of employment as the law grants. */
export function limitCosts({ stosunek_pracy }: DanePrzychody, rok: string, costs: number): number {
  const [, limit] = KINDS[String(stosunek_pracy)] ?? [];
  return limit ? Math.min(costs, limit(rok)) : 0;
}

/** Work that has costs by law, with its revenue and them. */
const WITH_COSTS = [
  ['ze stosunku pracy', 'przychStosPracy', 'kosztStosPracy'],
  ['z umów zlecenia', 'przychUmZlec', 'kosztUmZlec'],
  ['z pracy twórczej', 'przychStosPracyArt22', 'kosztStosPracyArt22'],
  ['z praw autorskich', 'przychPrawaAutorArt22', 'kosztPrawaAutorArt22'],
  ['z praw autorskich i innych', 'przychPrawaAutor', 'kosztPrawaAutor'],
] as const;

/** Doubts about work that was entered without its costs, where no payer has deducted them. */
export function findMissingCosts(income: DanePrzychody): string[] {
  return WITH_COSTS.filter(([, revenue, cost]) => income[revenue] > 0 && !income[cost]).map(
    ([source]) => `Nie wpisano kosztów uzyskania przychodu ${source}. Bez nich podatek będzie wyższy.`,
  );
}

/** Revenue of creators that no payer has reported, with its costs. */
const OF_CREATORS = [
  ['przychPrawaAutorArt22', 'kosztPrawaAutorArt22'],
  ['przychStosPracyArt22', 'kosztStosPracyArt22'],
  ['przychStosPracyArt22Do26Roku', 'kosztStosPracyArt22Do26Roku'],
] as const;

/** Costs of 50% are half of the revenue, whatever was spent. */
export function checkCreatorsCosts(income: DanePrzychody): PageError<DanePrzychody>[] {
  return OF_CREATORS.filter(([revenue, cost]) => Number(income[cost]) > MathUtil.round(Number(income[revenue]) / 2)).map(
    ([, cost]) => new FormErrorVO('Koszty 50% nie mogą przekroczyć połowy przychodu', cost),
  );
}
