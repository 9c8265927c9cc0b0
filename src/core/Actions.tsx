import { ActionCommands } from '#actions/ActionCommands';
import { ActionsTypes } from '#actions/ActionsTypes';
import { ActionVO } from '#actions/ActionVO';
import { ProfileLoadActionVO } from '#actions/vo/ProfileLoadActionVO';
import { SendServiceDataActionVO } from '#actions/vo/SendServiceDataActionVO';
import { DataService } from '#data/DataService';
import type { DBObject } from '#data/DBObject';
import type { DBProfile } from '#data/DBProfile';
import type { DBUser } from '#data/DBUser';
import { DriveManager } from '#data/DriveManager';
import { DrivePermissions } from '#data/DrivePermissions';
import { DrivePermissionsConfig } from '#data/DrivePermissionsConfig';
import { AppRoutes } from '#routing/AppRoutes';
import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { Icons } from '#settings/Icons';
import { Views } from '#settings/Views';
import { ImportFilesMenuItem } from '#ui/ImportFilesMenuItem';
import { MenuItemVO } from '#ui/MenuItemVO';
import { CommonMenuItems } from './CommonMenuItems';
import { edition } from './edition';
import { pageEntry, routeEntry } from './menuEntries';
import { submenu } from './submenu';

/** An action by its type, or a command, which stands for its type and brings what it acts on. */
type ActionRef = string | ActionVO;

/** Builds the menus of the application and tells which actions a user may run; sends commands, too. */
export class Actions extends ActionCommands {
  /** Settles a new, unsaved form first and then opens a view, or does what is given instead. The user may also stay. */
  static openView(view: string, instead: (() => void) | null = null): void {
    Actions.saveAndCloseNewForm(view, true, false, instead, !instead).catch((reason) => console.warn('openView', view, reason));
  }

  /** What the menu of a profile offers, by type. */
  static getDefaultDBProfileActionsList(): string[] {
    const { DEFAULT_PROFILE_ACTIONS, PROFILE_MODIFY, PROFILE_REMOVE, PROFILE_SHARE, SEPARATOR } = ActionsTypes;
    return [...DEFAULT_PROFILE_ACTIONS, SEPARATOR, PROFILE_SHARE, PROFILE_MODIFY, PROFILE_REMOVE];
  }

  /** What the menu of a folder offers, by type. */
  static getDefaultDBFolderActionsList(): string[] {
    return [ActionsTypes.ITEM_RENAME, ActionsTypes.ITEM_REMOVE, ActionsTypes.ITEM_RESTORE, ActionsTypes.ITEM_REMOVE_FOREVER];
  }

  /** The menu of a profile; where there is little room, one entry may lead to the full panel. */
  static getDefaultDBProfileActions(
    profile: DBProfile | null,
    fullPanel = false,
    includeActions: ActionRef[] | null = null,
  ): MenuItemVO[] {
    if (fullPanel && !Config.isTablet()) return Actions.getDBProfileActions(profile, [ActionsTypes.ITEM_PANEL_FULL]);
    return Actions.getDBProfileActions(profile, includeActions ?? Actions.getDefaultDBProfileActionsList());
  }

  /** The pages of the settings that there are. */
  static getSettingsActions(): MenuItemVO[] {
    return Views.SETTINGS_VIEWS.flatMap((id) => {
      const page = AppRoutes.getSettingsPage(id);
      return page ? new MenuItemVO(id, page.label, page.icon) : [];
    });
  }

  /** What can be added to the current profile, and a new profile. */
  static getAppAddMenu(popover = false): MenuItemVO {
    const menu = new MenuItemVO(ActionsTypes.APP_ADD_MENU, 'Utwórz', Icons.ADD);
    const actions = [...ActionsTypes.PROFILE_ADD_ACTIONS, ActionsTypes.SEPARATOR, ActionsTypes.PROFILE_ADD];
    menu.children = Actions.getDBProfileActions(null, actions);
    menu.expandIcon = false;
    if (popover) MenuItemVO.setMenuItemPopoverPosition(menu);
    return menu;
  }

