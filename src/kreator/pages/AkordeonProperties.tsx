import type { ReactNode } from 'react';
import { type SocialKind, SocialUtils } from '#core/SocialUtils';
import { helpURL } from '#data/helpURL';
import { deployment } from '#settings/deployment';
import { productPage } from '#texts/productPage';

const { sites } = deployment;

/** A link to an article of the product's site; without a text it shows the address. */
function Article({ path, children }: { path: string; children?: ReactNode }) {
  return (
    <a href={helpURL(productPage(path))} target="_blank" rel="noreferrer">
      {children ?? `${sites.zelvoName}/${path}`}
    </a>
  );
}

function readMore(title: string, path: string): ReactNode {
  return (
    <div>
      Dowiedz się więcej: <Article path={path}>{title}</Article>
    </div>
  );
}

const PRORODZINNA = 'ulgi-odliczenia/ulga-prorodzinna/';
const REHABILITACYJNA = 'ulgi-odliczenia/ulga-rehabilitacyjna/';
const INTERNET = 'ulgi-odliczenia/ulga-na-internet/';
const TERMO = 'ulgi-odliczenia/ulga-termomodernizacyjna/';

/** A way to recommend the application, where the installation has it. */
function Share({ kind, children }: { kind: SocialKind; children: string }) {
  const address = SocialUtils.addressOf(kind);
  if (!address) return null;
  return (
    <p>
      Poleć nas{' '}
      <a href={address} target="_blank" rel="noreferrer">
        {children}
      </a>
    </p>
  );
}

