/** The names of the application's views: routes, menus and list pages know each other by them. */
export class Views {
  static readonly HOME = 'home';
  static readonly KREATOR = 'kreator';
  static readonly MOJE_FORMULARZE = 'moje-formularze';
  static readonly DANE_TYMCZASOWE = 'dane-tymczasowe';
  static readonly MOJ_DYSK_KOSZ = 'kosz';
  static readonly EDITOR = 'editor';
  static readonly BAZA_FORMULARZY = 'baza-formularzy';
  static readonly ARCHIWUM_ZELVO = 'archiwum';
  static readonly MOJE_DEKLARACJE = 'deklaracje';
  static readonly MOJE_EFAKTURY = 'e-faktury';
  static readonly TWOJ_EPIT = 'twoj-epit';
  static readonly O_PROGRAMIE = 'o-programie';
  static readonly USTAWIENIA = 'ustawienia';
  static readonly JPKINFO = 'jpkinfo';
  static readonly PRADMO_SF = 'pradmosf';
  static readonly LOGI = 'logi';
  static readonly UI_TEST = 'uitest';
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
