import type { Article } from './Article';

/** Amounts are those of the year that the application settles. */
export const reliefs: Article[] = [
  {
    names: ['ulga-dla-mlodych', 'zerowy-pit-dla-mlodych'],
    title: 'Ulga dla młodych (zerowy PIT)',
    paragraphs: [
      'Do 26. urodzin nie płacisz podatku od wynagrodzenia z etatu i z umowy zlecenia, od praktyk absolwenckich i staży uczniowskich oraz od zasiłku macierzyńskiego. Liczy się dzień wypłaty.',
      'Limit to 85 528 zł w roku, wspólny z ulgą na powrót, ulgą dla rodzin 4+ i ulgą dla pracujących seniorów.',
      'Ulga nie obejmuje umów o dzieło ani działalności gospodarczej. Jeśli pracodawca pobierał zaliczki na podatek, odzyskasz je w zeznaniu.',
    ],
  },
  {
    names: ['ulga-dla-pracujacych-seniorow'],
    title: 'Ulga dla pracujących seniorów',
    paragraphs: [
      'Przysługuje kobiecie po 60. i mężczyźnie po 65. roku życia, którzy dalej pracują i nie pobierają emerytury ani renty rodzinnej, choć mają do nich prawo.',
      'Wolne od podatku są przychody z etatu, umowy zlecenia i działalności gospodarczej oraz zasiłek macierzyński, razem do 85 528 zł w roku. Trzeba podlegać z nich ubezpieczeniom społecznym.',
      'Limit jest wspólny z ulgą dla młodych, ulgą na powrót i ulgą dla rodzin 4+.',
    ],
  },
  {
    names: ['ulga-na-powrot'],
    title: 'Ulga na powrót',
    paragraphs: [
      'Przysługuje osobie, która po 31 grudnia 2021 r. przeniosła się do Polski, a przez trzy wcześniejsze lata kalendarzowe mieszkała za granicą. Obejmuje cztery kolejne lata: od roku przeprowadzki albo od następnego.',
      'Wolne od podatku są przychody z etatu, umowy zlecenia i działalności gospodarczej oraz zasiłek macierzyński, razem do 85 528 zł w roku.',
      'Zachowaj dokumenty, które potwierdzają, gdzie mieszkałeś, na przykład certyfikat rezydencji.',
    ],
  },
  {
    names: ['ulga-dla-rodzin-4-plus'],
    title: 'Ulga dla rodzin 4+',
    paragraphs: [
      'Przysługuje rodzicom, opiekunom prawnym i rodzicom zastępczym, którzy w roku podatkowym wychowywali co najmniej czworo dzieci. Uczące się dzieci liczą się do 25. roku życia.',
      'Każde z rodziców nie płaci podatku od przychodów z etatu, umowy zlecenia i działalności gospodarczej oraz od zasiłku macierzyńskiego, razem do 85 528 zł w roku.',
      'Z ulgi na dzieci możesz skorzystać niezależnie od niej.',
    ],
  },
  {
    names: ['ulga-na-dziecko', 'ulga-prorodzinna'],
    title: 'Ulga na dzieci (prorodzinna)',
    paragraphs: [
      'Za każdy miesiąc wychowywania dziecka odliczasz od podatku 92,67 zł na pierwsze i na drugie dziecko, 166,67 zł na trzecie i 225 zł na czwarte i każde następne. Za cały rok to 1112,04 zł, 2000,04 zł i 2700 zł.',
      'Dziecko jest małoletnie albo uczy się, nie ma 25 lat i zarobiło nie więcej niż 19 061,28 zł. Na dziecko z zasiłkiem pielęgnacyjnym lub rentą socjalną ulga przysługuje bez względu na wiek.',
      'Przy jednym dziecku dochód rodziców w małżeństwie i samotnego rodzica nie może przekroczyć 112 000 zł, a rodzica bez ślubu 56 000 zł. Przy dwojgu dzieciach i większej liczbie limitu nie ma.',
      'Gdy podatek jest niższy od ulgi, urząd zwraca różnicę do wysokości zapłaconych składek na ubezpieczenia społeczne i zdrowotne.',
    ],
  },
  {
    names: ['ulga-dla-samotnych-rodzicow'],
    title: 'Rozliczenie samotnego rodzica',
    paragraphs: [
      'Rodzic, który w roku podatkowym samotnie wychowywał dziecko, płaci podwójny podatek od połowy swoich dochodów. Zwykle to mniej niż podatek od całości.',
      'Dziecko jest małoletnie albo uczy się i nie ma 25 lat. Rodzic jest panną, kawalerem, wdową, wdowcem, rozwódką lub rozwodnikiem, jest w separacji albo jego małżonek odbywa karę więzienia lub stracił prawa rodzicielskie.',
      'Nie rozliczy się tak osoba, która wychowuje dziecko wspólnie z drugim rodzicem, także w opiece naprzemiennej.',
    ],
  },
  {
    names: ['ulga-rehabilitacyjna'],
    title: 'Ulga rehabilitacyjna',
    paragraphs: [
      'Przysługuje osobie z niepełnosprawnością i osobie, która ma ją na utrzymaniu. Osoba na utrzymaniu mogła zarobić do 19 061,28 zł.',
      'Leki zalecone przez lekarza specjalistę odliczasz w części ponad 100 zł w miesiącu. Używanie samochodu, pieluchomajtki, opłacenie przewodnika i utrzymanie psa asystującego: każde do 2280 zł w roku.',
      'Bez limitu odliczasz między innymi przystosowanie mieszkania i samochodu, sprzęt rehabilitacyjny, turnusy i zabiegi. Zachowaj rachunki i orzeczenie. Wydatków, które zwrócił Ci NFZ, PFRON lub ktoś inny, nie odliczysz.',
    ],
  },
  {
    names: ['ulga-internetowa', 'ulga-na-internet'],
    title: 'Ulga internetowa',
    paragraphs: [
      'Od dochodu odliczasz wydatki na internet, najwyżej 760 zł w roku. Małżonkowie odliczają każde do 760 zł, jeśli oboje za niego płacili.',
      'Z ulgi korzysta się tylko w dwóch kolejnych latach, raz w życiu. Zachowaj dowody zapłaty z danymi kupującego i sprzedawcy.',
    ],
  },
  {
    names: ['ulga-ikze', 'odliczenie-na-emeryture-ikze'],
    title: 'Ulga IKZE',
    paragraphs: [
      'Od dochodu odliczasz wpłaty na indywidualne konto zabezpieczenia emerytalnego: do 8322 zł, a gdy prowadzisz działalność gospodarczą, do 12 483 zł.',
      'Liczą się wpłaty z roku podatkowego. Zachowaj potwierdzenia przelewów.',
    ],
  },
  {
    names: ['ulga-termomodernizacyjna'],
    title: 'Ulga termomodernizacyjna',
    paragraphs: [
      'Przysługuje właścicielom i współwłaścicielom domów jednorodzinnych. Odliczasz wydatki na ocieplenie, okna, drzwi, ogrzewanie i fotowoltaikę, łącznie do 53 000 zł na osobę.',
      'Zakończ prace w ciągu trzech lat od końca roku, w którym poniosłeś pierwszy wydatek. Potrzebujesz faktur od podatników VAT. Części pokrytej z dotacji nie odliczysz.',
      'Kwotę, która nie zmieściła się w dochodzie, odliczysz później: najdłużej sześć lat od końca roku pierwszego wydatku.',
    ],
  },
  {
    names: ['ulga-abolicyjna'],
    title: 'Ulga abolicyjna',
    paragraphs: [
      'Przysługuje osobie, która pracowała w kraju objętym metodą odliczenia proporcjonalnego. Zmniejsza podatek do tego, jaki wyszedłby metodą wyłączenia z progresją, najwyżej o 1360 zł.',
      'Limit nie dotyczy pracy poza lądem, na przykład na statkach. Dochodów z rajów podatkowych ulga nie obejmuje.',
    ],
  },
  {
    names: ['darowizny'],
    title: 'Odliczenie darowizn',
    paragraphs: [
      'Od dochodu odliczasz darowizny na cele pożytku publicznego, kultu religijnego, krwiodawstwa, kształcenia zawodowego i odbudowy Pałacu Saskiego, razem do 6% dochodu.',
      'Darowizny na działalność charytatywno-opiekuńczą Kościoła odliczasz bez tego limitu.',
      'Zachowaj potwierdzenie przelewu, a przy darowiźnie rzeczy dokument z jej wartością i zgodą obdarowanego. Darowizn dla osób prywatnych nie odliczysz.',
    ],
  },
  {
    names: ['darowizna-na-cele-pozytku-publicznego'],
    title: 'Darowizna na cele pożytku publicznego',
    paragraphs: [
      'Odliczysz darowiznę dla fundacji, stowarzyszenia lub innej organizacji, która prowadzi działalność pożytku publicznego. Razem z innymi darowiznami najwyżej 6% dochodu.',
      'Zachowaj potwierdzenie przelewu na konto organizacji.',
    ],
  },
  {
    names: ['darowizna-na-cele-kultu-religijnego'],
    title: 'Darowizna na cele kultu religijnego',
    paragraphs: [
      'Odliczysz darowiznę dla Kościoła lub związku wyznaniowego, na przykład na budowę albo remont świątyni. Razem z innymi darowiznami najwyżej 6% dochodu.',
      'Zachowaj potwierdzenie przelewu. Datków na tacę nie odliczysz.',
    ],
  },
  {
    names: ['darowizna-na-cele-krwiodawstwa'],
    title: 'Darowizna na cele krwiodawstwa',
    paragraphs: [
      'Honorowy dawca odlicza 130 zł za każdy litr oddanej krwi lub osocza. Razem z innymi darowiznami najwyżej 6% dochodu.',
      'Poproś stację krwiodawstwa o zaświadczenie, ile krwi oddałeś w roku podatkowym.',
    ],
  },
  {
    names: ['darowizna-na-dzialalnosc-charytatywno-opiekuncza'],
    title: 'Darowizna na działalność charytatywno-opiekuńczą Kościoła',
    paragraphs: [
      'Taką darowiznę odliczasz w całości: nie obejmuje jej limit 6% dochodu.',
      'Potrzebujesz pokwitowania odbioru, a w ciągu dwóch lat także sprawozdania kościelnej osoby prawnej o tym, na co poszła darowizna.',
    ],
  },
  {
    names: ['darowizna-na-cele-ksztalcenia-zawodowego'],
    title: 'Darowizna na cele kształcenia zawodowego',
    paragraphs: [
      'Odliczysz darowiznę dla publicznej szkoły lub placówki, która kształci w zawodach, na cele tego kształcenia. Razem z innymi darowiznami najwyżej 6% dochodu.',
    ],
  },
  {
    names: ['darowizna-na-przeciwdzialanie-covid-19', 'darowizna-tabletow-i-laptopow'],
    title: 'Darowizny z czasu epidemii',
    paragraphs: [
      'Darowizny na walkę z COVID-19 oraz tablety i laptopy dla szkół odlicza się w zeznaniach za lata 2020-2022. W zeznaniu za 2023 rok już ich nie ma.',
    ],
  },
  {
    names: ['darowizna-na-odbudowe-palacu-saskiego'],
    title: 'Darowizna na odbudowę Pałacu Saskiego',
    paragraphs: [
      'Odliczysz darowiznę na odbudowę Pałacu Saskiego, Pałacu Brühla i kamienic przy ulicy Królewskiej w Warszawie. Razem z innymi darowiznami najwyżej 6% dochodu.',
    ],
  },
  {
    names: ['ulga-na-nabycie-akcji', 'ulga-na-lokowanie-srodkow-inwestowanie'],
    title: 'Ulga na lokowanie środków i inwestowanie',
    paragraphs: [
      'Odliczasz połowę wydatków na udziały lub akcje alternatywnej spółki inwestycyjnej albo spółki, w którą ona inwestuje, najwyżej 250 000 zł w roku.',
      'Udziały lub akcje trzeba mieć przez co najmniej 24 miesiące.',
    ],
  },
  {
    names: ['ulga-produkcyjna'],
    title: 'Ulga na nowy produkt',
    paragraphs: [
      'Kto prowadzi działalność gospodarczą, odlicza 30% kosztów produkcji próbnej i wprowadzenia nowego produktu na rynek, najwyżej 10% dochodu z działalności. Te same koszty zalicza też do kosztów uzyskania przychodów.',
    ],
  },
  {
    names: ['ulga-na-ekspansje'],
    title: 'Ulga na ekspansję',
    paragraphs: [
      'Kto prowadzi działalność gospodarczą i sprzedaje własne produkty, odlicza koszty zwiększenia ich sprzedaży: targi, reklamę, dokumentację. Najwyżej tyle, ile wynosi dochód z działalności, i nie więcej niż 1 000 000 zł.',
      'W ciągu dwóch lat, licząc od roku poniesienia kosztów, sprzedaż musi wzrosnąć o co najmniej 30% albo objąć nowy produkt lub nowy kraj.',
    ],
  },
  {
    names: ['ulga-sponsoringowa'],
    title: 'Ulga sponsoringowa',
    paragraphs: [
      'Kto prowadzi działalność gospodarczą, odlicza dodatkowo połowę kosztów wspierania sportu, kultury, szkolnictwa wyższego i nauki, najwyżej tyle, ile wynosi dochód z działalności.',
    ],
  },
  {
    names: ['ulga-na-robotyzacje'],
    title: 'Ulga na robotyzację',
    paragraphs: [
      'Kto prowadzi działalność gospodarczą, odlicza dodatkowo połowę kosztów zakupu lub leasingu nowych robotów przemysłowych i szkoleń do nich. Ulga obejmuje lata 2022-2026.',
      'Po wysłaniu zeznania złóż informację PIT-RB.',
    ],
  },
];