/** The help texts that stand beside the steps of the wizard. */
export const AkordeonProperties: Record<string, ReactNode> = {
  krokSposobOpodatkowania: (
    <div>
      Od pierwszego kroku zależy, jak wypełnisz deklarację: samodzielnie czy wspólnie z małżonkiem, z podatkiem liniowym czy bez
      niego. Możesz tu wrócić i zmienić wybór, dopóki nie wyślesz lub nie złożysz deklaracji. Wszystkie kroki opisuje poradnik{' '}
      <Article path="jak-wypelnic-rozliczyc-pita/">Zelvo</Article>
    </div>
  ),
  przychody: (
    <div>
      Przepisz kwoty z każdej otrzymanej informacji – od pracodawcy, z biura maklerskiego, z ZUS – do przychodu o tej samej
      nazwie, pole po polu, a na koniec sprawdź, czy się zgadzają.
    </div>
  ),
  ubezpieczenieSpolZdrow: (
    <div>
      Wpisz składki, których nie zaliczono do kosztów. Składki społeczne pomniejszają dochód (przy ryczałcie przychód), a
      zdrowotne rozliczane są tak, jak pozwala na to forma opodatkowania. Liczą się składki zapłacone w roku podatkowym. Pomiń te
      z PIT-11 (już policzone) i te, które odliczasz w innym zeznaniu.
    </div>
  ),
  zaliczkiMiesiecznePodatek: <div>Wpisz zaliczki należne za każdy miesiąc, także te, których nie zapłacono.</div>,
  zaplaconeZaliczkiMiesiecznePodatek: <div>Wpisz zaliczki faktycznie zapłacone za każdy miesiąc.</div>,
  ulgiIOdliczenia: (
    <div>
      Zaznacz każdą ulgę, z której chcesz skorzystać, a w następnym kroku podaj jej kwoty. Więcej na{' '}
      <Article path="ulgi-odliczenia/" />:
      <ul>
        <li>
          <Article path={INTERNET}>Wydatki na internet</Article>
        </li>
        <li>
          <Article path={PRORODZINNA}>Ulga na dzieci</Article>
        </li>
        <li>
          <Article path={REHABILITACYJNA}>Ulga rehabilitacyjna</Article>
        </li>
        <li>
          <Article path="ulgi-odliczenia/">Darowizny</Article>
        </li>
        <li>
          <Article path={TERMO}>Ulga na termomodernizację</Article>
        </li>
        <li>
          <Article path="ulgi-odliczenia/odliczenie-na-emeryture-ikze/">Ulga IKZE</Article>
        </li>
      </ul>
      Jeśli żadna ulga Ci nie przysługuje, niczego nie zaznaczaj i przejdź do kroku, w którym przekażesz część podatku
      organizacji.
    </div>
  ),
  ulgaInternetowa: readMore('Wydatki na internet', INTERNET),
  ulgaTermo: readMore('Ulga na termomodernizację', TERMO),
  optymalizator: readMore('Optymalizacja podatku', 'jak-obnizyc-podatek/'),
  ulgaWychowanieDzieci: readMore('Ulga na dzieci', PRORODZINNA),
  ulgaCeleRehabilitacyjne: readMore('Ulga rehabilitacyjna', REHABILITACYJNA),
  krokOpp: (
    <div>
      Przekazanie części podatku organizacji pożytku publicznego nic Cię nie kosztuje: o tyle mniej dostaje budżet państwa.
      Wspieramy tę akcję i zachęcamy do niej. Jak wybrać organizację, przeczytasz na <Article path="odliczenie-opp-poradnik/" />.
    </div>
  ),
  koniecSimple: (
    <div>
      <p>Gratulacje! Twoja deklaracja jest gotowa. Wyślij ją przez internet: w następnym kroku.</p>
      <Share kind="mail">znajomym ze swojego klienta poczty</Share>
      <Share kind="fb">na Facebooku</Share>
      <Share kind="tw">na Twitterze</Share>
    </div>
  ),
  zwolnienieZPodatkuDochodowego: (
    <div>
      Ulga dotyczy podatników, którzy po raz pierwszy rozpoczęli prowadzenie pozarolniczej działalności gospodarczej – za rok
      podatkowy następujący bezpośrednio po roku, w którym rozpoczęli prowadzenie tej działalności, jeżeli w roku jej rozpoczęcia
      działalność ta była prowadzona co najmniej przez pełnych 10 miesięcy lub dwa lata po roku, w którym rozpoczęli prowadzenie
      tej działalności, jeżeli nie został spełniony warunek. Jeżeli w tamtym roku nie opłacali zaliczek na podatek i nie płacili
      należnego podatku, wpisują kwotę dochodu uzyskaną wówczas, która nie spowodowała powstania obowiązku opłacania zaliczek na
      podatek oraz podatku do zapłaty. W zeznaniu składanym przez 5 lat bezpośrednio po roku skorzystania z ulgi, rozliczą po 20%
      tej kwoty.
    </div>
  ),
  pitZ: (
    <div>
      Wpisujemy dane, które w danym roku znajdą się w PIT/Z. A zatem podajemy łączną wartość przychodów i kosztów z działalności
      nieobjętej w danym roku zwolnieniem i objętej tym zwolnieniem (regułą będzie, że jeśli korzystasz ze zwolnienia w danym
      roku, to nie wykażesz dochodów nim nieobjętych, czyli kwota nieobjęta zwolnieniem będzie równa zero).
    </div>
  ),
  pitD: (
    <div>
      Wpisz odsetki i inne wydatki mieszkaniowe, które możesz odliczyć, także kwoty przeniesione z lat ubiegłych. Małżonkowie,
      którzy rozliczają się osobno, sami ustalają, ile odliczy każde z nich.
    </div>
  ),
  pitOOdliczeniaDochoduPodatnika: (
    <div>
      <p>Ulga na nowe technologie dotyczy przedsiębiorców.</p>
      <p>Odsetki od kredytu i inne wydatki odlicza ten, kto je poniósł i ma do tego prawo.</p>
      <p>Jeśli małżonkowie rozliczają się osobno, w załączniku PIT/D podają, jak podzielili odliczenie między siebie.</p>
    </div>
  ),
  pitK: <div>Załącznik PIT-2K składa się raz: z deklaracją za pierwszy rok, w którym korzystasz z ulgi odsetkowej.</div>,
  pit36InneInformacje: (
    <div>
      Wybierz dodatkowe opcje rozliczenia, które musisz zadeklarować. Jeśli zaznaczysz daną opcję, w następnym kroku będziesz mógł
      szczegółowo wskazać kwoty, które rozliczasz.
    </div>
  ),
  pit36ZwiekszeniePodstawy: (
    <div>
      Przykładem doliczenia do podstawy opodatkowania może być skorzystanie z ulgi z tytułu nowych technologii, a następnie w
      przeciągu trzech lat udzielenie do niej prawa innemu podmiotowi. Przykładem doliczenia do podatku może być skorzystanie z
      odliczeń od podatku z tytułu wydatków poniesionych na własne potrzeby mieszkaniowe, a następnie w roku podatkowym zmiana w
      całości przeznaczenia lokalu lub budynku z mieszkalnego na użytkowy.
    </div>
  ),
  pit36OdsetkiNaliczone: (
    <div>
      W przypadku, gdy podatnicy – przedsiębiorcy nabyli lub wytworzyli składniki majątku o wartości początkowej wyższej niż
      10&nbsp;000&nbsp;zł (do 2017 roku 3500&nbsp;zł), to powinni byli je zaliczyć do środków trwałych. Jeżeli jednak okres ich
      użytkowania będzie krótszy niż rok, obowiązek taki nie powstaje. Jeżeli podatnicy nie zaliczą składników majątku do środków
      trwałych ze względu na okres używania, a następnie zdecydują, że dany składnik będą używać dłużej niż rok lub też faktycznie
      używają go dłużej niż rok, to muszą zapłacić z tego tytułu odsetki za zwłokę.
    </div>
  ),
  pit36ZryczaltowanyDochodowy: (
    <div>
      Dotyczy wyłącznie osób niemających na terytorium Rzeczypospolitej miejsca zamieszkania (nierezydenci podatkowi) w związku z
      osiąganiem przychodów na terytorium Rzeczypospolitej bez pośrednictwa płatników (art. 29 ustawy o PIT). Za miesiące, w
      których uzyskali ten przychód, podatek opłaca się w terminie do dnia 20 następnego miesiąca za miesiąc poprzedni. Podatek za
      grudzień jest płatny w terminie złożenia zeznania.
    </div>
  ),
  pit36ObliczenieZobowiazania: (
    <div>
      Wpisz podatek zryczałtowany, którego nie pobrał płatnik, na przykład od dywidend i odsetek z zagranicy, oraz podatek, który
      zapłaciłeś od nich za granicą.
    </div>
  ),
  pit38ObliczenieZobowiazania: (
    <div>
      Podaj kwoty do PIT-38: podatek zapłacony za granicą, jeśli pozwala go odliczyć umowa o unikaniu podwójnego opodatkowania,
      oraz stratę, którą można odliczać przez pięć lat.
    </div>
  ),
};
