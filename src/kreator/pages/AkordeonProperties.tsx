import type { ReactNode } from 'react';
import { deployment } from '#settings/deployment';
import { productPage } from '#texts/productPage';
import { T } from '#texts/T';

const { sites, social } = deployment;

/** A link to an article of the product's site; without a text it shows the address. */
function Article({ path, children }: { path: string; children?: ReactNode }) {
  return (
    <a href={productPage(path)} target="_blank" rel="noreferrer">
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

function Share({ page, children, ...params }: { page: string; children: string; [param: string]: string }) {
  return (
    <a href={`${page}?${new URLSearchParams(params)}`} target="_blank" rel="noreferrer">
      {children}
    </a>
  );
}

function mailOfRecommendation(): string {
  const [subject, body] = [T.shareTopic, `${T.shareDescription} ${sites.zelvo}`].map(encodeURIComponent);
  return `mailto:?subject=${subject}&body=${body}`;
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
          <Article path={INTERNET}>Wydatki na Internet</Article>
        </li>
        <li>
          <Article path={PRORODZINNA}>Ulga prorodzinna</Article>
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
  ulgaInternetowa: readMore('Wydatki na Internet', INTERNET),
  ulgaTermo: readMore('Ulga na termomodernizację', TERMO),
  optymalizator: readMore('Optymalizacja podatku', 'jak-obnizyc-podatek/'),
  ulgaWychowanieDzieci: readMore('Ulga prorodzinna', PRORODZINNA),
  ulgaCeleRehabilitacyjne: readMore('Ulga rehabilitacyjna', REHABILITACYJNA),
  krokOpp: (
    <div>
      Przekazanie części podatku organizacji pożytku publicznego nic Cię nie kosztuje: o tyle mniej dostaje budżet państwa.
      Wspieramy tę akcję i zachęcamy do niej. Jak wybrać organizację, przeczytasz na <Article path="odliczenie-opp-poradnik/" />.
    </div>
  ),
  koniecSimple: (
    <div>
      <p>Gratulacje! Twoja deklaracja jest gotowa. Możesz ją wysłać przez Internet albo wydrukować i złożyć w urzędzie.</p>
      <p>
        Poleć nas znajomym <a href={mailOfRecommendation()}>ze swojego klienta poczty</a>
      </p>
      Poleć nas na{' '}
      <Share page={social.facebookShare} u={sites.zelvo}>
        Facebooku
      </Share>{' '}
      lub{' '}
      <Share page={social.twitterShare} text={T.shareDescriptionTW} url={sites.zelvo} hashtags="zelvo">
        Twitterze
      </Share>
    </div>
  ),
  zwolnienieZPodatkuDochodowego: (
    <div>
      Ze zwolnienia korzystają osoby, które prowadzą działalność gospodarczą po raz pierwszy, zatrudniają pracowników, osiągają
      wymagany przychód i zawiadomiły urząd skarbowy, że chcą z niego skorzystać. Zwolniony dochód dolicza się w kolejnych latach.
    </div>
  ),
  pitZ: (
    <div>
      W załączniku PIT/Z wykazuje się osobno dochód z działalności gospodarczej objęty zwolnieniem i ten, który zwolnieniem objęty
      nie jest.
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
    <div>Zaznacz, co jeszcze chcesz wykazać. Dla każdej zaznaczonej pozycji pojawi się krok, w którym podasz szczegóły.</div>
  ),
  pit36ZwiekszeniePodstawy: (
    <div>
      Do podstawy opodatkowania dolicza się na przykład zwrócone wydatki, które wcześniej odliczono od dochodu, a do podatku –
      takie, które odliczono od podatku.
    </div>
  ),
  pit36OdsetkiNaliczone: (
    <div>
      Chodzi o składniki majątku, których mimo ich wartości nie wpisano do środków trwałych, bo miały służyć nie dłużej niż rok.
      Gdy używasz ich dłużej, wpisz je do ewidencji, zmniejsz koszty i podaj naliczone odsetki.
    </div>
  ),
  pit36ZryczaltowanyDochodowy: (
    <div>
      Ten krok dotyczy tylko osób, które nie mieszkają w Polsce i uzyskały tu przychody bez pośrednictwa płatnika. Podatek
      wpłacają co miesiąc, do 20. dnia następnego miesiąca.
    </div>
  ),
  pit36ObliczenieZobowiazania: (
    <div>Ten krok dotyczy tylko osób, które nie mieszkają w Polsce. Wpisz łączną kwotę tego podatku.</div>
  ),
  pit38ObliczenieZobowiazania: (
    <div>
      Podaj kwoty do PIT-38: podatek zapłacony za granicą, jeśli pozwala go odliczyć umowa o unikaniu podwójnego opodatkowania,
      oraz stratę, którą można odliczać przez pięć lat.
    </div>
  ),
};
