import { maker } from '#settings/maker';

const PRZYCHOD_2021 =
  '<b>Kwota przychodu uzyskanego za rok podatkowy 2021. Jest ona potrzebna do weryfikacji tożsamości.<br/><br/></b>Prosimy poszukać deklarację roczną (PIT-37/36/36L itd) za 2021 rok (składaną w 2022 roku) i przepisać z niej <strong>odpowiednią kwotę:</strong><br/>PIT-37 (28) - pole 72 (lub 36, lub 38, lub 40), jeśli był podatnikiem, albo pole 106 (lub 37, lub 39, lub 41), jeżeli w zeznaniu za 2021 rok podatnik występował jako małżonek,<br/>PIT-36 (29) - pole 125 (lub 61, lub 63, lub 65), jeśli był podatnikiem, albo pole 187 (lub 62, lub 64, lub 66), jeżeli w zeznaniu za 2021 rok podatnik występował jako małżonek,<br/>PIT-28 (24) - pole 50,<br/>PIT-36L (18) - pole 21 lub pole 26<br/>PIT-38 (15) - pole 24 lub pole 34,<br/>PIT-39 (11) - pole 20,<br/>PIT-40A (20) - pole 36 lub pole 38 lub pole 43.<br/><br/>';

const PRZYCHOD_2022 =
  '<b>Kwota przychodu uzyskanego za rok podatkowy 2022. Jest ona potrzebna do weryfikacji tożsamości.<br/><br/></b>Prosimy poszukać deklarację roczną (PIT-37/36/36L itd) za 2022 rok (składaną w 2023 roku) i przepisać z niej <strong>odpowiednią kwotę:</strong><br/>PIT-37 (29) - pole 83 (lub 44, lub 46, lub 48, lub 50), jeśli był podatnikiem,<br/> - albo pole 118 (lub 45, lub 47, lub 49, lub 51), jeżeli w zeznaniu za 2022 rok podatnik występował jako małżonek,<br/>PIT-36 (30) - pole 147 (lub 79, lub 81, lub 83, lub 85 lub 87), jeśli był podatnikiem, albo pole 209 (lub 80, lub 82, lub 84, lub 86, lub 88), jeżeli w zeznaniu za 2022 rok podatnik występował jako małżonek,<br/>PIT-28 (25) - pole 62 (lub 20, lub 22, lub 24),<br/>PIT-36L (19) - pole 28 lub pole 33 (lub 23, lub 25, lub 27)<br/>PIT-38 (16) - pole 24 lub pole 34,<br/>PIT-39 (12) - pole 20,<br/>';

