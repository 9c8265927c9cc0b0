/** How an income is taxed, which tells the declaration that it belongs to. Some kinds fit any, or more than one. */
export type TaxKind =
  | 'progresywny'
  | 'liniowy'
  | 'ryczalt'
  | 'pit38'
  | 'pit39'
  | 'obojetnie'
  | 'progresywny lub liniowy'
  | 'progresywny lub pit38'
  | '';

/** The kinds of income that are always taxed in one way. */
export const TAX_KINDS: Record<string, TaxKind> = {
  DPit11Stary: 'progresywny',
  DPit11: 'progresywny',
  DDzialalnoscGospodarcza: 'progresywny',
  DSpolka: 'progresywny',
  DNajem: 'progresywny',
  DRolnaSpecjalna: 'progresywny',
  DRolnaSpecjalnaSpolka: 'progresywny',
  DInneZrodla: 'progresywny',
  DInneZrodlaPIT36: 'progresywny',
  DInneAutorskie: 'progresywny',
  DZbycie: 'progresywny',
  DNierejestrowana: 'progresywny',
  DPrzetwProdukty: 'progresywny',
  DRentyIEmerytury: 'progresywny',
  DMaloletni: 'progresywny',
  DWszystkieZaliczki: 'progresywny',
  DPit11PracaZdalna: 'progresywny',
  DDzialalnoscGospodarczaLiniowy: 'liniowy',
  DSpolkaLiniowy: 'liniowy',
  DRolnaSpecjalnaLiniowy: 'liniowy',
  DRolnaSpecjalnaSpolkaLiniowy: 'liniowy',
  DZagranicznePIT36L: 'liniowy',
  DDotacja: 'liniowy',
  DDzialalnoscGospodarczaPIT28: 'ryczalt',
  DSpolkaPIT28: 'ryczalt',
  DSpozywPIT28: 'ryczalt',
  DNajemPIT28: 'ryczalt',
  DDotacjaPIT28: 'ryczalt',
  DInneZrodlaPIT38: 'pit38',
  PrzychodyKapitalowePIT38: 'pit38',
  DZagranicznePIT38: 'pit38',
  DKryptowalutyPIT38: 'pit38',
  DZbycieNieruchomosci: 'pit39',
  DZagranicznePIT39: 'pit39',
  ImportujPrzychody: 'obojetnie',
  PrzychodyArt45ust3c: 'obojetnie',
};

/** The kinds of entries as a refusal names them. */
export const KIND_NAMES: Record<string, string> = {
  DUlgaRehab: 'ulga rehabilitacyjna',
  DDarowizna: 'darowizna',
  DKrew: 'oddana krew',
  DOsocze: 'oddane osocze',
  DDziecko: 'dziecko',
  DWyplataZagranica: 'wyplata zagranica',
  DPit11: 'PIT-11',
  DPit8C: 'PIT-8C',
  DDzialalnoscGospodarczaPIT28: 'działalność na nazwisko',
  DDzialalnoscGospodarczaLiniowy: 'działalność gospodarcza',
  DDzialalnoscGospodarcza: 'działalność gospodarcza',
  DSpolkaLiniowy: 'spółka',
  DSpolkaPIT28: 'spółka',
  DSpolka: 'spółka',
  DSpozywPIT28: 'artykuły spożywcze',
  DNajemPIT28: 'najem',
  DNajem: 'najem',
  DKryptowalutyPIT38: 'kryptowaluty PIT-38',
  DRolnaSpecjalna: 'działy specjalne prod. rolnej',
  DRolnaSpecjalnaLiniowy: 'działy specjalne prod. rolnej',
  DRolnaSpecjalnaSpolka: 'działy specjalne rol. spółka',
  DRolnaSpecjalnaSpolkaLiniowy: 'działy specjalne rol. spółka',
  DRentyIEmerytury: 'PIT-40A/11A',
  DRyczalt: 'ryczałt',
  DZagranicznePIT36: 'zagraniczne PIT-36/36L',
  DZagranicznePIT38: 'zagraniczne PIT-38',
  PrzychodyKapitalowePIT38: 'przychody kapitałowe',
  DZagranicznePIT39: 'zagraniczne PIT-39',
  DMaloletni: 'dochody małoletnich dzieci',
  DInneAutorskie: 'prawa autorskie i inne',
  DZbycie: 'odpłatne zbycie rzeczy',
  DNierejestrowana: 'działalność nierejestrowana',
  DPrzetwProdukty: 'przetworzone produkty',
  DInneZrodlaPIT36: 'przychód niani',
  DInneZrodla: 'inne źródła przychodów',
  DInneZrodlaPIT38: 'inne źródła przychodów',
  DWszystkieZaliczki: 'wszystkie zapłacone zaliczki',
  DZbycieNieruchomosci: 'zbycie nieruchomości',
  PrzychodyArt45ust3c: 'przychody art. 45 ust. 3c',
};
