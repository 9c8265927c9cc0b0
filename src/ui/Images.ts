/** The pictures that come with the application, beside its icons; paths start at the page. */
export class Images {
  static readonly DYMEK_SPOSOB_NA = './images/sposobNa2.png';
  /**
   * Unlike the PNG above, this is an SVG, which stays sharp at any size.
   */
  static readonly DYMEK_SPOSOB_NA_WHITE = './images/dymek_sposob_na_white.svg';
  static readonly LOGO_ZELVO = './images/logo_zelvo.svg';
  static readonly LOGO_BRISKO = './images/logo_brisko.svg';
  static readonly LOGO_LOTWEN = './images/logo_lotwen.svg';
  static readonly LOGO_X59 = './images/logo_x59.svg';
  /**
   * A raster picture, unlike `LOGO_ZELVO`, so it blurs when drawn larger than its own pixels.
   */
  static readonly LOGO_ZELVO_PLATNIKA = './images/logo_zelvo_platnika_nowe.png';
  static readonly KAVEL_ID_LOGO = './images/logo_kavel_id.svg';
  static readonly TWOJ_EPIT_LOGO = './images/twoj-epit.png';
  static readonly TWOJ_EPIT_ICON_64 = './images/twoj-epit_64.png';
  static readonly TWOJ_EPIT_HOME_LOADER = './images/twojepit_home_loader.svg';
  static readonly TWOJ_EPIT_CHECK_WHITE = './images/twojepit_sprawdz_white.svg';
  static readonly TWOJ_EPIT_NEW = './images/nowosc.svg';
  /**
   * A GIF plays by itself, so it needs no `spin` from `Icon`.
   */
  static readonly PRELOADER_GIF = './images/preloader.gif';
  static readonly DRIVE_LOGO = './images/drive_logo.svg';
  /**
   * The leading "./" matters to `Icon`: a bare "facebook_opinia.png" would match its test for font
   * classes, which looks for "fa" at the start.
   */
  static readonly FACEBOOK_OPINIA = './images/facebook_opinia.png';
  static readonly STRZALKI_TRAVELO = './images/travelo/strzalki_travelo.png';
  static readonly LAPTOP_CLOUD = './images/laptop_cloud.svg';
  static readonly LAPTOP_CLOUD_INACTIVE = './images/laptop_cloud_inactive.svg';
  /**
   * `Icon` also turns a path into classes, here "__images_ulgi" and "people_svg", so moving or
   * renaming a file changes what style rules can match.
   */
  static readonly OPTYMALIZATOR_ULGA_ZWIAZKI = './images/ulgi/people.svg';
  static readonly OPTYMALIZATOR_ULGA_ZABYTKI = './images/ulgi/landmark.svg';
  static readonly OPTYMALIZATOR_ULGA_DO_85528 = './images/ulgi/ulga_85.svg';
  static readonly OPTYMALIZATOR_ULGA_DZIALANOSC = './images/ulgi/industry.svg';
  /**
   * Hyphens drop out of the class that `Icon` makes: "moneybilltrend_svg".
   */
  static readonly OPTYMALIZATOR_ULGA_INWESTYCJE = './images/ulgi/money-bill-trend.svg';
  /**
   * From here on the pictures lie directly in the images folder, which gives them the folder class
   * "__images" instead.
   */
  static readonly OPTYMALIZATOR_INTERNET = './images/ulga_internet_icon.svg';
  static readonly OPTYMALIZATOR_DZIECI = './images/ulga_dzieci_icon.svg';
  static readonly OPTYMALIZATOR_DAROWIZNY = './images/darowizny_icon.svg';
  static readonly OPTYMALIZATOR_ABOLICJA = './images/ulga_abolicyjna_icon.svg';
  static readonly OPTYMALIZATOR_REHABILITACJA = './images/ulga_rehabilitacyjna_icon.svg';
  static readonly OPTYMALIZATOR_IKZE = './images/ulga_ikze_icon.svg';
  static readonly OPTYMALIZATOR_MIESZKANIOWE = './images/ulgi_mieszkaniowe_icon.svg';
  static readonly OPTYMALIZATOR_TERMO = './images/ulga_termo.svg';
}