/** Sending a return, its receipt, and where to find last year's income that signs it. */
export const edeklaracjeTexts = {
  edeklXMLGenerateError: 'Nie udało się pobrać poprawnego pliku XML e-Deklaracji',
  edeklPending:
    'Deklaracja została wysłana i jest w trakcie przetwarzania na serwerze MF. Możesz zamknąć program i sprawdzić stan wysyłki później.',
  edeklOdczytanoId: 'Odczytano id e-wysyłki: ${p0}',
  edeklOdczytanoStatus: 'Odczytano status e-wysyłki: ${p0}',
  edeklaracjeStatus411:
    "Status 411 oznacza, że w systemie e-deklaracji MF jest już złożony dokument z takim identyfikatorem podatkowym - NIP/PESEL. Jeśli chcesz wysłać kolejną e-deklarację, zmodyfikuj ją i zaznacz opcję 'korekta zeznania' w sekcji ‘Cel złożenia deklaracji’ i wyślij e-deklarację jako korektę zeznania.",
  edeklaracjaNotify301:
    'Gratulacje! Twoja deklaracja ${p0} została przekazana do bramki e-Deklaracji Ministerstwa Finansów i oczekuje na weryfikację. Na podany adres e-mail oraz w programie otrzymasz informację o UPO lub ewentualnym błędzie wysyłki.',
  edeklaracjeMail:
    'Prosimy wpisać e-mail i zaznaczyć wszystkie zgody, aby otrzymać UPO na maila. Nie musisz jednak podawać adresu e-mail, aby wysłać e-Deklarację - UPO zostanie pobrane także w programie. Zgodnie z Regulaminem, jeżeli Użytkownik nie jest zainteresowany usługą w powyższej formie, może skorzystać z odbioru UPO bezpośrednio w programie.',
  edeklaracjeMailClaim:
    'Podanie adresu e-mail jest jednoznaczne z wyrażeniem zgody na świadczenie usług przez ' +
    maker.name +
    " zgodnie z ustawą z dnia 18 lipca 2002 r. o świadczeniu usług drogą elektroniczną (Dz.U. z 2002 r. Nr 144, poz. 1204).  Na podany adres e-mail otrzymasz wyłącznie informacje o UPO oraz nowościach produktowych naszej firmy. Adres nie będzie nigdy udostępniany podmiotom ani osobom trzecim. Zawsze możesz wycofać swoją zgodę pisząc na adres <a href='mailto:" +
    maker.serviceMail +
    "' target='_blank'>" +
    maker.serviceMail +
    '</a>.',
  edeklAttWarning:
    'Formularz może być wysłany do systemu <nobr>e-Deklaracje</nobr> <b> tylko jako załącznik</b> do głównej <nobr>e-Deklaracji</nobr>',
  edeklAttWarningShort: 'Wysyłka do <nobr>e-Deklaracji</nobr> <b> tylko jako załącznik</b> do głównej deklaracji',
  edeklMailWaitSuccess: 'Dziękujemy. Twój adres e-mail został poprawnie zarejestrowany',
  edeklMailWaitFault: 'Przepraszamy. Nie udało się zarejestrować Twojego adresu e-mail. Spróbuj ponownie za chwilę',
  edeklaracjeOsobaFizycznaNotify:
    'Jeżeli chcesz wysłać deklarację podpisując kwotą przychodu, zaznacz rodzaj podatnika/płatnika jako "osoba fizyczna".',
  edeklaracjeSendEpodpis:
    'Wysyłka tej <nobr>e-Deklaracji</nobr> możliwa jest tylko za pomocą e-podpisu z poziomu aplikacji brisko w wersji desktop lub online w systemie Windows. Pobierz i zainstaluj program brisko na komputer, aby wysłać tą deklarację za pomocą kwalifikowanego podpisu elektronicznego.',
  edeklaracjeSendKwota:
    'Wysyłka tej <nobr>e-Deklaracji</nobr> możliwa jest tylko za pomocą <nobr>e-podpisu</nobr> z poziomu aplikacji brisko w wersji desktop. Pobierz i zainstaluj program brisko na komputer, aby wysłać tę deklarację za pomocą kwalifikowanego podpisu elektronicznego.</nobr>',
  edeklaracjeSendKwotaZelvo:
    'Wysyłka tej <nobr>e-Deklaracji</nobr> możliwa jest tylko za pomocą <nobr>e-podpisu</nobr> z poziomu aplikacji zelvo w wersji desktop lub zelvo w wersji online w systemie Windows. Pobierz i zainstaluj program zelvo na komputer, aby wysłać tę deklarację za pomocą kwalifikowanego podpisu elektronicznego.</nobr>',
  edeklaracjeSendKwotaZelvoMobile:
    'Wysyłka tej <nobr>e-Deklaracji</nobr> możliwa jest tylko za pomocą <nobr>e-podpisu</nobr> z poziomu aplikacji zelvo w wersji desktop lub zelvo w wersji online w systemie Windows.</nobr>',
  edeklaracjeSendLotwenOnline:
    'Wysyłka tej <nobr>e-Deklaracji</nobr> możliwa jest tylko za pomocą <nobr>e-podpisu</nobr> z poziomu aplikacji lotwen w wersji online (przeglądarkowej) na komputerze z systemem Windows.</nobr>',
  sendPUEZUS:
    'Został pobrany plik XML i otwarto okno przeglądarki. Postępuj według wyświetlonej pomocy na stronie WWW i wyślij plik XML do odpowiedniej instytucji. Możesz potwiedzić wysyłkę - dokument otrzyma wtedy status "wysłane poprawnie" i zostanie zablokowany do edycji lub kliknij Anuluj, aby wrócić do edycji dokumentu.',
  updateUPOnotify: 'Odświeżanie statusu ${p0}',
  updateUPOnotifyNotAvailable: 'Odświeżanie statusu ${p0} dla tego dokumentu jest niedostępne w wersji online.',
  InstallKavelID: 'Brak połączenia z aplikacją Kavel [ID]. Zainstaluj aplikację Kavel [ID] na swoim komputerze.',
  kavelIDAsystentCloseConnection: 'Połączenie z aplikacją kavel [ID] zostało przerwane',
  adresElektronicznyHelp:
    'Adres elektroniczny używany do kontaktu z podatnikiem za pośrednictwem środków komunikacji elektronicznej na Portalu Podatkowym lub platformie e-PUAP',
  edeklaracjePrzychod2020:
    '<b>Kwota przychodu uzyskanego przez podatnika za rok podatkowy 2020. Jest ona potrzebna do weryfikacji tożsamości podatnika.<br/></b>Prosimy poszukać deklarację roczną  (PIT-37/36/36L itd) za 2020 rok (składaną w 2021 roku) i przepisać z niej odpowiednią kwotę:<br/><br/>PIT-37 (27) - pole 69 (lub 36, lub 38), jeśli był podatnikiem,<br/> - albo pole 102 (lub 37, lub 39), jeżeli w zeznaniu za 2020 rok podatnik występował jako małżonek,<br/>PIT-36 (28) - pole 120 (lub 63, lub 65), jeśli był podatnikiem,<br/> - albo pole 177 (lub 64, lub 66), jeżeli w zeznaniu za 2020 rok podatnik występował jako małżonek,<br/>PIT-28 (23) - pole 46,<br/>PIT-36L (17) - pole 22 lub pole 27<br/>PIT-38 (14) - pole 24,<br/>PIT-39 (10) - pole 20,<br/>PIT-40A (20) – pole 36.<br/><br/>',
  edeklaracjePrzychodTEP2020:
    '<b>Kwota przychodu uzyskanego za rok podatkowy 2020. Jest ona potrzebna do weryfikacji tożsamości.<br/><br/></b>Prosimy poszukać deklarację roczną  (PIT-37/36/36L itd) za 2020 rok (składaną w 2021 roku) i przepisać z niej <strong>odpowiednią kwotę:</strong><br/>PIT-37 (27) - pole 69 (lub 36, lub 38), jeśli był podatnikiem, albo pole 102 (lub 37, lub 39), jeżeli w zeznaniu za 2020 rok podatnik występował jako małżonek,<br/>PIT-36 (28) - pole 120 (lub 63, lub 65), jeśli był podatnikiem, albo pole 177 (lub 64, lub 66), jeżeli w zeznaniu za 2020 rok podatnik występował jako małżonek,<br/>PIT-28 (23) - pole 46,<br/>PIT-36L (17) - pole 22 lub pole 27<br/>PIT-38 (14) - pole 24 lub pole 34,<br/>PIT-39 (10) - pole 20, <br/>PIT-40A (19) – pole 38 lub pole 40, <br/>PIT-40A (20) – pole 36 lub pole 38.<br/><br/>',
  edeklaracjePrzychod2021: PRZYCHOD_2021,
  edeklaracjePrzychodTEP2021: PRZYCHOD_2021,
  edeklaracjePrzychod2022: `${PRZYCHOD_2022}PIT-40A (21) – pole 36 lub 38, lub 40, lub 42, lub 44, lub 46, lub 47, lub 48, lub 49, lub 50.<br/><br/>`,
  edeklaracjePrzychodTEP2022: `${PRZYCHOD_2022}PIT-40A (21) - pole 36 (jeżeli nie składałeś PIT-36 lub PIT-37).<br/><br/>`,
};
