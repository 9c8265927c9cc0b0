import { Config } from '#settings/Config';

/** What the edition says that works with the demonstration servers of the national invoice system. */
export class KsefDemoTexts {
  static readonly DEMO_PROFILE_EDIT_LOCKED =
    'Edycja profilu jest niedostępna w aplikacji KSeF DEMO. Jeżeli chcesz pracować na profilu z innymi danymi, załóż nowy profil.';
  static readonly INVOICE_PREVIEW_DIALOG_TITLE = 'Faktura DEMO';
  static readonly DEMO_CRON_CLEANER = '1. dnia każdego miesiąca o 8:00';
  static readonly KSEF_DEMO_INFO_DIALOG_MESSAGE1 = 'Wysłanie faktur do KSeF DEMO nie wywołuje skutków prawnych ani księgowych';

  static get START_POPUP_CLEAR_CRON_MESSAGE(): string {
    const { DEMO_CRON_CLEANER } = KsefDemoTexts;
    return `Wszystkie faktury wystawione w aplikacji ${Config.DISPLAY_APP_NAME} KSeF DEMO zostaną usunięte ${DEMO_CRON_CLEANER}`;
  }

  static get KSEF_DEMO_INFO_DIALOG_MESSAGE2(): string {
    return `${Config.DISPLAY_APP_NAME} KSeF DEMO łączy się z serwerami DEMO Ministerstwa Finansów. Serwery te umożliwiają przetestowanie platformy KSeF. Ministerstwo Finansów zaleca w środowisku demo używać zanonimizowanych danych, lecz do zalogowania należy użyć faktycznych danych uwierzytelniających, zgodnych z rejestrem informacji o właścicielach firm.`;
  }
}
