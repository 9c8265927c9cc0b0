import { now } from '#util/clock';
import { deviceKind, isAndroid, orientation, osName } from '#util/platform';
import { shell } from '#util/shell';
import { deployment } from './deployment';
import { host } from './host';
import { CURRENT_YEAR, TAX_YEARS } from './taxYears';

/** What links, menus and the account need to know of the partner edition that runs. */
export interface Partner {
  id: string;
  type: string;
  title: string;
  logo: string;
  banner: string;
  url: string;
  /** Links and switches of the partner. */
  readonly config: any;
  readonly isOlvar: boolean;
  readonly isDezozezoruz: boolean;
  readonly isTornex: boolean;
  readonly pelido: boolean;
  /** Adds what a link to the account pages tells of the partner. */
  urlParams(params: Record<string, string>): void;
  readonly pertan: boolean;
  readonly breviaPartner: string;
}

/** The static configuration that everything reads: start-up writes it once, few members change later. */
export class Config {
  // Environment, run and device
  /** Server set: "PROD", "TEST" or "DEV". */
  static APP_ENV: 'PROD' | 'TEST' | 'DEV' = 'PROD';
  static DEBUG = false;
  /** The automatic form test runs. */
  static IS_TESTING = false;
  /** The number of the test that runs. */
  static TEST_NUMBER = 1;
  /** The page runs inside the phone shell. */
  static NATIVE_SHELL = false;
  static IS_DEVICE_READY = false;
  static IS_IOS = false;
  static IS_ANDROID = false;
  static IS_IPHONE = false;
  static IS_WINDOWS_PHONE = false;
  static DEVICE_TYPE: string | null = null;
  static DEVICE_VENDOR_LG: string | null = null;
  static OS = '';
  static BROWSER_NAME = '';
  static BROWSER_CHROME = false;
  static BROWSER_FIREFOX = false;
  static BROWSER_IE = false;
  static BROWSER_EDGE = false;
  static BROWSER_EDGE_CHROMIUM = false;
  static BROWSER_OPERA = false;
  static NAVIGATOR_PLATFORM = '';
  static NAVIGATOR_USERAGENT = '';
  static NAVIGATOR_LOCATION = '';
  /** The page runs inside the desktop program's web view. */
  static WEBVIEW2 = false;
  static HUAWEI_APP_GALLERY = false;
  /** The first page is shown. */
  static APP_SHOWN = false;
  /** The flavour's logo element. */
  static APP_LOGO: unknown = null;
  static DESIGN_MODE = false;
  static SHOW_FIELD_INFO = false;
  static FIRST_RUN = false;
  static CLIENT_ID = '';
  static OAUTH_SETTINGS: unknown = null;
  static ICONS_DIR = host.iconsDir;
  /** Results of the last device-size tests. */
  static IS_MOBILE: boolean | undefined;
  static IS_TABLET = false;
  static IS_DESKTOP = false;
  static WINDOW_ORIENTATION: '' | 'landscape' | 'portrait' = '';
  static WINDOW_INITIAL_W = 0;
  static WINDOW_INITIAL_H = 0;
  static WINDOW_W = 0;
  static WINDOW_H = 0;
  static DATABASE_LOCATION_TYPE = 'drive';

  // Flavour
  static APP_TYPE_ZELVO = 'zelvo';
  static APP_TYPE_BRISKO = 'brisko';
  static APP_TYPE_INVOICE = 'invoice';
  static APP_TYPE_LOTWEN = 'lotwen';
  static APP_TYPE_X59 = 'x59';
  static APP_TYPE: string | null = null;
  static _APP_NAME = 'Zelvo online';
  static APP_TITLE = 'Zelvo online';
  static DISPLAY_APP_NAME = 'Zelvo online';
  static APP_TITLE_DRIVE = 'Zelvo';
  static GTM_APP = 'zelvoOnline';
  static XML_EXTENSION = 'zelvo';
  static URL_PROTOCOL = 'zelvo';
  static RODO_APP = 'zelvo-mobi';
  static STORE_APP_ID: { ios: string; android: string } | null = null;
  /** The partner edition of this run. */
  static PARTNER_CONFIG: Partner | null = null;
  static BASE_PARTNER = deployment.partners.base;
  static APP_PARTNER = deployment.partners.edition;
  /** The public-benefit organisation that the application runs for, and the commune. */
  static OPP_CONFIG: Record<string, any> | null = null;
  static GOV_CONFIG: Record<string, any> | null = null;
  static OPP_LOCAL_SORT = false;
  static OPP_ITEMS = 5;
  static OPP_EXPERIMENT = 'exp0_opp';

