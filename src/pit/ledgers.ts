import type { DaneKreatora } from './DaneKreatora';
import type { DanePrzychody } from './DanePrzychody';
import { type Kind, kindsWith } from './incomeKinds';

const FARM = kindsWith('farm');

/** Whether an entry of special agricultural production is settled by a ledger. Where it doesn't say so, the return says it for all. */
export function keepsLedger({ showPitDS }: DaneKreatora, { prowadziKsiege, typ }: DanePrzychody): boolean {
  return FARM.includes(typ as Kind) && Boolean(prowadziKsiege ?? showPitDS);
}

/** Somebody has said it of one entry: all others stay as they are. */
export function answerForLedger(dane: DaneKreatora, farm: DanePrzychody, keeps: boolean): void {
  if (keeps === keepsLedger(dane, farm)) return;
  const farms = [...dane.przychodyPodatnik.source, ...dane.przychodyMalzonek.source].filter(({ typ }) =>
    FARM.includes(typ as Kind),
  );
  for (const one of farms) one.prowadziKsiege = keepsLedger(dane, one);
  farm.prowadziKsiege = keeps;
  dane.showPitDS = keeps || farms.some(({ prowadziKsiege }) => prowadziKsiege);
}
