import { looselyEqual } from '#util/looselyEqual';
import type { DaneKreatora } from './DaneKreatora';
import { DanePrzychody } from './DanePrzychody';
import { isAboveZero } from './formChoice';
import type { Osoba } from './OsobaRozliczenia';
import { isDue, type ReliefFlag, type ReliefName, reliefs } from './reliefs';
import type { SumyPrzychody } from './SumyPrzychody';
import { seniorAge } from './seniorPay';

const anyAbove = ({ sumyMalzonek, sumyPodatnik }: DaneKreatora, ...names: (keyof SumyPrzychody)[]) =>
  [sumyPodatnik, sumyMalzonek].some((person) => isAboveZero(person, names));

/** How a return tells that it uses a relief, where a tick says too little. */
const USES: { [Flag in ReliefFlag]?: (dane: DaneKreatora) => boolean } = {
  czyUlgaInternet: (dane) => anyAbove(dane, 'wydatkiInternet'),
  czyUlgaDzieci: (dane) => anyAbove(dane, 'ulgaNaDzieci') || dane.roznicaUZ > 0,
  czyUlgaRehab: (dane) => dane.ulgiRehabPodatnik.length > 0 || dane.ulgiRehabMalzonek.length > 0,
  czyUlgaDarowizny: (dane) => dane.darowiznyArr.length > 0,
  czyUlgaAbolicyjna: (dane) => anyAbove(dane, 'kwota_ulgi_art27__dekl'),
  // What was entered stays for whoever ticks its box again.
  czyUlgaBudowlana: (dane) =>
    Boolean(dane.budowlana) &&
    isAboveZero(dane, [
      'pit36wydatkiMieszkanioweWAktRoku',
      'pit36ulgiMieszkanioweWAktRoku',
      'pit28wydatkiMieszkanioweWAktRoku',
      'pitdKwotaWydatkowOdliczeniePrzychodPit36',
      'pitdKwotaWydatkowOdliczeniePrzychodPit28',
      'pit28ulgiMieszkanioweWAktRoku',
    ]),
  czyUlgaIKZE: (dane) => anyAbove(dane, 'ikze__dekl'),
  czyUlgaTermo: (dane) => anyAbove(dane, 'ulga_termo'),
};

/** Whether the return uses any relief of each flag. */
function usedReliefs(dane: DaneKreatora): Record<ReliefFlag, boolean> {
  const flags: Partial<Record<ReliefFlag, boolean>> = {};
  for (const name of Object.keys(reliefs) as ReliefName[]) {
    const { flag } = reliefs[name];
    // What was ticked for another form stays with the return.
    if (flag) flags[flag] ||= isDue(name, dane) && (USES[flag]?.(dane) ?? Boolean(dane[name]));
  }
  return flags as Record<ReliefFlag, boolean>;
}

/** The reliefs that a return uses, and the hints on reliefs that it could use. */
export function reliefFlags(dane: DaneKreatora) {
  const { sumyPodatnik, sumyMalzonek } = dane;
  const used = {
    ...usedReliefs(dane),
    czyUlgaDo26Roku: anyAbove(dane, 'limitDo26RokuDoWykorzystania'),
    czyUlgi85528: [sumyPodatnik, sumyMalzonek].some(
      (person) => person.ulgaDo26Roku || person.ulgaEmeryt || person.ulga4Plus || person.ulgaNaPowrot,
    ),
  };
  const hints = {
    /** The tax does not cover the child relief that is due. */
    wskazowkaDziecko:
      dane.rozliczenieIndywidualnie() && sumyPodatnik.ulgaNaDzieci + dane.roznicaUZ < sumyPodatnik.ulgaNaDzieciBezOgr,
    wskazowkaEmeryt: couldUseSeniorRelief(dane, 'podatnik'),
    wskazowkaEmerytMalzonek: couldUseSeniorRelief(dane, 'malzonek'),
    wskazowka4Plus: couldUseFamilyRelief(dane),
  };
  return {
    ...used,
    ...hints,
    czyUlgi: Object.values(used).some(Boolean),
    czyWskazowka: Object.values(hints).some(Boolean),
  };
}

/** Whether a return that lists four children leaves out that what their parents earn is exempt. */
function couldUseFamilyRelief(dane: DaneKreatora): boolean {
  const { dzieci, Rok = '', sumyMalzonek, sumyPodatnik } = dane;
  const parents = dane.rozliczenieZMalzonkiem() ? [sumyPodatnik, sumyMalzonek] : [sumyPodatnik];
  const isTaxed = ({ czyDzialalnoscGospodarcza, DPit11, ulga4Plus }: SumyPrzychody) =>
    !ulga4Plus && (DPit11 > 0 || czyDzialalnoscGospodarcza);
  return Rok >= '2022' && parents.some(isTaxed) && dzieci.source.filter((child) => child._miesiaceUlgi(Rok)).length >= 4;
}

/** The pay that the relief for working seniors covers, where its payer has not told it apart. */
const PAY: (keyof DanePrzychody)[] = ['przychStosPracy', 'przychStosPracyArt22', 'przychUmZlec'];

/** Whether a person without a pension has income of a working senior but not the relief for it. */
function couldUseSeniorRelief(dane: DaneKreatora, person: Osoba): boolean {
  const sums = dane.sumyOsoby(person);
  if ((dane.Rok ?? '') < '2022' || sums.ulgaEmeryt || !looselyEqual(sums.DRentyIEmerytury, 0)) return false;
  const [one, incomes] = [dane.daneOsoby(person), dane.przychodyOsoby(person)];
  const isOldEnough = Number(dane.Rok) - Number(one.dataUrodzenia?.slice(0, 4)) >= seniorAge(one);
  const isPaid =
    sums.czyDzialalnoscGospodarcza ||
    incomes.source.some((income) => income.typ === DanePrzychody.TYP_PIT_11 && isAboveZero(income, PAY));
  return dane.przychodyWiekEmerytalny(incomes) || Boolean(isOldEnough && isPaid);
}
