const zero = (field: number, what: 'koszty' | 'zaliczki') =>
  `W polu numer ${field} wpisane zostały zerowe ${what}<div class='br' />`;

const wrongRow = (row: number, fields: string) =>
  `System wykrył uzupełnienie składek społecznych lub zdrowotnych dla których podstawy nie stanowi przychód z wiersza numer ${row}. W tym wypadku należy przepisać składki z pól ${fields}<div class='br' />`;

// Remarks on a PIT-11 or PIT-40A/11A; those that end with a break are joined into one question.

export const danePIT11Skladki = 'Nie wpisano danych składek społecznych i zdrowotnych. Czy chcesz wrócić do wpisywania danych?';
export const danePit11KwotyPrzych =
  "Nie wpisałeś żadnej kwoty w pola kolumny 'Przychód' (pola 29, 34, 36, 41, 43, 47, 51, 55, 59, 62, 64, 82). Jeśli nie wypełnisz żadnego z tych pól, to końcowy PIT będzie zerowy. Czy chcesz wrócić do wpisywania danych?";
export const danePit11kosztStosPracyZero = zero(30, 'koszty');
export const danePit11przychStosPracyArt22Zero = zero(33, 'zaliczki');
export const danePit11kosztStosPracyArt22Zero = zero(35, 'koszty');
export const danePit11kosztStosPracyDo26RokuZero = zero(37, 'koszty');
export const danePit11zalStosPracyDo26RokuZero = zero(40, 'zaliczki');
export const danePit11kosztStosPracyArt22Do26RokuZero = zero(42, 'koszty');
export const danePit11zalEmeryturyZagrZero = zero(46, 'zaliczki');
export const danePit11kosztDzialOsobistaZero = zero(48, 'koszty');
export const danePit11zalDzialOsobistaZero = zero(50, 'zaliczki');
export const danePit11kosztUmZlecZero = zero(52, 'koszty');
export const danePit11zalUmZlecZero = zero(54, 'zaliczki');
export const danePit11kosztUmZlecDo26RokuZero = zero(56, 'koszty');
export const danePit11zalUmZlecDo26RokuZero = zero(58, 'zaliczki');
export const danePit11zalPrawaAutorZero = zero(61, 'zaliczki');
export const danePit11kosztPrawaAutorArt22Zero = zero(63, 'koszty');
export const danePit11kosztInneZrodlaZero = zero(65, 'koszty');
export const danePit11zalInneZrodlaZero = zero(68, 'zaliczki');
export const danePit11ZaliczkiZero =
  "Nie wypełniono żadnego z pól w kolumnie 'Zaliczka pobrana przez płatnika' (pola 33, 40, 46, 50, 54, 58, 61, 68)<div class='br' />";
export const danePit11BrakSkladSpolZdrow = "Nie wpisano danych składek społecznych i zdrowotnych<div class='br' />";
export const danePit11SkladkiSpolZero = "Nie wpisano danych składek społecznych (pola 69, 70, 71)<div class='br' />";
export const danePit11SkladkiZdrowZero = "Nie wpisano danych składek zdrowotnych (pola 72, 73, 74)<div class='br' />";
export const danePit11KwotyPrzychZero =
  "Nie wpisano żadnej kwoty w pola kolumny 'Przychód' (pola 29, 34, 36, 41, 43, 47, 51, 55, 59, 62, 64, 82). Jeśli nie wypełnisz żadnego z tych pól, to końcowy PIT będzie zerowy<div class='br' />";
export const danePit11stypendiumLimit =
  "Limit zwolnienia od podatku z tytułu wysokości wypłacanego stypendium wynosi 3800 zł, powyżej tej kwoty przychód zostanie opodatkowany<div class='br' />";
export const danePit11SkladSpolPrzych1 = wrongRow(1, '70 do 69 i 73 do 72');
export const danePit11SkladSpolPrzych2 = wrongRow(2, '69 do 70 i 72 do 73');
export const danePit11SkladSpolPrzych3 = wrongRow(3, '70 do 69 i 73 do 72');
export const danePit11SkladSpolPrzych4 = wrongRow(4, '70 do 69 i 73 do 72');
export const danePit11SkladSpolPrzych5 = wrongRow(5, '70 do 69 i 73 do 72');
export const danePit11SkladSpolPrzych6 = wrongRow(6, '69 do 70 i 72 do 73');
export const danePit11SkladSpolPrzych7 = wrongRow(7, '70 do 69 i 73 do 72');
export const danePit11SkladSpolPrzych8 = wrongRow(8, '70 do 60 i 73 do 72');
export const danePit11ZagrRentPomocZagr =
  "Przychody otrzymane z zagranicy min. renty inwalidzkie (pole 84) oraz przychody pochodzące ze środków bezzwrotnej pomocy zagranicznej (pole 85), są przychodami zwolnionymi z podatku, a więc nie będą widnieć na deklaracji PIT<div class='br' />";
export const danePIT40A11ASkladki = 'Nie wpisano danych składek zdrowotnych. Czy chcesz wrócić do wpisywania danych?';
export const danePIT40A11AZaliczka = 'Nie wpisano kwoty zaliczki (pole nr 50). Czy wrócić do modyfikacji danych?';
export const danePIT40A11AZaliczkaInfo =
  'W przypadku PIT-40A należy przepisać kwoty z pól 36, 51, 52 i 53, a kwotę zaliczki na podatek przepisać z pola 57, gdyż kwota z pola 37 nie jest brana pod uwagę podczas wypełniania PIT-ów rocznych.';
export const danePIT40A11AZaliczka2020 = 'Nie wpisano kwoty zaliczki (pole nr 47). Czy wrócić do modyfikacji danych?';
export const danePIT40A11AZaliczkaInfo2020 =
  'W przypadku PIT-40A należy wpisać kwotę zaliczki na podatek z pola 47, a kwota z pola 39 nie jest brana pod uwagę podczas wypełniania PIT-ów rocznych';
