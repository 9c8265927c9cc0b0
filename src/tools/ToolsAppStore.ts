import { ActionsTypes } from '#actions/ActionsTypes';
import type { ActionVO } from '#actions/ActionVO';
import { FluxStore } from '#actions/FluxStore';
import { lateHandler } from '#actions/lateHandler';
import { Utils } from '#actions/Utils';
import { LoadFromGUSActionVO } from '#actions/vo/LoadFromGUSActionVO';
import { deployment } from '#settings/deployment';

/** The tools that open a dialog. */
const DIALOGS = [
  ActionsTypes.APP_KALKULATOR_WALUTOWY,
  ActionsTypes.APP_KURSY_WALUT,
  ActionsTypes.APP_SPRAWDZ_W_BAZIE_GUS,
  ActionsTypes.APP_SUGGEST_ADDRESS_CHANGE,
  ActionsTypes.APP_WERYFIKATOR_KONTA_BANKOWEGO,
  ActionsTypes.APP_WERYFIKATOR_STATUSU_VAT,
];

/** The tools of web sites: the site and the page. */
const PAGES: Record<string, [site: 'zelvo' | 'forms' | 'jpk', page: string]> = {
  [ActionsTypes.APP_WERYFIKATOR_VIES]: ['jpk', 'vies-weryfikacja-podatnika-vat-ue/'],
  [ActionsTypes.APP_KALKULATOR_ODSETEK_CYWILNOPRAWNYCH]: ['forms', 'pomoc-brisko/dodatkowe/kalkulator-pcc/'],
  [ActionsTypes.APP_KALKULATOR_ODSETEK_PODATKOWYCH]: ['forms', 'pomoc-brisko/dodatkowe/kalkulator-odsetek-podatkowych/'],
  [ActionsTypes.APP_KALKULATOR_ODSETEK_ZUS]: ['forms', 'pomoc-brisko/dodatkowe/kalkulator-zus/'],
  [ActionsTypes.APP_KALKULATOR_WYNAGRODZEN]: ['zelvo', 'kalkulatory-podatkowe/wynagrodzenia-place/'],
  [ActionsTypes.APP_KALKULATOR_SAMOZATRUDNIENIE]: ['zelvo', 'kalkulatory-podatkowe/samozatrudnienie/'],
  [ActionsTypes.APP_KALKULATOR_KILOMETROWKA]: ['zelvo', 'kalkulatory-podatkowe/kilometrowka/'],
  [ActionsTypes.APP_KALKULATOR_KWOTA_WOLNA]: ['zelvo', 'kwota-wolna-od-podatku/'],
  [ActionsTypes.APP_KALKULATOR_ROZL_PIT_Z_MALZ]: ['zelvo', 'kalkulatory-podatkowe/rozliczenie-pit-z-malzonkiem/'],
  [ActionsTypes.APP_KALKULATOR_ODL_PIT_ZUS]: ['zelvo', 'kalkulatory-podatkowe/odliczenie-skladki-zdrowotnej-zus/'],
  [ActionsTypes.APP_KALKULATOR_NOWY_LAD_SKL_ZDR]: ['zelvo', 'polski-lad/kalkulator-skladka-zdrowotna-2022/'],
  [ActionsTypes.APP_KALKULATOR_NOWY_OPTYM_FIRMA]: ['zelvo', 'polski-lad/kalkulator-forma-opodatkowania-firmy/'],
  [ActionsTypes.APP_KALKULATOR_BRUTTO_NETTO_VAT]: ['zelvo', 'kalkulatory-podatkowe/brutto-netto-vat/'],
};

/** Opens the tools of the menu. */
export class ToolsAppStore extends FluxStore {
  constructor() {
    super();
    const openTool = lateHandler(async () => (await import('./OpenToolAction')).OpenToolAction);
    for (const type of DIALOGS) this.registerCallback(type, openTool);
    // At once: a browser keeps windows back that do not follow a press.
    for (const type of Object.keys(PAGES)) this.registerCallback(type, openPage);
    this.registerCallback(
      LoadFromGUSActionVO,
      lateHandler(async () => (await import('./LoadFromGUSAction')).LoadFromGUSAction),
    );
  }
}

function openPage({ type }: ActionVO): void {
  const [site, page] = PAGES[type];
  Utils.navigateToURL(Utils.getLinkURL(`${deployment.sites[site]}/${page}`));
}
