import { KreatorControllerUtil } from '#kreator/KreatorControllerUtil';
import type { DaneKreatora } from '#pit/DaneKreatora';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { decidingIncomes } from '#pit/emptyIncome';
import { incomeKind } from '#pit/incomeKinds';
import type { Osoba } from '#pit/OsobaRozliczenia';

export const NOT_TOGETHER =
  'Nie można rozliczyć tej deklaracji wspólnie z małżonkiem. Jeżeli chcesz dodać ten przychód, musisz zmienić sposób opodatkowania na indywidualny.';
export const ANOTHER_RETURN =
  'W kreatorze Zelvo można wypełnić naraz tylko jedną deklarację: PIT-38, PIT-39 lub PIT-37/36. Aby dodać tę pozycję, należy dokończyć wypełnianie aktualnej deklaracji, zapisać ją, wydrukować lub wysłać do e-Deklaracji i następnie otworzyć nową deklarację PIT.';

const taxKind = (dane: DaneKreatora, income: DanePrzychody) => KreatorControllerUtil.typPodatku(dane, income.typ, income);

/** The return has incomes that belong to another declaration. */
export function needsAnotherReturn(dane: DaneKreatora, income: DanePrzychody): boolean {
  const fits = [taxKind(dane, income), 'obojetnie'];
  const incomes = [...decidingIncomes(dane, 'podatnik'), ...decidingIncomes(dane, 'malzonek')];
  return incomes.some((other) => other !== income && incomeKind(other.typ) && !fits.includes(taxKind(dane, other)));
}

/** Capital and real estate have returns of their own, but an entry without amounts lets other incomes in, or a spouse. */
export function refuseInThisReturn(dane: DaneKreatora, income: DanePrzychody, person: Osoba): string | null {
  const decides = decidingIncomes(dane, person).includes(income);
  if (!decides || !['pit38', 'pit39'].includes(taxKind(dane, income))) return null;
  if (dane.rozliczenieZMalzonkiem()) return NOT_TOGETHER;
  return needsAnotherReturn(dane, income) ? ANOTHER_RETURN : null;
}
