import { Config } from '#settings/Config';
import { grosze, money, total } from './amounts';
import type { Settlement } from './Settlement';

/** Interest on what became a fixed asset late is paid by itself: the return only tells it (art. 22e). */
export function noteAssetInterest({ dane, notes, persons }: Settlement): void {
  if (!dane.odsetki_naliczone) return;
  const interest = total(
    persons.flatMap(({ who }) => {
      const prefix = who === 'podatnik' ? '' : 'malzonek_';
      return Config.MONTHS_KEYS.map((month) => grosze((dane as any)[`${prefix}kwota_odsetki_naliczone_${month}`]));
    }),
  );
  if (!interest) return;
  notes.push(
    `Naliczonych odsetek ${money(interest)} nie ma w kwocie do zapłaty: w zeznaniu tylko je wykazujesz. ` +
      'Wpłaca się je osobno, do 20. dnia miesiąca, w którym składnik majątku stał się środkiem trwałym.',
  );
}
