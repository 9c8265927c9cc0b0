/** The names of the application's views: routes, menus and list pages know each other by them. */
export class Views {
  static readonly APP = 'app';
  static readonly APP_ERROR_MANAGER = 'error-manager';
  static readonly DODATEK = 'dodatek';
  static readonly HOME = 'home';
  static readonly KREATOR = 'kreator';
  static readonly FORM_EDITOR = 'form-editor';
  static readonly MOJE_FORMULARZE = 'moje-formularze';
  static readonly DANE_TYMCZASOWE = 'dane-tymczasowe';
  static readonly MOJ_DYSK = 'moj-dysk';
  static readonly MOJ_DYSK_KOSZ = 'kosz';
  static readonly EDITOR = 'editor';
  static readonly EDIT = 'edit';
  static readonly INVOICES = 'faktury';
  static readonly BAZA_FORMULARZY = 'baza-formularzy';
  static readonly KSEF = 'ksef';
  static readonly KREATOR_ZAP3 = 'kreator-zap3';
  static readonly TEST = 'test';
  static readonly ECOMMERCE = 'ecommerce';
  static readonly POPUP_IMPORT = 'popup/import';
  static readonly CLOUD = 'cloud';
  static readonly ARCHIWUM_ZELVO = 'archiwum';
  static readonly CLOUD_WIZARD = 'cloud-wizard';
  static readonly EDEKLARACJE = 'edeklaracje';
  static readonly MOJE_DEKLARACJE = 'deklaracje';
  static readonly MOJE_EFAKTURY = 'e-faktury';
  static readonly DOWNLOAD_DESKTOP = 'download-desktop';
  static readonly DOWNLOAD_DESKTOP_ZELVO = 'download-desktop-zelvo';
  static readonly GO_TO_ZELVO_ONLINE = 'go-to-zelvo-online';
  static readonly ACCOUNT = 'account';
  static readonly TWOJ_EPIT = 'twoj-epit';
  static readonly O_PROGRAMIE = 'o-programie';
  static readonly USTAWIENIA = 'ustawienia';
  static readonly PROT_UTILS = 'ProtocolUtils';
  static readonly POPUP_INFO_ABOUT_FORM = 'popup/informacje-o-formularzu';
  static readonly POPUP_REDIRECT_INVOICES = 'popup-redir-invoices';
  static readonly KREATOR_ZELVO = 'kreator_zelvo';
  static readonly JPKINFO = 'jpkinfo';
  static readonly PRADMO_SF = 'pradmosf';
  static readonly BRISKO_ACCOUNT = 'brisko-account';
  static readonly BRISKO_DRIVE = 'brisko-drive';
  static readonly BRISKO_DRIVE_SWITCH_PROFILE = 'brisko-drive/switch-profile';
  static readonly DEBUG = 'debug';
  static readonly LOGI = 'logi';
  static readonly UI_TEST = 'uitest';
  static readonly WIDGET_WEBANKIETA = 'widget-webankieta';
  static readonly APP_SETTINGS_COMMON = 'appSettingsCommon';
  static readonly APP_SETTINGS_DEBUG = 'appSettingsDebug';
  static readonly APP_SETTINGS_PROFILES = 'settingsProfiles';
  static readonly APP_SETTINGS_PROFILE = 'settingsProfile';
  static readonly APP_SETTINGS_PROFILES_MANAGE = 'settingsProfilesManage';
  static readonly APP_SETTINGS_ACCOUNT = 'settingsAccount';

  /** The order of the settings menu. */
  static readonly SETTINGS_VIEWS = [
    Views.APP_SETTINGS_COMMON,
    Views.APP_SETTINGS_ACCOUNT,
    Views.APP_SETTINGS_PROFILE,
    Views.APP_SETTINGS_PROFILES_MANAGE,
    Views.APP_SETTINGS_DEBUG,
  ];
}
