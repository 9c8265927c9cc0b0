import { isOnlyInTime, MILDER, SINGLE_PARENT, WITH_LATE_SPOUSE, WITH_SPOUSE } from '#pit/manners';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { T } from '#texts/T';
import { format } from '#util/format';

/** What else has to hold for a way of settling, told to whoever has chosen it. */
export function conditionsOfManner(manner: number, year: string): string {
  const conditions = CONDITIONS[manner]?.(year);
  if (!conditions) return '';
  return isOnlyInTime(year) ? `${conditions} Tylko w zeznaniu złożonym w terminie i w jego korekcie.` : conditions;
}

const CONDITIONS: Record<number, (year: string) => string> = {
  [WITH_SPOUSE]: ofSpouses,
  [WITH_LATE_SPOUSE]: ofSpouses,
  [SINGLE_PARENT]: ofSingleParents,
};

function ofSpouses(year: string): string {
  const business =
    year < MILDER
      ? 'wybrało dla firmy podatek liniowy, ryczałt lub kartę podatkową'
      : 'miało przychody lub koszty z firmy na podatku liniowym, ryczałcie lub karcie podatkowej';
  return `Nie można tak przy rozdzielności majątkowej w ${year} roku ani gdy któreś z małżonków ${business} (najem prywatny nie przeszkadza).`;
}

/** A child of age may have earned little; since 2019 pay that is free of tax counts, too. */
function ofSingleParents(year: string): string {
  const untaxed = year < '2019' ? '' : ' (także bez podatku)';
  const business = year < MILDER ? 'firmy' : 'przychodów lub kosztów z firmy';
  return format(
    T.kreatorSposobOpodatkowaniaSamotnie,
    untaxed,
    ZelvoUtils.formatAmountNoWrap(Stale.limitDochodPITM(year)),
    business,
  );
}
