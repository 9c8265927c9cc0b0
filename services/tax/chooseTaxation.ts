import type { DanePrzychody } from '#pit/DanePrzychody';
import { incomeKindMembers } from '#pit/sums/incomeKinds';
import type { Settlement } from './Settlement';

/** How a return is taxed. One return holds the incomes of one way. */
export type Taxation = 'lumpSum' | 'linear' | 'capital' | 'realEstate' | 'scale';

/** The kinds of income by taxation; the first taxation that has incomes makes the return. */
const KINDS: Record<Taxation, readonly string[]> = {
  lumpSum: ['DDzialalnoscGospodarczaPIT28', 'DSpolkaPIT28', 'DNajemPIT28', 'DSpozywPIT28', 'DDotacjaPIT28'],
  linear: [
    'DDzialalnoscGospodarczaLiniowy',
    'DSpolkaLiniowy',
    'DRolnaSpecjalnaLiniowy',
    'DRolnaSpecjalnaSpolkaLiniowy',
    'DDotacja',
  ],
  capital: ['DPit8C', 'DInneZrodlaPIT38', 'PrzychodyKapitalowePIT38', 'DKryptowalutyPIT38', 'DZagranicznePIT38'],
  realEstate: ['DZbycieNieruchomosci', 'DZagranicznePIT39'],
  scale: [
    'DPit11',
    'DPit11PracaZdalna',
    'DRentyIEmerytury',
    'DInneZrodla',
    'DInneZrodlaPIT36',
    'DInneAutorskie',
    'DDzialalnoscGospodarcza',
    'DSpolka',
    'DRolnaSpecjalna',
    'DRolnaSpecjalnaSpolka',
    'DNajem',
    'DNierejestrowana',
    'DZbycie',
    'DPrzetwProdukty',
    'DZagranicznePIT36',
    'DMaloletni',
  ],
};

/** Entries that are no income of their own: they open a page of the wizard. */
const NO_INCOME = ['DWszystkieZaliczki', 'DUbezpieczenieSpolZdr', 'PrzychodyArt45ust3c'];

const FORMS: Record<Taxation, string> = {
  lumpSum: 'PIT-28',
  linear: 'PIT-36L',
  capital: 'PIT-38',
  realEstate: 'PIT-39',
  scale: 'PIT-37 lub PIT-36',
};

/** Decides how the return is taxed, leaves each person the incomes that belong there and counts them by kind. */
export function chooseTaxation({ dane, persons, notes }: Settlement): Taxation {
  const found = new Set(persons.flatMap(({ incomes }) => incomes.map(taxationOf)));
  // Only the scale takes two persons.
  const onScale = dane.rozliczenieZMalzonkiem() && found.has('scale');
  const forced = { PIT38: 'capital', PIT39: 'realEstate' } as const;
  const none = forced[dane.jakiPitWystawic as keyof typeof forced] ?? 'scale';
  const taxation = onScale ? 'scale' : ((Object.keys(KINDS) as Taxation[]).find((known) => found.has(known)) ?? none);

  for (const person of persons) {
    const takesPart = taxation === 'scale' || person.who === 'podatnik';
    const belongs = (income: DanePrzychody) => NO_INCOME.includes(income.typ) || (takesPart && taxationOf(income) === taxation);
    for (const income of person.incomes) {
      if (belongs(income)) continue;
      const other = taxationOf(income);
      notes.push(
        `Przychodu „${income.getTitle() || income.typ}” tu nie ma: rozlicz go na osobnym zeznaniu${other ? ` ${FORMS[other]}` : ''}.`,
      );
    }
    person.incomes = person.incomes.filter(belongs);
    countKinds(person.sums, person.incomes);
  }
  Object.assign(dane, {
    aktywnaPit28: taxation === 'lumpSum',
    podatekLiniowyDzialGosp: taxation === 'linear',
    aktywnaPit38Podatnik: taxation === 'capital',
    aktywnaPit38Malzonek: false,
    aktywnaPit39Podatnik: taxation === 'realEstate',
    aktywnaPit39Malzonek: false,
  });
  return taxation;
}

function taxationOf({ typ, pitzg_dochod_pit36l, pitzg_podatek_pit36l }: DanePrzychody): Taxation | undefined {
  if (typ === 'DZagranicznePIT36' && (Number(pitzg_dochod_pit36l) || Number(pitzg_podatek_pit36l))) return 'linear';
  return (Object.keys(KINDS) as Taxation[]).find((taxation) => KINDS[taxation].includes(typ));
}

/** The application asks the sums for the kinds of income that there are; those at the linear rate have no names of their own. */
function countKinds(sums: any, incomes: readonly DanePrzychody[]): void {
  const known = ['DKryptowalutyPIT38', ...Object.keys(incomeKindMembers())];
  for (const { typ } of incomes) {
    const kind = typ.replace('Liniowy', '');
    if (known.includes(kind)) sums[kind] = (sums[kind] || 0) + 1;
  }
  sums.pit36 = incomes.some(({ pit36 }) => pit36);
}