  /** The calculators, as a submenu under the given id. */
  static getAppCalculatorsMenu(id: string): MenuItemVO {
    const isZelvo = Config.isZelvo();
    // Of the pages that the menu names, this is an article: the local site has it as well.
    const calculator = (type: string, title: string) =>
      (deployment.sites.hasCalculators || type === ActionsTypes.APP_KALKULATOR_KWOTA_WOLNA) &&
      new MenuItemVO(type, title, Icons.ZELVO);
    const menu = submenu(id, 'Kalkulatory', Icons.CALCULATOR, [
      new MenuItemVO(ActionsTypes.APP_KALKULATOR_WALUTOWY, 'Kalkulator walutowy', Icons.CALCULATOR, null, true),
      calculator(ActionsTypes.APP_KALKULATOR_WYNAGRODZEN, 'Kalkulator wynagrodzeń'),
      calculator(ActionsTypes.APP_KALKULATOR_SAMOZATRUDNIENIE, 'Samozatrudnienie'),
      calculator(ActionsTypes.APP_KALKULATOR_ROZL_PIT_Z_MALZ, 'Rozliczenie PIT z małżonkiem'),
      calculator(ActionsTypes.APP_KALKULATOR_ODSETEK_CYWILNOPRAWNYCH, 'Odsetki cywilnoprawne'),
      calculator(ActionsTypes.APP_KALKULATOR_ODSETEK_PODATKOWYCH, 'Odsetki podatkowe'),
      calculator(ActionsTypes.APP_KALKULATOR_ODSETEK_ZUS, 'Odsetki ZUS'),
      calculator(ActionsTypes.APP_KALKULATOR_KWOTA_WOLNA, 'Kwota wolna'),
      !isZelvo && calculator(ActionsTypes.APP_KALKULATOR_ODL_PIT_ZUS, 'Mały ZUS Plus'),
      !isZelvo && calculator(ActionsTypes.APP_KALKULATOR_BRUTTO_NETTO_VAT, 'Brutto/netto VAT'),
      !isZelvo && calculator(ActionsTypes.APP_KALKULATOR_KILOMETROWKA, 'Kilometrówka'),
      calculator(ActionsTypes.APP_KALKULATOR_NOWY_LAD_SKL_ZDR, 'Nowy Ład - składka zdrowotna'),
      calculator(ActionsTypes.APP_KALKULATOR_NOWY_OPTYM_FIRMA, 'Nowy Ład - optymalizacja dla firm'),
    ]);
    menu.divider = true;
    return menu;
  }

  /** Registers, rates, calculators and the import, as a submenu under the given id. */
  static getAppToolsMenu(id: string): MenuItemVO {
    const importFiles = new MenuItemVO(ActionsTypes.APP_IMPORT, 'Importuj dane', Icons.IMPORT);
    importFiles.customComponent = <ImportFilesMenuItem />;
    return submenu(id, 'Narzędzia', Icons.TOOLS, [
      new MenuItemVO(ActionsTypes.APP_WERYFIKATOR_STATUSU_VAT, 'Weryfikator statusu VAT', Icons.WERYFIKATOR_VAT),
      new MenuItemVO(ActionsTypes.APP_WERYFIKATOR_KONTA_BANKOWEGO, 'Weryfikator konta bankowego', Icons.WERYFIKATOR_KONTA),
      new MenuItemVO(ActionsTypes.APP_SPRAWDZ_W_BAZIE_GUS, 'Sprawdź w bazie GUS', Icons.GUS),
      new MenuItemVO(ActionsTypes.APP_KURSY_WALUT, 'Kursy walut', Icons.KURSY_WALUT),
      new MenuItemVO(ActionsTypes.APP_WERYFIKATOR_VIES, 'Weryfikator VIES', Icons.WERYFIKATOR_VIES),
      Actions.getAppCalculatorsMenu(id),
      Config.isBrisko() && new MenuItemVO(ActionsTypes.APP_EXPORT, 'Eksportuj dane', Icons.EKSPORT),
      !Config.isLotwen() && importFiles,
    ]);
  }

  /** The entries of the main menu in this edition, by type. */
  static getAppActionItems(): string[] {
    return [...edition.getMenuActions(), ActionsTypes.APP_NARZEDZIA, ActionsTypes.APP_USTAWIENIA, ActionsTypes.APP_HELP];
  }

  /** The entry of an action that no menu here knows. */
  static getCustomActionItem(_id: string): MenuItemVO | null {
    return null;
  }

  /** The entries of the given actions, by default the main menu. */
  static getAppActions(actions: ActionRef[] | null = null): MenuItemVO[] {
    const given = actions ?? Actions.getAppActionItems();
    const entries = makeEntries(given, (action) => {
      const make = edition.menuEntries[String(action)] ?? APP_ENTRIES[String(action)];
      return make ? make() : Actions.getCustomActionItem(String(action));
    });
    return entries.length ? entries : Actions.getDBProfileActions(null, given);
  }

  /** The entries of what the signed-in user may do with a profile. */
  static getDBProfileActions(profile: DBProfile | null, actions: ActionRef[]): MenuItemVO[] {
    const user = DriveManager.getUser();
    let target = profile;
    return makeEntries(actions, (action) => {
      if (action instanceof ActionVO) target = (action as ActionVO & { data?: DBProfile }).data ?? null;
      const id = String(action);
      if (!Actions.isAllowedProfileAction(user, id, target, true)) return null;
      return id in PROFILE_ENTRIES ? PROFILE_ENTRIES[id](target, user) : Actions.getCustomActionItem(id);
    });
  }

