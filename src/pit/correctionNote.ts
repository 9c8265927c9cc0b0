import { DataFormatter } from '#util/DataFormatter';
import type { DaneKreatora } from './DaneKreatora';

/** Tells whoever corrects a return that its sums are partly settled; nothing for a first return. */
export function correctionNote(dane: DaneKreatora): string {
  if (!dane.isCorrection()) return '';
  if (dane.difference() === undefined) {
    return 'Kwoty są za cały rok: odejmij to, co po poprzednim zeznaniu już wpłacono lub zwrócono.';
  }
  const before = dane.balanceBefore!;
  const sum = DataFormatter.formatCurrencyNumber(Math.abs(before));
  if (before > 0) return `Różnica zakłada, że zwrot z poprzedniego zeznania (${sum}) już przyszedł.`;
  return before ? `Różnica zakłada, że kwota z poprzedniego zeznania (${sum}) jest już wpłacona.` : '';
}
