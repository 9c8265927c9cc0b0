import { CURRENT_YEAR, LAST_YEAR } from './taxYears';

/** Names of the settings. Each value is the name under which the setting stands on the users' devices. */
export class SettingsKeys {
  // Start-up, configuration, debugging
  static readonly CLIENT_ID = 'clientID';
  static readonly COMPUTER_ID = 'COMPUTER_ID';
  static readonly FORCE_DEBUG = 'forceDebug';
  static readonly SHOW_DESIGN_MODE = 'showDesignMode';
  static readonly SHOW_FIELD_INFO = 'showFieldInfo';
  static readonly SHOW_PROFILER = 'showProfiler';
  static readonly TEST_LOCAL_DATA = 'TEST_LOCAL_DATA';
  /** In debug builds, a drive server in place of the environment's own. */
  static readonly KVD_BASE_URL = 'KVD_BASE_URL';
  static readonly PARTNER = 'PARTNER';
  static readonly PARTNER_TYPE = 'PARTNER_TYPE';
  static readonly TEP_SERVER = 'tep_server';
  static readonly TEP_AVAILABLE = 'tep_available';
  static readonly TEP_MOCK = 'tep_mock';
  static readonly KAVELID_KWOTA = 'kavelid_kwota';
  /** Version of the forms catalogue. */
  static readonly DRUKI_VERSION = 'drukiVersion';
  static readonly MENU_OPEN = 'menuOpen';
  static readonly APP_MENU_EXPANDED_ITEMS = 'appMenuExpandedItems';
  static readonly STATS_USER_BIZNES = 'statsUserBiznes';

  // Settings page
  static readonly UPPERCASE_AT_PRINT = 'UPPERCASE_AT_PRINT';
  static readonly SHOW_ZEROS_IN_DECLARATIONS = 'show_zeros_in_decarations';
  static readonly SHOW_PROMPTS_IN_DECLARATIONS = 'show_prompts_in_decarations';
  static readonly TEXT_INPUT_FONT_WEIGHT = 'USE_BOLD_TEXT_INPUT';
  static readonly KLAWIATURA_ALFABETYCZNA = 'KLAWIATURA_ALFABETYCZNA';
  static readonly DO_NOT_STORE_LOCAL_DATA = 'DO_NOT_STORE_LOCAL_DATA';
  /** Amounts in words in the simplified form. */
  static readonly SLOWNIE_PROSTE = 'SLOWNIE_PROSTE';
  /** Where JPK files are made: "online" or "desktop". */
  static readonly JPK_ONLINE_DESKTOP = 'jpk_online_desktop';

  // User and mail
  static readonly USER_ID = 'USER_ID';
  static readonly USER_EMAIL = 'userEmail';
  static readonly USER_FIRST_NAME = 'userFirstName';
  /** The last receiver of a mailed form. */
  static readonly RECEIVER_EMAIL = 'reciverEmail';
  static readonly MAIL_XML = 'MAIL_XML';
  static readonly REMEMBER_PASSWORD = 'security_level';

  // Records and drive
  static readonly LAST_PROFILE_ID = 'LAST_PROFILE_ID';
  /** The form whose temporary copy is kept; stands under the temporary prefix. */
  static readonly LAST_TEMP_FORM_ID = 'lastTempFormID';
  /** Of an encrypted account: with it the browser closes copies of returns. */
  static readonly COPY_KEY = 'KVD_COPY_KEY';
  static readonly SHOW_CLOUD_STEP = 'show_cloud_step';
  static readonly ADVERT_CLOUD_SHOWN = 'advertCloudShown';
  static readonly CLOUD_REGISTER_LOGIN_BANNER = 'cloudRegisterLoginBanner';

  // Public-benefit organisation
  static readonly OPP = `OPP${CURRENT_YEAR}`;
  /** The organisation chosen in the year before. */
  static readonly OPP_LAST_YEAR = `OPP${LAST_YEAR}`;
  static readonly OPP_GID = `OPP_GID${CURRENT_YEAR}`;
  static readonly OPP_CEL_NO = 'OPP_CEL_NO';
  static readonly OPP_CEL_STALY_NO = 'OPP_CEL_STALY_NO';
  static readonly OPP_ZMIANA = 'OPP_ZMIANA';
  static readonly PUSTY_CEL_STALY = 'PUSTY_CEL_STALY';
  static readonly OPPIMG = 'OPPIMG';
  static readonly OPPNAZWA = 'OPPNAZWA';
  static readonly OPPWWW = 'OPPWWW';
  static readonly OPPCEL = 'OPPCEL';
  static readonly OPPOPIS = 'OPPOPIS';
  static readonly OPPADRES = 'OPPADRES';
  static readonly OPPWOJ = 'OPPWOJ';

  // E-declarations and signing assistant
  static readonly KAVELID_INSTALLED = 'KAVELID_INSTALLED';
  static readonly KID_DIALOG_SHOWN = 'kid_dialog_shown';
  /** A receipt with the status 200 has come. */
  static readonly STATUS_200 = 'STATUS_200';
  static readonly SHA1_EDEKLARACJE = 'SHA1_EDEKLARACJE';

  // Forms, catalogue, editor
  static readonly FORMS_LOAD_TEST_BRANCH = 'formsLoadTestBranch';
  static readonly FORMS_LOAD_UNPUBLISHED = 'formsLoadUnpublished';
  static readonly FORMS_LOAD_DEV_SERVER = 'formsLoadDevServer';
  static readonly TESTING_BRISKO_ONLINE_RELOAD_FORM = 'formsLoadTestReload';
  static readonly ENABLE_ALL_IMPORTS = 'enableAllImports';
  static readonly RUN_NOT_VERIFIED_BRISKO_FORMS = 'runNotVerifiedBriskoForms';
  static readonly BRISKO_REGISTRATION_DIALOG_SHOWN = 'brisko_registration_dialog_shown';
  static readonly LOTWEN_USE_ALL_FORMS = 'LOTWEN_USE_ALL_FORMS';
  static readonly DONT_SHOW_CONVERSION_WINDOW = 'DONT_SHOW_CONVERSION_WINDOW';
  static readonly WIDGET_FORMS = 'WIDGET_FORMS';
  /** A property of list pages. */
  static readonly LIST_DISPLAY_SETTINGS = 'listDisplaySettings';
  static readonly INVOICES_ALLOW_VATUE_PL_CUSTOMER = 'invoicesAllowVatUePLCustomer';

  // Adverts and prompts: how often they were shown, -1 for never again
  static readonly ADVERT_RATING_SHOWN = 'advertRatingShown';
  static readonly ADVERT_BUSINESS_SHOWN = 'advertBusinessShown';
  static readonly ADVERT_PATRONITE_SHOWN = 'advertPatroniteShown';
  static readonly PREVENT_EXIT_DIALOG_SHOWN = 'preventExitDialogShown';
  static readonly SYMULATOR_START_DIALOG = `SYMULATOR_START_DIALOG${CURRENT_YEAR}`;

  // Currency calculator
  static readonly CURECNCY_CALC_SAVE_SETTINGS = 'currency_calc_save_settings';
  static readonly CURRENCY_CALC_COURSE_TYPE = 'currency_calc_course_type';
  static readonly CURRENCY_CALC_CALC_FROM = 'currency_calc_calc_from';
  static readonly CURRENCY_CALC_CALC_TO = 'currency_calc_calc_to';
}
