import type { ContentContext } from '#kreator/content/ContentContext';
import type { DaneDziecko } from '#pit/DaneDziecko';

const OF_AGE = 18;

const isKnown = ({ data_urodzenia, nazwisko, pierwsze_imie, PESEL }: DaneDziecko) =>
  PESEL || (pierwsze_imie && nazwisko && data_urodzenia);

/** What the children of the return still lack. */
export function checkChildren({ dane, rok }: ContentContext): string[] {
  const children = dane.dzieci.source;
  if (!children.length) return ['Podaj dane przynajmniej jednego dziecka lub wróć i zrezygnuj z tego kroku'];
  if (!children.every(isKnown)) return ['Niektóre z Twoich dzieci nie mają uzupełnionych wszystkich danych.'];
  const unsaid = children.filter((child) => !child.dziecko_uczy_sie && child._wiekDziecka(rok) >= OF_AGE);
  if (unsaid.length) {
    const names = unsaid.flatMap(({ PESEL, pierwsze_imie }) => [PESEL, pierwsze_imie]).filter(Boolean);
    return [`Niektóre z Twoich dzieci (${names.join(', ')}) nie mają uzupełnionych wszystkich danych.`];
  }
  const tooFew = dane.ulga4PlusLiczbaDzieciErrorMsg();
  return tooFew ? [tooFew] : [];
}
