import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { KsefConfig } from '#settings/KsefConfig';
import { T } from './T';

const version = () => KsefConfig.getKsefVersionName();

/** What the editions for invoices say of the national invoice system; some texts hold markup. */
export class KsefTexts {
  static get sendingToken(): string {
    return `Wysyłanie tokena ${version()}`;
  }

  static get questionCancelKsefConnection(): string {
    return `Czy na pewno chcesz anulować połączenie profilu z systemem ${version()}?`;
  }

  static get titleCancelKsefConnection(): string {
    return `Anulowanie połączenia z systemem ${version()}`;
  }

  static get ksefConnectionCancelled(): string {
    return `Poprawnie usunięto token ${version()}`;
  }

  static readonly failedToRemoveToken = 'Nie udało się usunąć tokena, odśwież przeglądarkę i spróbuj jeszcze raz';

  static get ksefInvoiceCurrentlyUnavailable(): string {
    return `Przepraszamy, wysyłka tego typu faktury do systemu ${version()} jest tymczasowo niedostępna.`;
  }

  static get sentToKsefConfirmation(): string {
    return `Czy na pewno chcesz wysłać fakturę do ${version()}?`;
  }

  static get removeInvoiceSentToKSeF(): string {
    return `Nie można usunąć tej faktury, ponieważ została wysłana do systemu ${version()}.`;
  }

  static get invoiceNotEditableKsef(): string {
    return `Nie można edytować faktury, która została wysłana do ${version()}. Dostępny jest tylko podgląd.`;
  }

  static get briskoReadyForKsef(): string {
    return `${Config.DISPLAY_APP_NAME} gotowe na KSeF`;
  }

  static readonly briskoReadyForKsefDemo = 'Środowisko demonstracyjne KSeF (DEMO) aplikacji e-faktury online';

  static readonly costEditorPageKsefNotificationDraft =
    '<b>Ten dokument wymaga zatwierdzenia rodzaju wydatków.</b><br/> Aby zatwierdzić dokument, upewnij się, że wybrałeś odpowiedni rodzaj wydatków i kliknij przycisk "Zapisz".';

  static readonly costEditorPageKsefNotificationRejected =
    'Ten dokument został odrzucony i nie będzie uwzględniony w ewidencji kosztów JPK.';

  static readonly costEditorKsefSaveActionNotification =
    'Jeśli nie chcesz uwzględniać tego kosztu w ewidencji kosztów JPK, rozwiń sekcję Księgowe i zaznacz pole wyboru "Odrzuć wydatek".';

  static get costRemoveKSeFWarning(): string {
    return `Koszt pobrany z ${version()} zostanie usunięty z bazy danych brisko, a po usunięciu nie zostanie pobrany ponownie z bazy ${version()}. Stracisz możliwość przywrócenia dokumentu.<br /><br />Czy na pewno chcesz usunąć dokument?`;
  }

  static get multipleCostKsefRemoveWarning(): string {
    return `Niektóre z zaznaczonych kosztów istnieją również w systemie ${version()}. Usunięcie ich spowoduje, że nie będzie możliwości ich ponownego pobrania.`;
  }

  static get demoCostDialogTitle(): string {
    return `Synchronizacja faktur kosztowych w ${Config.DISPLAY_APP_NAME} ${version()}`;
  }

  static get demoCostDialogContent(): string {
    return `Faktury kosztowe można wprowadzić ręcznie albo pobrać z serwerów ${version()}. Aby przetestować pobieranie faktur kosztowych z serwerów ${version()}, inny użytkownik musi najpierw wystawić fakturę na Twój numer NIP w środowisku ${KsefConfig.IS_KSEF_DEMO ? 'demonstracyjnym ' : ''}KSeF. Zalecamy wystawienie takiej faktury w aplikacji brisko e-faktury online ${version()} a następnie wysłanie jej ${KsefConfig.IS_KSEF_DEMO ? 'do środowiska demonstracyjnego KSeF' : 'na serwery Ministerstwa Finansów'}`;
  }

  static readonly KSEF_PRODUCTION_REDIRECT_TITLE = 'KSeF DEMO';

  static get KSEF_PRODUCTION_REDIRECT_MESSAGE(): string {
    return `Jeżeli chcesz sprawdzić, jak działa KSeF w aplikacji ${Config.DISPLAY_APP_NAME}, możesz to zrobić za darmo dzięki aplikacji ${T.fakturyDisplayAppName} KSeF DEMO.<br/>W wersji demonstracyjnej (DEMO) możesz wystawić fakturę i wysłać ją do serwisu DEMO Ministerstwa Finansów. Dostępna jest też funkcja pobierania kosztów z systemu ministerstwa. Faktury wystawione w wersji DEMO nie powodują powstania obowiązku prawnego/księgowego.`;
  }

  static get KSEF_PRODUCTION_REDIRECT_URL(): string {
    return deployment.invoicing.demo;
  }

  static readonly KSEF_PRODUCTION_REDIRECT_BUTTON_LABEL = 'Przejdź do wersji DEMO';

  static readonly KSEF_PROFILE_CONNECTED_MSG = 'POŁĄCZENIE JEST AKTYWNE';

