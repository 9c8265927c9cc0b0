import { ActionsTypes } from '#actions/ActionsTypes';
import { Views } from '#settings/Views';

/** The views of the desktop program that menu actions lead to. */
const VIEWS: Record<string, string> = {
  [ActionsTypes.APP_KREATORY_JPK]: Views.JPKINFO,
  [ActionsTypes.APP_SPRAWOZDANIA_FINANSOWE]: Views.PRADMO_SF,
  [ActionsTypes.GENERATE_JPK]: Views.JPKINFO,
};

export class ViewsController {
  /** The view for an action, an empty text when the program just opens. */
  static getView(action: string): string {
    return VIEWS[action] ?? '';
  }
}
