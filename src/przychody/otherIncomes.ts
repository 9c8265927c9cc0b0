/** The title of an entry, the kind of income that it adds, and the first tax year that has it. */
type OtherIncome = [title: string, kind: string, from?: string];

/** The kinds of income without a button of their own, under the forms on which they are settled. */
export const otherIncomes: Record<string, OtherIncome[]> = {
  'Działalność, spółka, najem (PIT-36)': [
    ['Działalność gospodarcza', 'DDzialalnoscGospodarcza'],
    ['Spółka', 'DSpolka'],
    ['Najem', 'DNajem'],
    ['Działy specjalne prod. rolnej', 'DRolnaSpecjalna'],
    ['Działy specjalne prod. rolnej spółka', 'DRolnaSpecjalnaSpolka'],
  ],
  'Działalność, spółka (PIT-36L: liniowy)': [
    ['Działalność gospodarcza (liniowy)', 'DDzialalnoscGospodarczaLiniowy'],
    ['Spółka (liniowy)', 'DSpolkaLiniowy'],
    ['Działy specjalne prod. rolnej (liniowy)', 'DRolnaSpecjalnaLiniowy'],
    ['Działy specjalne prod. rolnej spółka (liniowy)', 'DRolnaSpecjalnaSpolkaLiniowy'],
  ],
  'Działalność, spółka, najem (PIT-28: ryczałt)': [
    ['Najem (ryczałt)', 'DNajemPIT28'],
    ['Działalność gospodarcza (ryczałt)', 'DDzialalnoscGospodarczaPIT28'],
    ['Spółka (ryczałt)', 'DSpolkaPIT28'],
    ['Artykuły spożywcze (ryczałt)', 'DSpozywPIT28'],
  ],
  Zagraniczne: [
    ['Przychody zagraniczne (PIT-36/PIT-36L)', 'DZagranicznePIT36'],
    ['Przychody zagraniczne (PIT-38)', 'DZagranicznePIT38'],
    ['Przychody zagraniczne (PIT-39)', 'DZagranicznePIT39'],
    ['Przychody z zagranicznej pracy zdalnej (PIT-36)', 'DPit11PracaZdalna'],
  ],
  'Pozostałe przychody': [
    ['Dochody małoletnich dzieci', 'DMaloletni'],
    ['Działalność nierejestrowana', 'DNierejestrowana', '2018'],
    ['Przychody ze sprzedaży produktów przetworzonych', 'DPrzetwProdukty', '2022'],
    ['Inne źródła', 'DInneZrodla'],
    ['Odpłatne zbycie rzeczy', 'DZbycie'],
    ['Prawa autorskie', 'DInneAutorskie'],
    ['Rozliczenie niani', 'DInneZrodlaPIT36'],
    ['Wszystkie zapłacone zaliczki (PIT-36)', 'DWszystkieZaliczki', '2022'],
    ['Inne źródła przychodów (PIT-38)', 'DInneZrodlaPIT38', '2017'],
    ['Przychody kapitałowe ze sprzedaży udziałów (PIT-38)', 'PrzychodyKapitalowePIT38', '2017'],
    ['Przychody z kryptowalut (PIT-38)', 'DKryptowalutyPIT38', '2019'],
    ['Zbycie nieruchomości (PIT-39)', 'DZbycieNieruchomosci'],
    ['Informacja o dochodach (przychodach) wykazywanych na podstawie art. 45 ust. 3c ustawy', 'PrzychodyArt45ust3c'],
    ['Dotacja i zwrot nadpłaty ze składki zdrowotnej (PIT-36L)', 'DDotacja', '2022'],
    ['Dotacja i zwrot nadpłaty ze składki zdrowotnej (PIT-28)', 'DDotacjaPIT28', '2022'],
  ],
};
