import { looselyEqual } from '#util/looselyEqual';
import type { DaneKreatora } from './DaneKreatora';
import { isAboveZero } from './formChoice';
import type { Osoba } from './OsobaRozliczenia';
import type { SumyPrzychody } from './SumyPrzychody';

/** The reliefs that a return uses, and the hints on reliefs that it could use. */
export function reliefFlags(dane: DaneKreatora) {
  const { sumyPodatnik, sumyMalzonek } = dane;
  const sums = [sumyPodatnik, sumyMalzonek];
  const anyAbove = (...names: (keyof SumyPrzychody)[]) => sums.some((person) => isAboveZero(person, names));
  const reliefs = {
    czyUlgaInternet: anyAbove('wydatkiInternet'),
    czyUlgaDzieci: anyAbove('ulgaNaDzieci') || dane.roznicaUZ > 0,
    czyUlgaRehab: dane.ulgiRehabPodatnik.length > 0 || dane.ulgiRehabMalzonek.length > 0,
    czyUlgaDarowizny: dane.darowiznyArr.length > 0,
    czyUlgaAbolicyjna: anyAbove('kwota_ulgi_art27__dekl'),
    czyUlgaBudowlana: isAboveZero(dane, [
      'pit36ulgiMieszkanioweWAktRoku',
      'pitdKwotaWydatkowOdliczeniePrzychodPit36',
      'pitdKwotaWydatkowOdliczeniePrzychodPit28',
      'pit28ulgiMieszkanioweWAktRoku',
    ]),
    czyUlgaIKZE: anyAbove('ikze__dekl'),
    czyUlgaTermo: anyAbove('ulga_termo'),
    czyUlgaDo26Roku: anyAbove('limitDo26RokuDoWykorzystania'),
    czyUlgi85528: sums.some((person) => person.ulgaDo26Roku || person.ulgaEmeryt || person.ulga4Plus || person.ulgaNaPowrot),
    czyUlgaZwiazkiZawodowe: Boolean(dane.odliczenieSkladkiCzlonkowskie),
    czyUlgaRenowacje: Boolean(dane.odliczenieZabytki),
    czyUlgaNabycieAkcji: Boolean(dane.odliczenieNabycieAkcji),
    czyUlgiOdliczenieOdDochoduDG: Boolean(
      dane.odliczenieNabycieTerminala ||
        dane.odliczenieKosztNowyProdukt ||
        dane.odliczenieZwiekPrzychSprzed ||
        dane.odliczenieDzialSportKult ||
        dane.odliczenieRobotyzacja,
    ),
  };
  const hints = {
    /** The tax does not cover the child relief that is due. */
    wskazowkaDziecko:
      dane.rozliczenieIndywidualnie() && sumyPodatnik.ulgaNaDzieci + dane.roznicaUZ < sumyPodatnik.ulgaNaDzieciBezOgr,
    wskazowkaEmeryt: couldUseSeniorRelief(dane, 'podatnik'),
    wskazowkaEmerytMalzonek: couldUseSeniorRelief(dane, 'malzonek'),
  };
  return {
    ...reliefs,
    ...hints,
    czyUlgi: Object.values(reliefs).some(Boolean),
    czyWskazowka: Object.values(hints).some(Boolean),
  };
}

/** Whether a person without a pension has income of a working senior but not the relief for it. */
function couldUseSeniorRelief(dane: DaneKreatora, person: Osoba): boolean {
  const sums = dane.sumyOsoby(person);
  if ((dane.Rok ?? '') < '2022' || sums.ulgaEmeryt || !looselyEqual(sums.DRentyIEmerytury, 0)) return false;
  const birthDate = dane.daneOsoby(person).dataUrodzenia;
  const isOver65 = birthDate && Number(dane.Rok) - Number(birthDate.slice(0, 4)) > 65;
  return Boolean(dane.przychodyWiekEmerytalny(dane.przychodyOsoby(person)) || (sums.czyDzialalnoscGospodarcza && isOver65));
}
