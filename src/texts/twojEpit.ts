import { deployment } from '#settings/deployment';

const PORTAL = deployment.government.portalName;

// Loading the return that the tax administration has prepared.

export const twojEpitEpitHome =
  'Jeżeli nie chcesz przepisywać danych, wczytaj Twój wstępnie przygotowany e-PIT z portalu ' +
  PORTAL +
  '. Sprawdź i uzupełnij wszystkie przysługujące Ci koszty, ulgi i odliczenia. Rozlicz i wyślij Twój e-PIT.';
export const twojRarazDanePodatnikaInfo =
  '<b>Aby wczytać Twój e-PIT</b> z portalu ' +
  PORTAL +
  ', podaj dane ${p0} oraz kwotę przychodu za poprzedni rok. Jeśli nie jesteś pewien, co wpisać, skorzystaj z podpowiedzi.';
export const twojEpitKreatorStart =
  '<b>Aby wczytać Twój e-PIT</b> z portalu ' +
  PORTAL +
  ', podaj dane ${p0} oraz kwotę przychodu za rok ${p1}. Jeśli nie jesteś pewien, co wpisać, skorzystaj z podpowiedzi lub zaloguj się przy pomocy Profilu Zaufanego / aplikacji mObywatel.';
export const twojEpitSposobOpodatowaniaInfo =
  'Chcesz rozliczyć się <b>wspólnie z małżonkiem</b> lub jako osoba <b>samotnie wychowująca dziecko</b>? Zaznacz odpowiednią opcję poniżej.';
export const korektaTEP =
  '<div>Deklaracje PIT-37 i PIT-38 zostały automatycznie rozliczone przez ministerstwo w usłudze Twój e-PIT i wysłane do urzędów skarbowych. Po tym terminie PIT-37 lub PIT-38 można składać tylko jako korektę zeznania. Czy chcesz zmienić cel złożenia zeznania na "korekta zeznania"?</div>';
export const twojEpitPodatnikCheck = `Pobierz Twój e-PIT podatnika z portalu ${PORTAL}`;
export const twojEpitMalzonekCheck = `Pobierz Twój e-PIT małżonka z portalu ${PORTAL}`;
export const twojEpitPrzychodHeader =
  '<b>Wybierz deklarację PIT ${p1} (tylko jedną)</b> i podaj kwotę jednego przychodu za rok ${p0}. Ze względów bezpieczeństwa, Ministerstwo Finansów wymaga, aby  wpisywane kwoty były różne od zera. Jeśli nie jesteś pewien, co wpisać, skorzystaj z podpowiedzi.';
export const twojEpitResultInfoStart = 'Wczytano dane z Portalu Podatkowego (Twój e-PIT)';
export const twojEpitResultInfoAlert =
  'Twój wstępnie przygotowany e-PIT został wczytany poprawnie. <br><br> Musisz wysłać e-Deklarację w kolejnych krokach.';
export const twojEpitResultInfo =
  'Gratulujemy – pierwszy krok masz już za sobą. Twój e-PIT został sporządzony na podstawie poniższych e-Deklaracji ${p0} (pobranych z portalu ' +
  PORTAL +
  '). Upewnij się, że to wszystkie PIT-y ${p0}:';
export const twojEpitResultWarning1 =
  'Teraz sprawdź Twój e-PIT. Uzupełnij przysługujące Ci wszystkie koszty, ulgi i odliczenia - spróbuj obniżyć Twój podatek.';
export const twojEpitZweryfikujPrzychodyPodatnika =
  'Sprawdź czy informacje o przychodach, kosztach, zaliczkach i składkach podatnika wczytane z portalu ' +
  PORTAL +
  ' są poprawne. Jeśli tak, przejdź dalej, by zatwierdzić Twój e-PIT wysyłając e-Deklarację.';
export const twojEpitZweryfikujPrzychodyPodatnika2 =
  'Posiadasz jeszcze jakieś źródła przychodu, które nie zostały wczytane z portalu podatkowego? Dodaj je, wybierając poniżej odpowiednią opcję.';
export const twojEpitKreatorGotowy = 'Gratulacje! Sprawdziłeś Twój e-PIT - trzeba go jeszcze dostarczyć do urzędu';
export const twojEpitKreatorGotowyWarning =
  '<b>Pamiętaj! Jeśli nie zrobisz nic - 30 kwietnia zostaniesz rozliczony automatycznie bez Twojej kontroli</b> na podstawie wstępnie przygotowanej przez fiskusa deklaracji Twój e-PIT.';
export const twojEpitPodatnikInfo = `Zweryfikuj czy adres zamieszkania \${p0} wczytany z portalu ${PORTAL} jest poprawny i aktualny na dzień `;
export const twojEpitUlgiInfo =
  'Zależy Ci na <b>wyższym zwrocie podatku</b>? Sprawdź, czy informacje o ulgach wczytane z Twój e-PIT są poprawne – i czy nie przysługują Ci inne odliczenia! By dowiedzieć się więcej o zasadach dot. ulg skorzystaj z podpowiedzi.';
export const twojEpitUlgiInfo2 =
  'Chciałbyś zapłacić  <b>najniższy podatek</b>? Sprawdź, czy nie przysługują Tobie inne ulgi i odliczenia! Aby dowiedzieć się więcej o zasadach dot. ulg skorzystaj z podpowiedzi.';
export const twojEpitError503 =
  'Jeden z naszych serwerów jest w tej chwili zbyt obciążony. Spróbuj wczytać dane ponownie za chwilę.';
export const twojEpitBrakPitow =
  'W systemie Twój e-PIT nie znaleziono żadnej wstępnie wypełnionej deklaracji - nie została przygotowana lub już została wysłana.';
export const twojEpitError500 = `Przepraszamy. Nie udało się przetworzyć poprawnie danych pobranych z Portalu Podatnika ${PORTAL}. Spróbuj ponownie`;
export const twojEpitError408 = `Serwery portalu ${PORTAL} są przeciążone`;
export const twojEpitError1402 = 'Ponownie podano niepoprawne dane weryfikacyjne podatnika';
export const twojEpitError1403 = 'Ponownie podano niepoprawne dane weryfikacyjne małżonka';
export const kwotaNieMozeBycZerem =
  'W przypadku gdy za rok poprzedni nie zostało złożone żadne z zeznań lub rocznych obliczeń podatku jedyną możliwością jest pobranie danych poprzez Profil Zaufany lub aplikację mObywatel.';
export const nadplataNieMozeBycZerem =
  'Jeśli nadpłata wynosi 0,00 zł dla podatnika, możesz wczytać dane poprzez Profil Zaufany, bank lub aplikację mObywatel.';
