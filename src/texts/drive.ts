// The cloud drive: saving, sharing and uploading.

export const driveFormSaveInfo = "Formularz <i>${p0}</i> został zapisany na Dysku brisko w profilu <a href='${p1}'>${p2}</a>";
export const driveProfileSelect = 'Przejdź do profilu';
export const driveDocumentSaveInfo = "Plik <i>${p0}</i> został zapisany na Dysku brisko w profilu <a href='${p1}'>${p2}</a>";
export const driveNotLoggedSave =
  'Nie jesteś połączony z Dyskiem brisko. Zaloguj się do konta brisko, aby bezpiecznie zapisać swoje dane na Dysku brisko.';
export const drivePrzejdzDoDysku = 'Brak połączenia z Dyskiem brisko!';
export const driveDataMoved = "Twoje dane lokalne zostały poprawnie zapisane na Dysku brisko w profilu <a href='${p0}'>${p1}</a>";
export const driveDataNotMoved = 'Dane lokalne nie zostały poprawnie przeniesione. Spróbuj ponownie';
export const driveMoveLocalProfiles = 'Czy chcesz teraz przenieść dane tymczasowe na Dysk brisko?';
export const showTempFormData =
  "W pamięci tymczasowej ${p0} znajduje się niezapisany dokument '${p1}'. Czy chcesz go otworzyć i zapisać bezpiecznie na Dysku ${p2}? Usunięcie spowoduje utracenie niezapisanych danych.";
export const driveNotLogged =
  'Użytkownik nie jest zalogowany do konta brisko.<br/>Zaloguj się teraz, aby dalej korzystać z Dysku brisko.';
export const driveNotLoggedSimple = 'Nie jesteś zalogowany do konta brisko';
export const driveProfileAssignCompany =
  'Czy chcesz przypisać firmę o numerze NIP ${p0} do profilu ${p1}? Przypisanie ułatwi wystawianie dokumentów firmowych w ramach tego profilu.';
export const driveProfileCompanyNameChange = 'Czy ustawić nazwę profilu na podstawie nazwy firmy?';
export const driveProfileChangeTitle = "Czy chcesz zmienić nazwę profilu '${p0}' na '${p1}'?";
export const driveShareAddUsersInfo =
  'Zaznacz użytkowników, którym chcesz udostępnić profil. Wszystkie te osoby będą mogły przesyłać, przeglądać i usuwać dokumenty zamieszczone w profilu na Dysku brisko.';
export const driveShareAddWorkersInfo =
  'Zaznacz pracowników, którym chcesz udostępnić profil klienta. Wszystkie te osoby będą mogły modyfikować, przeglądać i usuwać dokumenty zamieszczone w profilu klienta.';
export const driveProfileShareWorkerInfo =
  'Daj użytkownikom przypisanym do Twojego konta możliwość pracy w tym profilu na Dysku brisko.';
export const driveDefaultWorkerShareMessage =
  'Witaj, udostępniam Ci profil na Dysku brisko. Przejdź do aplikacji brisko, aby w łatwy sposób zarządzać dokumentami w tym profilu na Dysku brisko.';
export const driveProfileAddWorkerShareRequired = 'Wybierz przynajmniej jednego użytkownika';
export const driveMoveDataToDrive = 'Przenieś dane na Dysk brisko';
export const driveServiceBreak = 'Prace serwisowe';
export const driveInfoDialogContent =
  'Twoje dane są w tej chwili zapisywane tymczasowo w pamięci przeglądarki. Jeśli ją wyczyścisz, utracisz do nich dostęp! Nie ryzykuj dłużej utratą danych - połącz się z Dyskiem brisko!';
export const driveProfileSaveConflictVersion =
  'Dane profilu zostały zaktualizowane na innym urządzeniu. Odśwież aplikację, aby pobrać najnowsze dane.';
export const cloudSettingsInfo =
  'Załóż bezpłatne konto na Dysku Zelvo, a Twoje deklaracje będą archiwizowane automatycznie. Zyskasz do nich dostęp z każdego urządzenia: komputera, tabletu i telefonu. Kolejny PIT wypełnisz szybciej, bo program podpowie zapamiętane dane podatnika, małżonka i dzieci. W razie kontroli z urzędu skarbowego będziesz mieć pod ręką deklaracje z ostatnich 5 lat wraz z urzędowymi poświadczeniami odbioru, gotowe do wydruku.';
export const cloudPasswordInfo =
  'Hasło musi składać się z co najmniej 8 znaków, zawierać małe i wielkie litery, cyfry i znaki specjalne';
export const fileDiskAdd = 'Dodaj plik z dysku';
export const driveProfileLoaded = 'Wczytano profil <i>${p0}</i>.';
export const driveFilesUploadLimit = 'Prosimy o wybranie maksymalnie ${p0} plików do dodania.';
export const driveMoveLocalProfilesNoProfiles =
  'Nie posiadasz profilu na Dysku brisko, do którego możesz przenieść dane tymczasowe. Czy chcesz teraz dodać nowy profil?';
export const driveInvitationAccepted = 'Gratulacje! Dołączyłeś do udziału w profilu ${p0}';
export const driveOkresRozliczeniowy =
  'Podaj okres rozliczeniowy, którego dotyczy dokument. Okres rozliczeniowy dokumentów dodawanych po 15 dniu miesiąca ustawiany jest domyślnie na bieżący miesiąc.';
export const driveNrDekretacji =
  'Podaj numer dokumentu, którego będzie można użyć w Twoim programie rozliczeniowym w celu łatwego powiązania dokumentu w procesie księgowania';
export const driveConnectToDrive = 'Połącz z Dyskiem brisko';
export const cloudTwojEpit =
  '<p>Jeżeli chciałeś zalogować się do usługi Twój e-PIT, <u>przejdź do strony wczytywania danych Twój e&#8209;PIT</u> w&nbsp;Programie Zelvo.</p><p>Po rozliczeniu deklaracji będziesz miał możliwość rejestracji w&nbsp;usłudze Dysk zelvo.</p>';
export const doNotStoreLocalDataInfo =
  'Jeśli ta funkcja jest włączona, dane Twoich deklaracji nie będą przechowywane na tym urządzeniu po wyłączeniu aplikacji. Do ponownego pobrania danych musisz posiadać aktywne konto na Dysku Zelvo oraz dostęp do internetu. Możesz również zapisać deklarację w formacie XML i dany plik wczytać później w Programie Zelvo desktop.';
export const filesDiskAdd = 'Dodaj pliki z dysku';
export const fileCameraAdd = 'Dodaj plik z aparatu';
export const fileAdd = 'Dodaj plik';
export const fileUploadWaiting = 'Trwa oczekiwanie na przesłanie dokumentu';
export const fileUploadPending = 'Trwa przesyłanie dokumentu do serwera';