  /** Everybody may use the application itself. */
  static isAllowedAppAction(_actionType: string): boolean {
    return true;
  }

  /** Whether the user may do this with a profile. */
  static isAllowedProfileAction(
    user: DBUser | null,
    actionType: string,
    profile: DBProfile | null,
    inMenu = false,
    service = DataService.currentService,
  ): boolean {
    return DrivePermissions.isAllowedProfileAction(user, actionType, profile, inMenu, service);
  }

  /** Whether the user may do this with all the items. On the device itself everything may be done. */
  static isAllowedItemAction(
    user: DBUser | null,
    actionType: string,
    profile: DBProfile | null,
    items: DBObject[],
    inMenu = false,
  ): boolean {
    if (!actionType || ActionsTypes.NOT_ALLOWED_ACTIONS.includes(actionType)) return false;
    if (DataService.currentServiceType === DataService.DB_LOCAL) return true;
    for (const item of items) {
      if (item._serviceType === DataService.DB_LOCAL) return true;
      const mayUpdate = DrivePermissions.isUserAllowed(user, profile, item, DrivePermissionsConfig.PERMISSION_UPDATE);
      if (DELETED_ITEM_ACTIONS.includes(actionType)) {
        if (!item.deleted || !(inMenu || mayUpdate)) return false;
      } else if (item.deleted && actionType !== ActionsTypes.ITEM_PANEL_FULL) {
        return false;
      } else if (actionType === ActionsTypes.ITEM_SHARE || (UPDATING_ITEM_ACTIONS.includes(actionType) && !mayUpdate)) {
        return false;
      }
    }
    return true;
  }

  /** Those of the actions that the signed-in user may run on the items. */
  static getAllowedItemActions(actionTypes: string[], items: DBObject[], profile: DBProfile | null, inMenu = true): string[] {
    const user = DriveManager.getUser();
    return actionTypes.filter((type) => Actions.isAllowedItemAction(user, type, profile, items, inMenu));
  }
}

const DELETED_ITEM_ACTIONS: string[] = [ActionsTypes.ITEM_RESTORE, ActionsTypes.ITEM_REMOVE_FOREVER];

const UPDATING_ITEM_ACTIONS: string[] = [
  ActionsTypes.ITEM_REMOVE,
  ActionsTypes.ITEM_MODIFY,
  ActionsTypes.FORM_MODIFY,
  ActionsTypes.ITEM_RENAME,
  ActionsTypes.ITEM_MOVE,
  ActionsTypes.FORM_COPY_CORRECT,
  ActionsTypes.FORM_EDEKL,
  ActionsTypes.FORM_EDEKL_CLEAR,
  ActionsTypes.FORM_EDEKL_TEST,
  ActionsTypes.FORM_EDEKL_RESEND,
  ActionsTypes.ITEM_ATTACHMENT_ADD,
  ActionsTypes.ITEM_ATTACHMENT_REMOVE,
  ActionsTypes.ITEM_ATTACHMENT_UPDATE,
];

/** The entries of the application's menus. */
const APP_ENTRIES: Record<string, () => MenuItemVO | null> = {
  [ActionsTypes.APP_HELP]: () => {
    const withAccount = DataService.currentServiceType === DataService.DB_DRIVE && !Config.isZelvo();
    return CommonMenuItems.getAppHelpMenu(ActionsTypes.APP_HELP, withAccount);
  },
  [ActionsTypes.APP_HELP_OPROGRAMIE]: () => {
    const entry = pageEntry(ActionsTypes.APP_HELP_OPROGRAMIE, 'O programie', Icons.INFORMATION, Views.O_PROGRAMIE);
    return Object.assign(entry, { url: null });
  },
  [ActionsTypes.APP_UITEST]: () =>
    Config.DEBUG ? pageEntry(ActionsTypes.APP_UITEST, 'UITest', Icons.GALLERY, Views.UI_TEST) : null,
  [ActionsTypes.APP_LOGS]: () => (Config.DEBUG ? pageEntry(ActionsTypes.APP_LOGS, 'Logi', Icons.LOGI, Views.LOGI) : null),
  [ActionsTypes.APP_USTAWIENIA]: () => pageEntry(ActionsTypes.APP_USTAWIENIA, 'Ustawienia', Icons.SETTINGS, Views.USTAWIENIA),
  [ActionsTypes.APP_NARZEDZIA]: () => Actions.getAppToolsMenu(ActionsTypes.APP_NARZEDZIA),
  [ActionsTypes.APP_BAZA_FORMULARZY]: () =>
    pageEntry(ActionsTypes.APP_BAZA_FORMULARZY, 'Baza formularzy', Icons.BAZA_FORMULARZY, Views.BAZA_FORMULARZY),
  [ActionsTypes.APP_WYPELNIJ_FORMULARZ]: () =>
    new MenuItemVO(ActionsTypes.APP_WYPELNIJ_FORMULARZ, 'Wypełnij formularz', Icons.ADD_DOCUMENT),
  [ActionsTypes.APP_HELP_SERVICE]: () =>
    Object.assign(new MenuItemVO(ActionsTypes.APP_HELP_SERVICE, 'Zgłoś sugestię', Icons.ZGLOS_SUGESTIE), {
      action: new SendServiceDataActionVO(),
    }),
  [ActionsTypes.APP_SHOW_MENU]: () => new MenuItemVO(ActionsTypes.APP_SHOW_MENU, 'Pokaż menu', Icons.NAVICON),
  [ActionsTypes.APP_ADD_MENU]: () => Actions.getAppAddMenu(true),
  [ActionsTypes.START_KREATOR_PIT]: () => routeEntry(ActionsTypes.START_KREATOR_PIT, 'Kreator PIT', Icons.WIZARD, Views.KREATOR),
};

