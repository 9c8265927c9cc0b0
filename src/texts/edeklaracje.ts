import { maker } from '#settings/maker';

// Sending a return, and its receipt.

export const edeklXMLGenerateError = 'Nie udało się pobrać poprawnego pliku XML e-Deklaracji';
export const edeklPending =
  'Deklaracja została wysłana i jest w trakcie przetwarzania na serwerze MF. Możesz zamknąć program i sprawdzić stan wysyłki później.';
export const edeklOdczytanoId = 'Odczytano id e-wysyłki: ${p0}';
export const edeklaracjeStatus411 =
  "Status 411 oznacza, że w systemie e-deklaracji MF jest już złożony dokument z takim identyfikatorem podatkowym - NIP/PESEL. Jeśli chcesz wysłać kolejną e-deklarację, zmodyfikuj ją i zaznacz opcję 'korekta zeznania' w sekcji ‘Cel złożenia deklaracji’ i wyślij e-deklarację jako korektę zeznania. Pierwsza mogła dotrzeć także przy wysyłce, na którą nie dostaliśmy odpowiedzi: jej potwierdzenie (UPO) znajdziesz w e-Urzędzie Skarbowym (${p0}), na liście złożonych dokumentów.";
export const edeklaracjeStatus414 = 'Kwota przychodu za ${p0} rok albo dane podatnika nie zgadzają się z tymi, które ma urząd.';
export const edeklAttWarning =
  'Formularz może być wysłany do systemu <nobr>e-Deklaracje</nobr> <b> tylko jako załącznik</b> do głównej <nobr>e-Deklaracji</nobr>';
export const edeklAttWarningShort = 'Wysyłka do <nobr>e-Deklaracji</nobr> <b> tylko jako załącznik</b> do głównej deklaracji';
export const edeklMailWaitSuccess = 'Dziękujemy. Twój adres e-mail został poprawnie zarejestrowany';
export const edeklMailWaitFault = 'Przepraszamy. Nie udało się zarejestrować Twojego adresu e-mail. Spróbuj ponownie za chwilę';
export const edeklaracjeOsobaFizycznaNotify =
  'Jeżeli chcesz wysłać deklarację, podpisując kwotą przychodu, zaznacz rodzaj podatnika/płatnika jako "osoba fizyczna".';
export const edeklaracjeSendEpodpis =
  'Wysyłka tej <nobr>e-Deklaracji</nobr> możliwa jest tylko za pomocą e-podpisu z poziomu aplikacji brisko w wersji desktop lub online w systemie Windows. Pobierz i zainstaluj program brisko na komputer, aby wysłać tę deklarację za pomocą kwalifikowanego podpisu elektronicznego.';
export const edeklaracjeSendKwotaZelvo =
  'Wysyłka tej <nobr>e-Deklaracji</nobr> możliwa jest tylko za pomocą <nobr>e-podpisu</nobr> z poziomu aplikacji Zelvo w wersji desktop lub Zelvo w wersji online w systemie Windows. Pobierz i zainstaluj program Zelvo na komputer, aby wysłać tę deklarację za pomocą kwalifikowanego podpisu elektronicznego.</nobr>';
export const edeklaracjeSendKwotaZelvoMobile =
  'Wysyłka tej <nobr>e-Deklaracji</nobr> możliwa jest tylko za pomocą <nobr>e-podpisu</nobr> z poziomu aplikacji Zelvo w wersji desktop lub Zelvo w wersji online w systemie Windows.</nobr>';
export const edeklaracjeSendLotwenOnline =
  'Wysyłka tej <nobr>e-Deklaracji</nobr> możliwa jest tylko za pomocą <nobr>e-podpisu</nobr> z poziomu aplikacji lotwen w wersji online (przeglądarkowej) na komputerze z systemem Windows.</nobr>';
export const updateUPOnotify = 'Odświeżanie statusu ${p0}';
export const updateUPOnotifyNotAvailable = 'Odświeżanie statusu ${p0} dla tego dokumentu jest niedostępne w wersji online.';
export const InstallKavelID = 'Brak połączenia z aplikacją Kavel [ID]. Zainstaluj aplikację Kavel [ID] na swoim komputerze.';
export const kavelIDAsystentCloseConnection = 'Połączenie z aplikacją Kavel [ID] zostało przerwane';
export const edeklOdczytanoStatus = 'Odczytano status e-wysyłki: ${p0}';
export const edeklaracjaNotify301 =
  'Gratulacje! Twoja deklaracja ${p0} została przekazana do bramki e-Deklaracji Ministerstwa Finansów i oczekuje na weryfikację. Na podany adres e-mail oraz w programie otrzymasz informację o UPO lub ewentualnym błędzie wysyłki.';
export const edeklaracjeMail =
  'Prosimy wpisać e-mail i zaznaczyć wszystkie zgody, aby otrzymać UPO na maila. Nie musisz jednak podawać adresu e-mail, aby wysłać e-Deklarację - UPO zostanie pobrane także w programie. Zgodnie z Regulaminem, jeżeli Użytkownik nie jest zainteresowany usługą w powyższej formie, może skorzystać z odbioru UPO bezpośrednio w programie.';
export const edeklaracjeSendKwota =
  'Wysyłka tej <nobr>e-Deklaracji</nobr> możliwa jest tylko za pomocą <nobr>e-podpisu</nobr> z poziomu aplikacji brisko w wersji desktop. Pobierz i zainstaluj program brisko na komputer, aby wysłać tę deklarację za pomocą kwalifikowanego podpisu elektronicznego.</nobr>';
export const adresElektronicznyHelp =
  'Adres elektroniczny używany do kontaktu z podatnikiem za pośrednictwem środków komunikacji elektronicznej na Portalu Podatkowym lub platformie e-PUAP';
export const edeklaracjeMailClaim = `Podanie adresu e-mail jest jednoznaczne z wyrażeniem zgody na świadczenie usług przez ${maker.name} zgodnie z ustawą z dnia 18 lipca 2002 r. o świadczeniu usług drogą elektroniczną (Dz.U. z 2002 r. Nr 144, poz. 1204). Na podany adres e-mail otrzymasz wyłącznie informacje o UPO oraz nowościach produktowych naszej firmy. Adres nie będzie nigdy udostępniany podmiotom ani osobom trzecim. Zawsze możesz wycofać swoją zgodę, pisząc na adres <a href='mailto:${maker.serviceMail}' target='_blank' rel='noopener noreferrer'>${maker.serviceMail}</a>.`;
export const sendPUEZUS =
  'Został pobrany plik XML i otwarto okno przeglądarki. Postępuj według wyświetlonej pomocy na stronie WWW i wyślij plik XML do odpowiedniej instytucji. Możesz potwierdzić wysyłkę - dokument otrzyma wtedy status "wysłane poprawnie" i zostanie zablokowany do edycji lub kliknij Anuluj, aby wrócić do edycji dokumentu.';
