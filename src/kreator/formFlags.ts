import type { DaneKreatora } from '#pit/DaneKreatora';
import type { Osoba } from '#pit/OsobaRozliczenia';

const LUMP_SUM = ['DNajemPIT28', 'DSpolkaPIT28', 'DSpozywPIT28', 'DDzialalnoscGospodarczaPIT28', 'DDotacjaPIT28'];
const LINEAR = [
  'DSpolkaLiniowy',
  'DRolnaSpecjalnaLiniowy',
  'DDzialalnoscGospodarczaLiniowy',
  'DRolnaSpecjalnaSpolkaLiniowy',
  'DDotacja',
];
const ON_SCALE = [
  'DPrzetwProdukty',
  'DNierejestrowana',
  'DPit11',
  'DPit8C',
  'DRentyIEmerytury',
  'DDzialalnoscGospodarcza',
  'DSpolka',
  'DNajem',
  'DRolnaSpecjalna',
  'DRolnaSpecjalnaSpolka',
  'DInneZrodla',
  'DInneZrodlaPIT36',
  'DInneZrodlaPIT38',
  'PrzychodyKapitalowePIT38',
  'DInneAutorskie',
  'DZbycie',
  'DMaloletni',
  'DPit11PracaZdalna',
];
const REAL_ESTATE_OR_ANY = ['DZbycieNieruchomosci', 'DZagranicznePIT39', 'PrzychodyArt45ust3c'];
const FOREIGN = ['DZagranicznePIT36', 'DZagranicznePIT38', 'DZagranicznePIT39'];

/** Finds from a person's incomes which form the return is, and whether a PIT-8C may not go onto a PIT-38. */
export function refreshFormFlags(dane: DaneKreatora, person: Osoba): void {
  const has = (kinds: string[]) => dane.hasPrzychody(kinds, person);
  const isLumpSum = has(LUMP_SUM);
  const isLinear = !isLumpSum && has(LINEAR);
  Object.assign(dane, {
    aktywnaPit28: isLumpSum,
    podatekLiniowyDzialGosp: isLinear,
    _pit8cBlokadaPita38: !isLumpSum && !isLinear && isBlocked(dane, has),
  });
}

function isBlocked(dane: DaneKreatora, has: (kinds: string[]) => boolean): boolean {
  // Those of the last computation, if there was one.
  const forms: string[] | undefined = dane.arrAktywneDeklaracje;
  if (forms?.includes('PIT38') || forms?.includes('PIT38_M')) return false;
  if (has(ON_SCALE)) return Boolean(forms);
  return !has(REAL_ESTATE_OR_ANY) && has(FOREIGN) && !has(['DZagranicznePIT38']);
}