  // Tax years and calendar
  static AKTUALNY_ROK: string = CURRENT_YEAR;
  static PROFILE_YEARS = TAX_YEARS.map(Number);
  static MIN_PROFILE_YEAR = 2017;
  /** Tax years that run in simulator mode: the return can be filled in but not sent yet. */
  static SYMULATOR: Record<number, boolean> = {};
  static KREATOR_START = 1;
  /** Today, as `getSuggestedAktualnyRok` last saw it; the month counts from 1. */
  static AKTUALNY_DZIEN: number | undefined;
  static AKTUALNY_MIESIAC: number | undefined;
  static AKTUALNY_ROK_KALENDARZOWY: number | undefined;
  static MONTHS = [
    'Styczeń',
    'Luty',
    'Marzec',
    'Kwiecień',
    'Maj',
    'Czerwiec',
    'Lipiec',
    'Sierpień',
    'Wrzesień',
    'Październik',
    'Listopad',
    'Grudzień',
  ];
  static readonly MONTHS_KEYS = [
    'styczen',
    'luty',
    'marzec',
    'kwiecien',
    'maj',
    'czerwiec',
    'lipiec',
    'sierpien',
    'wrzesien',
    'pazdziernik',
    'listopad',
    'grudzien',
  ] as const;
  static WEEKDAYS_SHORT = ['Nd', 'Pn', 'Wt', 'Śr', 'Cz', 'Pt', 'So'];

  // Server bases
  static BRISKO_SERVER_URL = deployment.servers.other.api;
  static SECURE_URL = deployment.secure.zelvo;
  static SECURE_PROD_URL = deployment.secure.zelvo;
  static SECURE_PROD_BRISKO_URL = deployment.secure.forms;
  static SECURE_DEV_BRISKO_URL = deployment.secure.formsDevelopment;
  static BRISKO_DRIVE_URL = deployment.servers.other.drive;
  static KONTO_URL = deployment.servers.other.account;
  static PUBLIC_URL = deployment.sites.zelvo;
  static DOMAIN_URL = deployment.sites.zelvo;
  static PUBLIC_BRISKO_URL = deployment.sites.formsPublic;
  static BRISKO_URL = deployment.sites.forms;
  static OLVAR_URL = deployment.sites.publisher;
  static SKLEP_OLVAR_URL = deployment.sites.publisherShop;
  static PELIDO_URL = deployment.sites.accounting;
  static PELIDO_PAYMENT_URL = `${deployment.sites.accounting}/app/platnosci/pit_roczny`;
  static PELIDO_PAYMENT_AVAILABLE = false;
  static LOTWEN_URL = `${deployment.sites.forms}/lotwen/online`;
  static FB_URL = deployment.social.facebook;
  static FB_APP_ID = deployment.social.facebookAppId;
  static TWEETER_URL = deployment.social.twitter;
  static GPLUS_URL = deployment.social.googlePlus;

  // Service paths and templates
  static SECURE_MAIL_TEMPLATE_EDEK = '/brisko/mail_file/28';
  static SECURE_MAIL_TEMPLATE_TICKET = '/brisko/mail_file/29';
  static SECURE_MAIL_TEMPLATE_LINK = '/brisko/mail_file/38';
  static SECURE_MAIL_TEMPLATE_XML = '/brisko/mail_file/45';
  static API_EDEKL_MAIL_WAIT = '/brisko/addedekwait/${p0}/${p1}';
  static API_ACTIVE_PDF = '/brisko/pdf_generate/';
  static API_MAPA_ZWROTU = '/cms/inc/1/us/mzapi.php?type=${p0}&code=${p1}';
  static FORM_URL = '${p0}/services.php?user=1&formid=${p1}&ver=${p2}&type=${p3}&acc_id=${p4}';
  static DB_FORM_DEF_IMAGES = '/files/imagecache/';
  static HELP_VIDEO_URL = '{D}/pomoc/video';
  static OPP_DEFAULT_LOGO = `${deployment.secure.zelvo}/online/pit2013/Assets/cimages/opp.png`;

  // Polling, sizes and thresholds
  /** Seconds between receipt polls, and from a sending to its first poll. */
  static EDEKLARACJE_UPDATE_INTERVAL = 10;
  static EDEKLARACJE_SEND_UPDATE_START = 2;
  static MENU_WIDTH = 247;
  /** Confidence of a read text below which it counts as wrong, or is marked for checking. */
  static OCR_ERROR_QUALITY = 0.6;
  static OCR_VERIFY_QUALITY = 0.7;
  static PFR_INDEX = 0;

  // Tax and wizard switches
  static TWOJEPIT_CHECKED = false;
  static TWOJEPIT_AVAILABLE = false;
  static TWOJEPIT_POPRZKWOTA_AVAILABLE = false;
  static TWOJEPIT_MESSAGE = '';
  static TWOJEPIT_TYPE = 1;
  static TWOJEPIT_ADVERT = false;
  static KAVELID_KWOTA = false;
  static IS_KAVELID_TESTING = false;
  static DORVIK = false;
  static PITOP = false;
  static MIKRORACHUNEK = true;
  static OBLICZ_Z_UWZGLEDNIENIEM_DIET = true;
  static KOREKTA_TEP = false;
  static IDENTYFIKATOR_PODATKOWY = [
    { id: 2, label: 'PESEL' },
    { id: 1, label: 'NIP' },
  ];
  static RODZAJ_PODATNIKA_NIEFIZ = 1;
  static RODZAJ_PODATNIKA_FIZ = 2;
  static RODZAJ_PODATNIKA = [
    { id: 1, label: 'podatnik niebędący osobą fizyczną' },
    { id: 2, label: 'osoba fizyczna' },
  ];
  static SENDER_MAIL_EXCLUDE = deployment.makerMailboxes;