/** The entries of a profile's menu; some are there only on the drive, some only for a signed-in user. */
const PROFILE_ENTRIES: Record<string, (profile: DBProfile | null, user: DBUser | null) => MenuItemVO | null> = {
  [ActionsTypes.PROFILE_SHARE]: () => onDrive(ActionsTypes.PROFILE_SHARE, 'Udostępnij', Icons.SHARE),
  [ActionsTypes.PROFILE_MODIFY]: () => onDrive(ActionsTypes.PROFILE_MODIFY, 'Edytuj profil', Icons.SETTINGS),
  [ActionsTypes.PROFILE_REMOVE]: (profile) =>
    onDrive(ActionsTypes.PROFILE_REMOVE, profile?.temp_owner ? 'Zrezygnuj z dostępu' : 'Usuń', Icons.DELETE),
  [ActionsTypes.PROFILE_ADD_FORM]: () => new MenuItemVO(ActionsTypes.PROFILE_ADD_FORM, 'Wypełnij formularz', Icons.ADD_DOCUMENT),
  [ActionsTypes.PROFILE_START_KREATOR]: () =>
    new MenuItemVO(ActionsTypes.PROFILE_START_KREATOR, 'Wypełnij PIT', Icons.ADD_DOCUMENT),
  [ActionsTypes.PROFILE_ADD]: (_profile, user) =>
    user && new MenuItemVO(ActionsTypes.PROFILE_ADD, 'Dodaj profil', Icons.ADD_PROFILE),
  [ActionsTypes.PROFILE_LOAD]: (profile, user) =>
    user && profile && new MenuItemVO(ActionsTypes.PROFILE_LOAD, 'Wczytaj', Icons.UPLOAD, new ProfileLoadActionVO(profile)),
  [ActionsTypes.PROFILES_MANAGE]: (_profile, user) =>
    user && DataService.currentService?.dbProfiles.length
      ? onDrive(ActionsTypes.PROFILES_MANAGE, 'Zarządzaj profilami', Icons.SETTINGS)
      : null,
  [ActionsTypes.PROFILE_SELECT]: (profile) => new MenuItemVO(ActionsTypes.PROFILE_SELECT, 'Wybierz', Icons.ARROW_RIGHT, profile),
  [ActionsTypes.PROFILES_REFRESH]: (_profile, user) =>
    user && new MenuItemVO(ActionsTypes.PROFILES_REFRESH, 'Odśwież listę profili', Icons.REFRESH),
  [ActionsTypes.REFRESH_CURRENT_PROFILE]: (_profile, user) =>
    user &&
    Object.assign(new MenuItemVO(ActionsTypes.REFRESH_CURRENT_PROFILE, 'Odśwież profil', Icons.REFRESH), {
      tooltip: 'Odśwież profil',
    }),
};

/** One entry for each action that gives one; a separator draws a line below the entry before it. */
function makeEntries(actions: ActionRef[], make: (action: ActionRef) => MenuItemVO | null): MenuItemVO[] {
  const entries: MenuItemVO[] = [];
  for (const action of actions) {
    if (String(action) !== ActionsTypes.SEPARATOR) entries.push(...[make(action)].filter((entry) => entry !== null));
    else if (entries.length) entries.at(-1)!.divider = true;
  }
  return entries;
}

function onDrive(id: string, title: string, icon: string): MenuItemVO | null {
  return DataService.currentServiceType === DataService.DB_DRIVE ? new MenuItemVO(id, title, icon) : null;
}
