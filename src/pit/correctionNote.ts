import { DataFormatter } from '#util/DataFormatter';
import type { DaneKreatora } from './DaneKreatora';
import { ALONE, WITH_SPOUSE } from './manners';

/** What came of a return that the spouse has sent alone is not known here. */
const OF_SPOUSE = 'Jeśli małżonek wysłał już osobne zeznanie, uwzględnij też to, co po nim zwrócono lub wpłacono.';

/** Tells whoever corrects a return that its sums are partly settled; nothing for a first return. */
export function correctionNote(dane: DaneKreatora): string {
  if (!dane.isCorrection()) return '';
  const isJointNow = dane.mannerBefore === ALONE && dane.sposobOpodatowania === WITH_SPOUSE;
  return [ofEarlierReturn(dane), isJointNow && OF_SPOUSE].filter(Boolean).join(' ');
}

function ofEarlierReturn(dane: DaneKreatora): string {
  if (dane.difference() === undefined) {
    return dane.doZaplatyZwrotu() < 0
      ? 'Kwoty są za cały rok: odejmij to, co po poprzednim zeznaniu już wpłacono. Jeśli coś Ci zwrócono, dopłać też to.'
      : 'Kwoty są za cały rok, razem z tym, co po poprzednim zeznaniu już zwrócono. Jeśli było to więcej, dopłać różnicę.';
  }
  const before = dane.balanceBefore!;
  const sum = DataFormatter.formatCurrencyNumber(Math.abs(before));
  if (before > 0) return `Różnica zakłada, że zwrot z poprzedniego zeznania (${sum}) już przyszedł.`;
  return before ? `Różnica zakłada, że kwota z poprzedniego zeznania (${sum}) jest już wpłacona.` : '';
}
