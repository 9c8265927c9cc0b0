import type { Article } from './Article';

/** Amounts are those of the year that the application settles. */
export const taxes: Article[] = [
  {
    names: ['dostalem-otrzymalem-pit11-co-dalej-jak-rozliczyc-pit-11', 'pit-11'],
    title: 'Jak rozliczyć PIT-11?',
    paragraphs: [
      'PIT-11 to informacja, którą do końca lutego przesyła Ci pracodawca lub zleceniodawca. Są w niej Twoje przychody, koszty, zaliczki na podatek i składki. Ty jej nie składasz: przepisujesz kwoty do zeznania.',
      'W programie wybierz „Wypełnij PIT”, a na stronie przychodów dodaj PIT-11. Wpisz każdy otrzymany PIT-11 osobno, rubryka po rubryce.',
      'Zeznanie wyślij do 30 kwietnia. Jeśli kwoty w PIT-11 są błędne, poproś wystawcę o korektę.',
    ],
  },
  {
    names: ['kwota-wolna-od-podatku'],
    title: 'Skala podatkowa i kwota wolna od podatku',
    paragraphs: [
      'Od dochodów do 120 000 zł płacisz 12% podatku, od nadwyżki 32%. Dochody do 30 000 zł są wolne od podatku: dlatego każdy podatek według skali jest niższy o 3600 zł.',
    ],
  },
  {
    names: ['wspolne-rozliczenie-malzonkow-pit'],
    title: 'Wspólne rozliczenie małżonków',
    paragraphs: [
      'Małżonkowie płacą podwójny podatek od połowy wspólnych dochodów. Zyskują, gdy jedno zarabia dużo więcej od drugiego albo nie zarabia wcale.',
      'Warunkiem jest wspólność majątkowa i małżeństwo przez cały rok albo od ślubu do końca roku. Z małżonkiem, który zmarł w tym czasie, też można się rozliczyć.',
      'Nie rozliczą się tak małżonkowie, z których jedno prowadzi działalność opodatkowaną liniowo lub ryczałtem i ma z niej przychody.',
    ],
  },
  {
    names: ['koszty-uzyskania-przychodow'],
    title: 'Koszty uzyskania przychodów z pracy',
    paragraphs: [
      'Pracownik odlicza 3000 zł za cały rok, a przy kilku etatach najwyżej 4500 zł. Kto dojeżdża do pracy z innej miejscowości, odlicza 3600 zł, a przy kilku etatach najwyżej 5400 zł.',
      'Koszty są wpisane w PIT-11. Jeśli na bilety okresowe wydałeś więcej, możesz wpisać kwotę z biletów.',
    ],
  },
  {
    names: ['inne-zrodla-przychodu'],
    title: 'Przychody z innych źródeł',
    paragraphs: [
      'To przychody, które nie pochodzą z pracy, działalności, najmu ani kapitałów, na przykład wypłata z IKZE, nagrody i część stypendiów. Zwykle są w PIT-11 w wierszu „Inne źródła”.',
      'Gdy nikt nie wystawił Ci informacji, wpisz tu przychód i koszty, które możesz udowodnić.',
    ],
  },
  {
    names: ['skladki-zus'],
    title: 'Składki ZUS i składka zdrowotna',
    paragraphs: [
      'Składki na ubezpieczenia społeczne odliczasz od dochodu. Wpisz te, które zapłaciłeś w roku podatkowym i których nie zaliczyłeś do kosztów.',
      'Składki zdrowotnej przy skali podatkowej się nie odlicza. Przy podatku liniowym odliczysz do 10 200 zł, a przy ryczałcie połowę zapłaconych składek.',
    ],
  },
  {
    names: ['rozliczenie-straty'],
    title: 'Rozliczenie straty z lat ubiegłych',
    paragraphs: [
      'Stratę odliczasz w pięciu kolejnych latach od dochodu z tego samego źródła. W jednym roku najwyżej połowę albo raz do 5 000 000 zł, a resztę w pozostałych latach.',
    ],
  },
  {
    names: ['pit-wz'],
    title: 'PIT/WZ: niezapłacone faktury',
    paragraphs: [
      'Gdy klient nie zapłacił faktury w ciągu 90 dni od terminu, możesz zmniejszyć o nią podstawę opodatkowania. Gdy to Ty nie zapłaciłeś, musisz podstawę zwiększyć.',
      'Liczą się umowy między firmami. Klient nie może być w upadłości, restrukturyzacji ani likwidacji, a od końca roku, w którym wystawiłeś fakturę, nie mogą minąć dwa lata.',
      'Faktury wpisujesz w załączniku PIT/WZ. Po zapłacie rozliczasz je w drugą stronę. Czego nie pokryje dochód z działalności, odliczysz w trzech następnych latach.',
    ],
  },
  {
    names: ['import-pit-wz'],
    title: 'Wczytywanie faktur do PIT/WZ z pliku',
    paragraphs: [
      'Przygotuj w arkuszu kalkulacyjnym tabelę i zapisz ją jako CSV: kolumny rozdzielone średnikiem, kodowanie Windows-1250.',
      'Pierwszy wiersz to nagłówki: Dłużnik/Wierzyciel; NIP; nazwa; nr faktury; kwota; data wystawienia; data terminu zapłaty; data uregulowania; typ źródła.',
      'W pierwszej kolumnie wpisz „Wierzyciel”, gdy to Tobie nie zapłacono, albo „Dłużnik”, gdy sam nie zapłaciłeś, daty w postaci 31.01.2023 lub 2023-01-31. Datę uregulowania zostaw pustą, jeśli faktura nie jest zapłacona.',
      'Typ źródła: 0 to działalność gospodarcza, 1 działy specjalne produkcji rolnej, 2 prawa własności intelektualnej, 3 sprzedaż produktów roślinnych i zwierzęcych.',
    ],
  },
  {
    names: ['ip-box'],
    title: 'IP Box',
    paragraphs: [
      'Dochód z praw własności intelektualnej, które sam wytworzyłeś lub ulepszyłeś w pracach badawczo-rozwojowych, jest opodatkowany stawką 5%. To między innymi patenty i programy komputerowe.',
      'Musisz prowadzić odrębną ewidencję tych przychodów i kosztów. Dochód wykazujesz w załączniku PIT/IP.',
    ],
  },
  {
    names: ['spolki'],
    title: 'Przychody ze spółki',
    paragraphs: [
      'Spółka cywilna, jawna i partnerska zwykle nie płaci podatku dochodowego: rozliczają się wspólnicy. Każdy wykazuje tyle przychodów i kosztów, ile wynosi jego udział w zysku.',
    ],
  },
  {
    names: ['konwencja-mli'],
    title: 'Umowy o unikaniu podwójnego opodatkowania',
    paragraphs: [
      'Umowa Polski z danym krajem mówi, jak rozliczyć zarobki stamtąd. Przy wyłączeniu z progresją nie płacisz od nich podatku w Polsce, ale wpływają na jego stawkę. Przy odliczeniu proporcjonalnym płacisz, a odliczasz podatek zapłacony za granicą.',
      'Konwencja MLI zmieniła metodę w części umów. Aktualny wykaz umów publikuje Ministerstwo Finansów na stronie podatki.gov.pl.',
    ],
  },
  {
    names: ['kryptowaluty', 'podatek-pit-od-kryptowalut'],
    title: 'Rozliczenie kryptowalut',
    paragraphs: [
      'Sprzedaż kryptowalut za pieniądze i płacenie nimi wykazujesz w PIT-38. Podatek to 19% dochodu. Zamiana jednej kryptowaluty na inną nie jest opodatkowana.',
      'Kosztem jest zakup kryptowalut i prowizje. Wykaż koszty także w roku, w którym nic nie sprzedałeś: przejdą na następny.',
    ],
  },
  {
    names: ['pit-39'],
    title: 'PIT-39: sprzedaż nieruchomości',
    paragraphs: [
      'Podatek 19% płacisz, gdy sprzedajesz dom, mieszkanie lub działkę przed upływem pięciu lat od końca roku, w którym je nabyłeś. Przy spadku liczy się dzień, w którym nabył je spadkodawca.',
      'Podatku nie ma od tej części, którą w ciągu trzech lat od końca roku sprzedaży wydasz na własne cele mieszkaniowe.',
    ],
  },
  {
    names: ['dsf1-podatek-danina-solidarnosciowa-trzeci-prog-4-procent'],
    title: 'Danina solidarnościowa',
    paragraphs: [
      'Kto zarobił w roku ponad 1 000 000 zł, płaci od nadwyżki dodatkowe 4%. Deklarację DSF-1 składa się i opłaca do 30 kwietnia, osobno od zeznania.',
    ],
  },
  {
    names: ['jak-zaplacic-podatek-pit-poradnik'],
    title: 'Jak zapłacić podatek?',
    paragraphs: [
      'Podatek z zeznania zapłać do 30 kwietnia na swój mikrorachunek podatkowy. Jego numer zawiera PESEL lub NIP, a program podaje go razem z danymi do przelewu.',
      'Jeśli nie możesz zapłacić w terminie, złóż w urzędzie skarbowym wniosek o raty lub odroczenie.',
    ],
  },
  {
    names: ['urzedy-skarbowe'],
    title: 'Kiedy urząd zwraca podatek?',
    paragraphs: [
      'Nadpłatę z zeznania wysłanego przez internet urząd zwraca w ciągu 45 dni, z papierowego w ciągu trzech miesięcy. Posiadacze Karty Dużej Rodziny dostają zwrot z zeznania wysłanego przez internet zwykle w 30 dni.',
    ],
  },
  {
    names: ['1-5-procent-podatku', 'odliczenie-opp-poradnik'],
    title: '1,5% podatku dla organizacji pożytku publicznego',
    paragraphs: [
      'Możesz wskazać organizację, której urząd przekaże 1,5% Twojego podatku. Nic Cię to nie kosztuje: ani podatek, ani zwrot się nie zmienią.',
      'Wystarczy numer KRS organizacji. Możesz dopisać cel, na przykład imię osoby, której chcesz pomóc.',
    ],
  },
  {
    names: ['twoj-e-pit'],
    title: 'Twój e-PIT',
    paragraphs: [
      'Od 15 lutego do 30 kwietnia na stronie podatki.gov.pl czeka zeznanie przygotowane przez urząd na podstawie danych od pracodawców. Wielu ulg i odliczeń urząd nie zna.',
      'PIT-37 i PIT-38, których nie zmienisz ani nie odrzucisz, urząd uzna 30 kwietnia za złożone. Jeśli wcześniej wyślesz własne zeznanie, liczy się ono.',
    ],
  },
  {
    names: ['jpk'],
    title: 'Jednolity plik kontrolny (JPK)',
    paragraphs: [
      'Czynni podatnicy VAT wysyłają plik JPK_V7 z ewidencją i deklaracją do 25. dnia następnego miesiąca. W rocznym zeznaniu podatkowym ten plik nie jest potrzebny.',
    ],
  },
  {
    names: ['sse-r-5-rozliczenie-podatku-dochodowego-od-dochodow-osiaganych-z-tytulu-prowadzonej-dzialalnosc'],
    title: 'SSE-R',
    paragraphs: [
      'SSE-R składa do zeznania przedsiębiorca, który stracił zezwolenie na działalność w specjalnej strefie ekonomicznej lub decyzję o wsparciu. Wzór formularza jest na stronie podatki.gov.pl.',
    ],
  },
];
