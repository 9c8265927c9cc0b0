import { ActionsTypes } from '#actions/ActionsTypes';
import type { Edition } from '#core/edition';
import { pageEntry, routeEntry } from '#core/menuEntries';
import { DataService } from '#data/DataService';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { Views } from '#settings/Views';
import { T } from '#texts/T';
import { MenuItemVO } from '#ui/MenuItemVO';

const { APP_ADD_MENU, APP_BAZA_FORMULARZY, APP_DANE_TYMCZASOWE, APP_KREATORY_JPK, APP_MOJ_DYSK } = ActionsTypes;
const { APP_MOJ_DYSK_KOSZ, APP_SPRAWOZDANIA_FINANSOWE, START_KREATOR_PIT } = ActionsTypes;

/** The main menu of the forms edition. What is kept on this device has its own entry, as long as there is any. */
export const briskoMenu: Pick<Edition, 'getMenuActions' | 'menuEntries'> = {
  getMenuActions() {
    const hasDrive = DataService.currentServiceType === DataService.DB_DRIVE;
    const hasDocuments = hasDrive && DataService.getCurrentProfile();
    return [
      ...(hasDrive ? [APP_ADD_MENU] : []),
      ...(hasDocuments ? [APP_MOJ_DYSK] : []),
      APP_BAZA_FORMULARZY,
      ...(DataService.areLocalData() ? [APP_DANE_TYMCZASOWE] : []),
      ...(hasDocuments ? [APP_MOJ_DYSK_KOSZ] : []),
      ...(Config.PARTNER_CONFIG?.pelido ? [] : [APP_KREATORY_JPK]),
      APP_SPRAWOZDANIA_FINANSOWE,
      START_KREATOR_PIT,
    ];
  },
  menuEntries: {
    [APP_MOJ_DYSK]: () => routeEntry(APP_MOJ_DYSK, T.myForms, Icons.FORM, Views.MOJE_FORMULARZE),
    [APP_DANE_TYMCZASOWE]: () => {
      const entry = pageEntry(APP_DANE_TYMCZASOWE, 'Dane tymczasowe', Icons.DANE_TYMCZASOWE, Views.DANE_TYMCZASOWE);
      return Object.assign(entry, { wrapMenuTitle: true });
    },
    [APP_MOJ_DYSK_KOSZ]: () => {
      const entry = pageEntry(APP_MOJ_DYSK_KOSZ, T.trash, Icons.TRASH, Views.MOJ_DYSK_KOSZ);
      return Object.assign(entry, { divider: true });
    },
    [APP_KREATORY_JPK]: () => new MenuItemVO(APP_KREATORY_JPK, 'Pradmo', Icons.JPK),
    [APP_SPRAWOZDANIA_FINANSOWE]: () => {
      const entry = new MenuItemVO(APP_SPRAWOZDANIA_FINANSOWE, 'e-Sprawozdania Finansowe', Icons.ESF);
      return Object.assign(entry, { wrapMenuTitle: true });
    },
    [START_KREATOR_PIT]: () => routeEntry(START_KREATOR_PIT, 'zelvo', Icons.ZELVO_PURPLE, Views.KREATOR),
  },
};
