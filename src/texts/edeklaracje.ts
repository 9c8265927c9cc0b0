// Sending a return, and its receipt.

export const edeklXMLGenerateError = 'Nie udało się pobrać poprawnego pliku XML e-Deklaracji';
export const edeklPending =
  'Deklaracja została wysłana i jest w trakcie przetwarzania na serwerze MF. Możesz zamknąć program i sprawdzić stan wysyłki później.';
export const edeklOdczytanoId = 'Odczytano id e-wysyłki: ${p0}';
export const edeklaracjeStatus411 =
  "Status 411 oznacza, że w systemie e-deklaracji MF jest już złożony dokument z takim identyfikatorem podatkowym - NIP/PESEL. Jeśli chcesz wysłać kolejną e-deklarację, zmodyfikuj ją i zaznacz opcję 'korekta zeznania' w sekcji ‘Cel złożenia deklaracji’ i wyślij e-deklarację jako korektę zeznania.";
export const edeklAttWarning =
  'Formularz może być wysłany do systemu <nobr>e-Deklaracje</nobr> <b> tylko jako załącznik</b> do głównej <nobr>e-Deklaracji</nobr>';
export const edeklAttWarningShort = 'Wysyłka do <nobr>e-Deklaracji</nobr> <b> tylko jako załącznik</b> do głównej deklaracji';
export const edeklMailWaitSuccess = 'Dziękujemy. Twój adres e-mail został poprawnie zarejestrowany';
export const edeklMailWaitFault = 'Przepraszamy. Nie udało się zarejestrować Twojego adresu e-mail. Spróbuj ponownie za chwilę';
export const edeklaracjeOsobaFizycznaNotify =
  'Jeżeli chcesz wysłać deklarację podpisując kwotą przychodu, zaznacz rodzaj podatnika/płatnika jako "osoba fizyczna".';
export const edeklaracjeSendEpodpis =
  'Wysyłka tej <nobr>e-Deklaracji</nobr> możliwa jest tylko za pomocą e-podpisu z poziomu aplikacji brisko w wersji desktop lub online w systemie Windows. Pobierz i zainstaluj program brisko na komputer, aby wysłać tą deklarację za pomocą kwalifikowanego podpisu elektronicznego.';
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
