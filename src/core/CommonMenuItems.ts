/*
 * Builds the help menu from the edition, the partner's settings and the caller's wish for an
 * account entry. Entries that do not apply stand in the list as a falsy value in their place, so
 * the order on screen is the order written here. The service submenu is built separately and put
 * in among them.
 */
import { ActionsTypes } from '#actions/ActionsTypes';
import { SaveAndCloseNewFormActionVO } from '#actions/vo/SaveAndCloseNewFormActionVO';
import { SendServiceDataActionVO } from '#actions/vo/SendServiceDataActionVO';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { Views } from '#settings/Views';
import { MenuItemVO } from '#ui/MenuItemVO';
import { submenu } from './submenu';

/** Menus that every edition has. */
export class CommonMenuItems {
  /** The help menu, on demand with the way to the user's account. */
  static getAppHelpMenu(id: string, withAccount = false): MenuItemVO {
    const isZelvo = Config.isZelvo();
    // Only an explicit null turns the videos off. With no partner configuration the chain yields
    // undefined, which is not null, so the entry stays.
    const hasVideos = Config.PARTNER_CONFIG?.config?.filmyURL !== null;
    // The view is given twice, as the item's data and inside its action; change both together.
    const about = Object.assign(new MenuItemVO(ActionsTypes.APP_HELP_OPROGRAMIE, 'O programie', Icons.INFORMATION), {
      data: Views.O_PROGRAMIE,
      action: new SaveAndCloseNewFormActionVO(Views.O_PROGRAMIE),
    });
    const report = new MenuItemVO(ActionsTypes.APP_ZGLOS_SUGESTIE, 'Zgłoś sugestię lub problem', Icons.ZGLOS_SUGESTIE);
    report.action = new SendServiceDataActionVO();
    // The FAQ and video entries share one flag, their fifth argument: with videos the FAQ gets
    // false and the video entry true, without them the FAQ gets true and is the last of the two.
    return submenu(id, 'Pomoc', Icons.HELP, [
      !Config.isLotwen() && new MenuItemVO(ActionsTypes.APP_HELP_DOCS, 'Pomoc do programu', Icons.NOTIFY_MESSAGE),
      new MenuItemVO(ActionsTypes.APP_HELP_FAQ, 'FAQ - baza odpowiedzi', Icons.FAQ, null, !hasVideos),
      isZelvo && new MenuItemVO(ActionsTypes.APP_BROSZURY, 'Broszury Informacyjne', Icons.SEARCH),
      isZelvo && new MenuItemVO(ActionsTypes.APP_ABC_PODATKI, 'ABC podatków - poradniki', Icons.SEARCH),
      isZelvo && new MenuItemVO(ActionsTypes.APP_HELP_PIT11, 'Jak rozliczyć PIT-11?', Icons.SEARCH),
      hasVideos && new MenuItemVO(ActionsTypes.APP_HELP_VIDEO, 'Poradniki Video', Icons.VIDEO, null, true),
      about,
      report,
      new MenuItemVO(ActionsTypes.APP_CONTACT_US, 'Skontaktuj się z nami', Icons.EMAIL),
      getServiceMenu(),
      withAccount && new MenuItemVO(ActionsTypes.APP_USER_ACCOUNT, 'Twoje konto', Icons.PERSON),
      Config.DEBUG &&
        (isZelvo || Config.isBrisko()) &&
        new MenuItemVO(ActionsTypes.APP_DOWNLOAD_DESKTOP, `Pobierz ${Config.APP_TITLE_DRIVE} Desktop`, Icons.DOWNLOAD),
      new MenuItemVO(ActionsTypes.APP_HELP_LICENCE, 'Warunki licencji', Icons.HELP_LICENCE),
    ]);
  }
}

function getServiceMenu(): MenuItemVO {
  const menu = submenu(ActionsTypes.APP_SERVICE, 'Serwis', Icons.SETTINGS, [
    new MenuItemVO(ActionsTypes.APP_SERVICE_SEND_DATA, 'Wyślij dane serwisowe'),
    new MenuItemVO(ActionsTypes.APP_SERVICE_SEND_LOGS, 'Wyślij logi'),
  ]);
  // Each child gets an action object of its own, made with a second argument of true, unlike the
  // suggestion entry's, which is made without arguments. This needs `submenu` to have filled
  // `children`.
  for (const child of menu.children!) child.action = new SendServiceDataActionVO('', true);
  menu.divider = true;
  return menu;
}