  /** Name with the tax year (PIT flavour) and the phone system (phone shell). */
  static get APP_NAME(): string {
    const year = Config.APP_TYPE === Config.APP_TYPE_ZELVO ? ` ${Config.AKTUALNY_ROK}` : '';
    const system = Config.NATIVE_SHELL ? (isAndroid() ? ' android' : ' ios') : '';
    return Config._APP_NAME + year + system;
  }

  static set APP_NAME(name: string) {
    Config._APP_NAME = name;
  }

  /** Guide offered while the year runs in simulator mode. */
  static get SYMULATOR_PORADNIK(): string {
    return `${Config.PUBLIC_URL}/cms/att/ebooks/pit-${Config.AKTUALNY_ROK}-najlepszy-sposob-na-obnizenie-podatku.pdf`;
  }

  /** The PIT flavour runs. */
  static isZelvo(): boolean {
    return isFlavour(Config.APP_TYPE_ZELVO, 'isZelvo');
  }

  /** The forms flavour runs. */
  static isBrisko(): boolean {
    return isFlavour(Config.APP_TYPE_BRISKO, 'isBrisko');
  }

  /** The invoicing flavour runs. */
  static isInvoice(): boolean {
    return isFlavour(Config.APP_TYPE_INVOICE, 'isFaktury');
  }

  /** The company-management flavour runs. */
  static isLotwen(): boolean {
    return isFlavour(Config.APP_TYPE_LOTWEN, 'isLotwen');
  }

  static isX59(): boolean {
    return isFlavour(Config.APP_TYPE_X59, 'isX59');
  }

  /** Code of the partner edition, else its kind, else null. */
  static getPartner(): string | null {
    return Config.PARTNER_CONFIG?.id || Config.PARTNER_CONFIG?.type || null;
  }

  /** The tax year to begin with: the year that has ended, from September on the running one, if it is served. */
  static getSuggestedAktualnyRok(): number {
    const today = now();
    Config.AKTUALNY_DZIEN = today.getDate();
    Config.AKTUALNY_MIESIAC = today.getMonth() + 1;
    Config.AKTUALNY_ROK_KALENDARZOWY = today.getFullYear();
    const year = today.getMonth() >= 8 ? today.getFullYear() : today.getFullYear() - 1;
    return Config.PROFILE_YEARS.includes(year) ? year : Number(Config.AKTUALNY_ROK);
  }

  /** Whether the newest tax year is the one that ended last: a version that is not renewed stays behind. */
  static isUpToDate(): boolean {
    return Number(Config.AKTUALNY_ROK) >= now().getFullYear() - 1;
  }

  /** Corrections of the prepared return are not offered. */
  static isKorektaTEP(): boolean {
    Config.KOREKTA_TEP = false;
    return false;
  }

  /** Keeps the window's size as the one at the start. */
  static initWindow(): void {
    Config.WINDOW_W = Config.WINDOW_INITIAL_W = window.innerWidth;
    Config.WINDOW_H = Config.WINDOW_INITIAL_H = window.innerHeight;
  }

  /** The window is as narrow as a phone's, or with `byType` the device is a phone. */
  static isMobile(byType = false): boolean {
    readOrientation();
    return (Config.IS_MOBILE = byType ? Config.getDeviceType() === 'mobile' : window.innerWidth < 768);
  }

  /** The window has at least a tablet's size, or with `byType` the device is a tablet. */
  static isTablet(byType = false): boolean {
    const wide = isWide(800);
    return (Config.IS_TABLET = byType ? Config.getDeviceType() === 'tablet' : wide);
  }

  /** The window has at least a desktop's size, or with `byType` the device is a desktop. */
  static isDesktop(byType = false): boolean {
    const wide = isWide(1000);
    return (Config.IS_DESKTOP = byType ? Config.getDeviceType() === 'desktop' : wide);
  }

  /** Kind of device that the browser says it runs on. */
  static getDeviceType(): ReturnType<typeof deviceKind> {
    return deviceKind();
  }

  /** Name of the operating system, "?" for an unknown one. */
  static getOS(): string {
    return osName();
  }

  static isIPad(): boolean {
    if (Config.NATIVE_SHELL) return shell().deviceModel.includes('iPad');
    return /ipad|iPhone OS 3_[12]_2/i.test(navigator.userAgent);
  }

  static isIPhone(): boolean {
    return /iphone/i.test(navigator.userAgent || navigator.vendor);
  }
}

function isFlavour(type: string, test: string): boolean {
  if (!Config.APP_TYPE) console.error(`Config.${test} invalid Config.APP_TYPE`);
  return Config.APP_TYPE === type;
}

function readOrientation(): boolean {
  Config.WINDOW_ORIENTATION = orientation();
  return Config.WINDOW_ORIENTATION === 'landscape';
}

function isWide(width: number): boolean {
  return readOrientation() && window.innerHeight > 450 && window.innerWidth >= width;
}
