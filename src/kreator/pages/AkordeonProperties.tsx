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
      Wpisz składki, których nie zaliczono do kosztów. Składki społeczne pomniejszają dochód, a zdrowotne rozliczane są tak, jak
      pozwala na to wybrana forma opodatkowania. Liczą się tylko składki faktycznie zapłacone.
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
      Kto po raz pierwszy zakłada działalność gospodarczą, może przez jeden rok nie płacić podatku od jej dochodu. To rok po roku
      założenia, jeśli działalność trwała w nim co najmniej 10 pełnych miesięcy, a w innym wypadku rok następny. Wpisz dochód z
      tego roku zwolnienia: w każdym z pięciu następnych lat doliczasz do dochodu 20% tej kwoty.
    </div>
  ),
  pitZ: (
    <div>
      Wpisz przychody i koszty działalności objętej zwolnieniem oraz tej, której zwolnienie nie obejmuje. Zwykle cała działalność
      jest zwolniona, a pozostałe kwoty to zero.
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
      Wybierz dodatkowe opcje rozliczenia, które musisz zadeklarować. Jeśli zaznaczysz daną opcję w następnym kroku będziesz mógł
      szczegółowo wskazać kwoty, które rozliczasz.
    </div>
  ),
  pit36ZwiekszeniePodstawy: (
    <div>
      Oddajesz tu odliczenia, do których straciłeś prawo. Podstawę podwyższa na przykład ten, kto odliczył nową technologię, a w
      ciągu trzech lat udzielił do niej prawa komuś innemu. Podatek podwyższa ten, kto korzystał z dawnej ulgi mieszkaniowej, a
      potem zamienił całe mieszkanie na lokal użytkowy.
    </div>
  ),
  pit36OdsetkiNaliczone: (
    <div>
      Rzecz droższa niż 10&nbsp;000&nbsp;zł (do 2017 roku 3500&nbsp;zł), której firma używa dłużej niż rok, to środek trwały. Kto
      wpisał ją od razu w koszty, bo miała służyć krócej, a używa jej dłużej, płaci od tego odsetki.
    </div>
  ),
  pit36ZryczaltowanyDochodowy: (
    <div>
      Dotyczy wyłącznie osób niemających na terytorium Rzeczypospolitej miejsca zamieszkania (nierezydenci podatkowi) w związku z
      osiąganiem przychodów na terytorium Rzeczypospolitej bez pośrednictwa płatników (art. 29 ustawy o PIT). Za miesiące, w
      których uzyskali ten przychód podatek opłaca się w terminie do dnia 20 następnego miesiąca za miesiąc poprzedni. Podatek za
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