  static readonly KSEF_PROFILE_NOT_CONNECTED_MSG = 'BRAK POŁĄCZENIA';

  static get getKsefPageMessage(): () => string {
    return KsefConfig.IS_KSEF_DEMO
      ? () =>
          `Przetestuj w praktyce działanie KSeF bez konsekwencji podatkowych. Możesz połączyć program ${Config.DISPLAY_APP_NAME} ze środowiskiem demonstracyjnym, aby wysyłać i odbierać faktury z platformy KSeF. Skorzystaj z kreatora połączenia lub instrukcji i wygeneruj token, który możesz użyć w ${Config.DISPLAY_APP_NAME} KSeF DEMO. Wysłanie pierwszej faktury do KSeF DEMO nie spowoduje obowiązku wysłania kolejnych dokumentów.`
      : () =>
          `Już teraz możesz połączyć program ${Config.DISPLAY_APP_NAME} z Krajowym Systemem e-Faktur, aby wysyłać i odbierać dokumenty z ${version()}. Skorzystaj z kreatora połączenia lub instrukcji, dzięki której ręcznie wygenerujesz token, który możesz użyć w ${Config.DISPLAY_APP_NAME}. Wysłanie pierwszej faktury do ${version()} nie spowoduje obowiązku wysłania kolejnych dokumentów.`;
  }

  /** For a client of an accounting office; `shared` once the office has access. */
  static getKsefPageClientMessage(shared: boolean): string {
    return shared
      ? 'Aktywowałeś połączenie z KSeF i udostępniłeś je księgowemu. Od teraz Twój księgowy może w Twoim imieniu pobierać i wystawiać faktury w KSeF. Zakres uprawnień będzie ograniczony zgodnie z Twoim wyborem podczas generowania tokena. Twój księgowy nie ma dostępu do tokena wprowadzonego w aplikacji. Jeśli dezaktywujesz połączenie, Twój księgowy utraci je permanentnie i nie będzie mógł samodzielnie dalej używać KSeF w Twoim imieniu.'
      : 'Wspólna praca z biurem rachunkowym wymaga wygenerowania przez Ciebie specjalnego tokenu. Program przeprowadzi Cię krok po kroku przez proces generowania tokenu, tak by umożliwić pracę w KSeF.';
  }

  static get KSEF_PROFILE_CONNECTED_SUCCESFUL_MSG(): string {
    return `Profil został poprawnie połączony z systemem ${version()}`;
  }

  static get INVOICE_EUROPEAN_SENDING_NOT_ALLOWED(): string {
    return `Faktura europejska, która zawiera pozycje ze stawką VAT "inna" ${KsefConfig.AVAILABLE ? 'nie jest wysyłana do systemu KSeF oraz' : ''} nie zostanie uwzględniona w JPK.`;
  }

  static get CANT_SEND_INVOICES_TO_KSEF(): string {
    return `Wybrane faktury nie mogą zostać wysłane do systemu ${version()}.`;
  }

  static get KSEF_KAVELID_TEXT(): string {
    return `Do nawiązania połączenia z systemem <b>${version()}</b> przez podpisanie pliku profilem zaufanym lub podpisem kwalifikowanym, niezbędne jest zainstalowanie aplikacji <b>Kavel&nbsp;[ID]</b>. Aby przejść do podpisywania, <b>pobierz</b> i <b>zainstaluj</b> aplikację <b>Kavel&nbsp;[ID]</b> na swoim komputerze.`;
  }

  static get KSEF_KAVELID_NOT_INSTALLED(): string {
    return `Do nawiązania połączenia z systemem <b>${version()}</b> potrzebne jest poprawne działanie aplikacji <b>Kavel [ID]</b>.`;
  }

  static get READY_FOR_KSEF_TEXT(): string {
    return `Aplikacja ${Config.isLotwen() ? 'Lotwen' : 'brisko e-faktury online'} jest gotowa na Krajowy System e-Faktur (KSeF). Jeśli chcesz, możesz włączyć usługę KSeF i po wystawieniu faktury i połączeniu profilu z KSeF, bezpiecznie ją tam przesłać. Wysyłka faktur do KSeF stanie się obowiązkowa w późniejszym terminie - do tego czasu to Ty decydujesz, czy i kiedy chcesz zacząć korzystać z tej funkcji. Aby włączyć usługę KSeF, przejdź do ustawień.`;
  }

  static readonly CHANGE_KSEF_VISIBILITY_HELP =
    'Nie można sterować widocznością KSeF w aplikacji, jeśli jesteś połączony z systemem KSeF. Jeśli nie chcesz korzystać z KSeF najpierw Anuluj połączenie, a następnie opcję Chcę korzystać z KSeF przełącz na Nie.';

  static readonly KSEF_DEMO_PROFILE_INFO = 'Dane zapisane w profilu w wersji DEMO nie będą widoczne w pełnej wersji programu.';

  static readonly INVOICE_SUPPLIER_NON_NIP_NOT_ALLOWED =
    'Wysłanie faktury do KSeF jest możliwe tylko wtedy, gdy wystawiający fakturę posiada NIP oraz posiada nazwę firmy.';
}
