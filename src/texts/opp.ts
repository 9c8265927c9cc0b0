// Passing a share of the tax to a public-benefit organisation.

export const celStalyOPP =
  "Opis celu informuje daną OPP, że deklaracja była wypełniana za pośrednictwem aplikacji Zelvo. Dopisek ten w żaden sposób nie koliduje z możliwością wpisania swojej własnej informacji do pola 'celu szczegółowego' i w żaden sposób nie wpływa na przekazanie ${p0} podatku na dany wybrany przez Ciebie cel szczegółowy (np. imię i nazwisko danej osoby), który jeśli zostanie wpisany również wyświetli się w tym polu celu szczegółowego.";
export const wersjaOPP = 'Wersja dedykowana Programu Zelvo z możliwością przekazania 1,5% wyłącznie dla danej organizacji.';
export const noOPPInfo =
  'Nie możesz przekazać ${p0}% podatku Organizacji Pożytku Publicznego, bo Twój podatek należny jest na to zbyt niski: wynosi ${p1} zł.';
export const oppKontaktZPodatnikiem =
  'Opcjonalnie możesz podać dodatkowe informacje ułatwiające kontakt z podatnikiem (np. numer telefonu, adres e-mail) lub ułatwiające załatwienie przez urząd Twojej sprawy';
export const oppJuzMaj =
  'Organizacja Pożytku Publicznego dostanie ${p0} podatku tylko z zeznania, które złożono w terminie, albo z jego korekty wysłanej w ciągu miesiąca po terminie.';
export const wersjaPartner = 'Wersja dedykowana dla';
