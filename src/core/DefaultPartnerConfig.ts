import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';

const downloads = `${deployment.sites.downloads}/down`;

/** The links of an edition without any of its own, as templates: "{D}" stands for the product's site. */
export class DefaultPartnerConfig {
  /** The server of form definitions, where the edition has its own. */
  drukiURL = '';

  // The help menu
  helpURL = '{D}/pomoc/help';
  licencjaURL = '{D}/informacje-prawne/licencja';
  contactURL = '{D}/kontakt';
  filmyURL: string | null = '{D}/pomoc/video';
  faqURL = Config.isLotwen() ? '{D}/pomoc-lotwen' : '{D}/pomoc/faq';
  broszuryURL = '{D}/broszury/';
  abcURL = '{D}/abc_podatki/';
  helpPit11URL = '{D}/dostalem-otrzymalem-pit11-co-dalej-jak-rozliczyc-pit-11/';
  regulaminURL = '{D}/informacje-prawne/regulamin/';

  facebookURL = Config.FB_URL;

  // Desktop programs, by program and system
  briskoSetupWinURL = `${downloads}/setup_brisko.exe`;
  briskoSetupMacURL = `${downloads}/brisko.pkg`;
  briskoSetupLinURL = `${downloads}/briskoLinux.air`;
  zelvoSetupWinURL = `${downloads}/setup_zelvo${Config.AKTUALNY_ROK}.exe`;
  zelvoSetupLinURL = `${downloads}/zelvo${Config.AKTUALNY_ROK}.air`;
  zelvoSetupMacURL = `${downloads}/zelvo${Config.AKTUALNY_ROK}.pkg`;
  zelvoPlatnikaSetupWinURL = `${downloads}/setup_zelvoPlatnika.exe`;
  zelvoPlatnikaSetupLinURL = `${downloads}/zelvoPlatnika.air`;
  zelvoPlatnikaSetupMacURL = `${downloads}/zelvoPlatnika.pkg`;
}
