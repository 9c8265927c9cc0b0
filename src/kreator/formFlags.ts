import type { DaneKreatora } from '#pit/DaneKreatora';
import { incomeKinds, type Kind, kindsOf, kindsWith } from '#pit/incomeKinds';
import type { Osoba } from '#pit/OsobaRozliczenia';

const FOREIGN = kindsWith('foreign');
const LUMP_SUM = kindsOf('PIT28');
const LINEAR = kindsOf('PIT36L');
const AT_HOME = kindsOf('PIT37', 'PIT36', 'PIT38').filter((kind) => !FOREIGN.includes(kind) && !isNoIncome(kind));
const REAL_ESTATE_OR_ANY: Kind[] = [...kindsOf('PIT39'), 'PrzychodyArt45ust3c'];

/** Finds from a person's incomes which form the return is, and whether a PIT-8C may not go onto a PIT-38. */
export function refreshFormFlags(dane: DaneKreatora, person: Osoba): void {
  const has = (kinds: Kind[]) => dane.hasPrzychody(kinds, person);
  const isLumpSum = has(LUMP_SUM);
  const isLinear = !isLumpSum && has(LINEAR);
  Object.assign(dane, {
    aktywnaPit28: isLumpSum,
    podatekLiniowyDzialGosp: isLinear,
    _pit8cBlokadaPita38: !isLumpSum && !isLinear && isBlocked(dane, has),
  });
}

function isBlocked(dane: DaneKreatora, has: (kinds: Kind[]) => boolean): boolean {
  // Those of the last computation, if there was one.
  const forms: string[] | undefined = dane.arrAktywneDeklaracje;
  if (forms?.includes('PIT38') || forms?.includes('PIT38_M')) return false;
  if (has(AT_HOME)) return Boolean(forms);
  return !has(REAL_ESTATE_OR_ANY) && has(FOREIGN) && !has(['DZagranicznePIT38']);
}

function isNoIncome(kind: Kind): boolean {
  return incomeKinds[kind].traits.includes('noIncome');
}
