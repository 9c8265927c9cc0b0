// Passing a share of the tax to a public-benefit organisation.

export const celStalyOPP =
  "Opis celu informuje daną OPP, że deklaracja była wypełniana za pośrednictwem aplikacji Zelvo. Dopisek ten w żaden sposób nie koliduje z możliwością wpisania swojej własnej informacji do pola 'celu szczegółowego' i w żaden sposób nie wpływa na przekazanie ${p0} podatku na dany wybrany przez Ciebie cel szczegółowy (np. imię i nazwisko danej osoby), który, jeśli zostanie wpisany, również wyświetli się w tym polu celu szczegółowego.";
export const wersjaOPP = 'Wersja dedykowana Programu Zelvo z możliwością przekazania ${p0} wyłącznie dla danej organizacji.';
export const noOPPInfo =
  'Uwaga! Nie możesz przekazać ${p0}% z podatku Organizacji Pożytku Publicznego, gdyż kwota Twojego podatku należnego jest zbyt niska i wynosi ${p1} zł.';
/** Since 2022. */
export const noOPPInfoPolskiLad =
  'Zmiany wprowadzone przez Nowy Polski Ład obniżyły wysokość podatku dochodowego, z którego istnieje możliwość przekazania ${p0}%.';
export const oppKontaktZPodatnikiem =
  'Opcjonalnie możesz podać dodatkowe informacje ułatwiające kontakt z podatnikiem (np. numer telefonu, adres e-mail) lub ułatwiające załatwienie przez urząd Twojej sprawy';
export const oppJuzMaj =
  'Po miesiącu od terminu składania deklaracji nie należy wpisywać numeru KRS Organizacji Pożytku Publicznego. Z zeznania złożonego po terminie organizacja nie dostanie nic. Czy na pewno chcesz wpisać numer KRS?';
export const oppPoTerminie =
  'Numeru KRS Organizacji Pożytku Publicznego nie należy wpisywać, gdy minął miesiąc od końca terminu składania deklaracji. Z zeznania złożonego po terminie organizacja nie dostanie nic.';
export const wersjaPartner = 'Wersja dedykowana dla';
