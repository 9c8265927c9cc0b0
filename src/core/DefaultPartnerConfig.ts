import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';

const { downloads } = deployment.sites;

/** Links and switches of an edition without any of its own. Links are templates: "{D}" stands for the product's site. */
export class DefaultPartnerConfig {
  /** The server of form definitions, where the edition has its own. */
  drukiURL = '';
  /** The partner's own manager and the name of its application. */
  manager: unknown = null;
  appName: string | null = null;

  helpURL = '{D}/pomoc/help';
  licencjaURL = '{D}/informacje-prawne/licencja';
  contactURL = '{D}/kontakt';
  ankietaURL = '{D}/kontakt/ankieta/index.php';
  filmyURL: string | null = '{D}/pomoc/video';
  faqURL = Config.isLotwen() ? '{D}/pomoc-lotwen' : '{D}/pomoc/faq';
  broszuryURL = '{D}/broszury/';
  abcURL = '{D}/abc_podatki/';
  helpPit11URL = '{D}/dostalem-otrzymalem-pit11-co-dalej-jak-rozliczyc-pit-11/';
  faqRegisterURL = '{D}/pomoc/faq/#link_265981';
  techURL = '{D}/pomoc/dane-techniczne';
  jakToDzialaURL = '{D}/jak-to-dziala';
  politykaURL = '{D}/informacje-prawne/regulamin/#link_266068';
  donateURL = '{D}/wspieram';
  fbURL = '{D}/wspieram';
  zgloszenieURL = '{S}/zglos-sugestie';
  regulaminURL = '{D}/informacje-prawne/regulamin/';

  facebookURL = Config.FB_URL;
  facebookAppId = Config.FB_APP_ID;
  googlePlusURL = Config.GPLUS_URL;
  tweeterURL = Config.TWEETER_URL;

  /** A box for suggestions. */
  boxZgloszenie: unknown = null;
  /** The start page has no right column. */
  homeHideRightItems = false;

  briskoURL = '{P}/online';
  briskoBazaFormularzyURL = '{P}/online/#/baza-formularzy';
  /** Where the desktop programs find their newest version. */
  versionPath = '{S}/versions/';
  versionAttr = '@brisko';

  // Desktop programs, by program and system
  briskoSetupWinURL = `${downloads}/down/setup_brisko.exe`;
  briskoSetupMacURL = `${downloads}/down/brisko.pkg`;
  briskoSetupLinURL = `${downloads}/down/briskoLinux.air`;
  zelvoSetupWinURL = `${downloads}/down/setup_zelvo${Config.AKTUALNY_ROK}.exe`;
  zelvoSetupLinURL = `${downloads}/down/zelvo${Config.AKTUALNY_ROK}.air`;
  zelvoSetupMacURL = `${downloads}/down/zelvo${Config.AKTUALNY_ROK}.pkg`;
  zelvoPlatnikaSetupWinURL = `${downloads}/down/setup_zelvoPlatnika.exe`;
  zelvoPlatnikaSetupLinURL = `${downloads}/down/zelvoPlatnika.air`;
  zelvoPlatnikaSetupMacURL = `${downloads}/down/zelvoPlatnika.pkg`;

  logoURL: string | null = null;
  logoLeft: string | null = null;
  logoLeftMin: string | null = null;
  logoLeftPaddingTop = 15;

  /** E-declarations may, or always do, go to the test gateway. */
  allowTestEdeklaracje = false;
  forceTestEdeklaracje = false;
  /** The secure service keeps what users do. */
  secureUsersActivityLogs = false;
  disableAktowka = false;

  /** Whether the partner presents that member of an organisation in its own way. */
  hasOppDefChange(_oppId: string, _field: string): boolean {
    return false;
  }

  /** The partner's value of the member. */
  oppDefChange(_oppId: string, _field: string): unknown {
    return null;
  }
}
