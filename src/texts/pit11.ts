// Remarks on a PIT-11 and a PIT-40A by the numbers of their fields. The wizard's own page finds the numbers of each year itself.

const END = "<div class='br' />";
const zeroCosts = (field: number) => `W polu numer ${field} wpisane zostały zerowe koszty${END}`;
const zeroAdvances = (field: number) => `W polu numer ${field} wpisane zostały zerowe zaliczki${END}`;
const misplaced = (row: number, fields: string) =>
  `System wykrył uzupełnienie składek społecznych lub zdrowotnych, dla których podstawy nie stanowi przychód z wiersza numer ${row}. W tym wypadku należy przepisać składki z pól ${fields}${END}`;

export const danePIT11Skladki = 'Nie wpisano danych składek społecznych i zdrowotnych. Czy chcesz wrócić do wpisywania danych?';
export const danePIT40A11AZaliczka = 'Nie wpisano kwoty zaliczki (pole nr 50). Czy wrócić do modyfikacji danych?';
export const danePIT40A11AZaliczkaInfo =
  'W przypadku PIT-40A należy przepisać kwoty z pól 36, 51, 52 i 53, a kwotę zaliczki na podatek przepisać z pola 57, gdyż kwota z pola 37 nie jest brana pod uwagę podczas wypełniania PIT-ów rocznych.';
export const danePIT40A11AZaliczka2020 = 'Nie wpisano kwoty zaliczki (pole nr 47). Czy wrócić do modyfikacji danych?';
export const danePIT40A11AZaliczkaInfo2020 =
  'W przypadku PIT-40A należy wpisać kwotę zaliczki na podatek z pola 47, a kwota z pola 39 nie jest brana pod uwagę podczas wypełniania PIT-ów rocznych';
export const danePit11kosztStosPracyZero = zeroCosts(30);
export const danePit11przychStosPracyArt22Zero = zeroAdvances(33);
export const danePit11kosztStosPracyArt22Zero = zeroCosts(35);
export const danePit11kosztStosPracyDo26RokuZero = zeroCosts(37);
export const danePit11zalStosPracyDo26RokuZero = zeroAdvances(40);
export const danePit11kosztStosPracyArt22Do26RokuZero = zeroCosts(42);
export const danePit11zalEmeryturyZagrZero = zeroAdvances(46);
export const danePit11kosztDzialOsobistaZero = zeroCosts(48);
export const danePit11zalDzialOsobistaZero = zeroAdvances(50);
export const danePit11kosztUmZlecZero = zeroCosts(52);
export const danePit11zalUmZlecZero = zeroAdvances(54);
export const danePit11kosztUmZlecDo26RokuZero = zeroCosts(56);
export const danePit11zalUmZlecDo26RokuZero = zeroAdvances(58);
export const danePit11zalPrawaAutorZero = zeroAdvances(61);
export const danePit11kosztPrawaAutorArt22Zero = zeroCosts(63);
export const danePit11kosztInneZrodlaZero = zeroCosts(65);
export const danePit11zalInneZrodlaZero = zeroAdvances(68);
export const danePit11SkladSpolPrzych1 = misplaced(1, '70 do 69 i 73 do 72');
export const danePit11SkladSpolPrzych2 = misplaced(2, '69 do 70 i 72 do 73');
export const danePit11SkladSpolPrzych3 = misplaced(3, '70 do 69 i 73 do 72');
export const danePit11SkladSpolPrzych4 = misplaced(4, '70 do 69 i 73 do 72');
export const danePit11SkladSpolPrzych5 = misplaced(5, '70 do 69 i 73 do 72');
export const danePit11SkladSpolPrzych6 = misplaced(6, '69 do 70 i 72 do 73');
export const danePit11SkladSpolPrzych7 = misplaced(7, '70 do 69 i 73 do 72');
export const danePit11SkladSpolPrzych8 = misplaced(8, '70 do 69 i 73 do 72');
