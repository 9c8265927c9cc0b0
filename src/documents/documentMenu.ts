import { ActionsTypes } from '#actions/ActionsTypes';
import { Actions } from '#core/Actions';
import { DataService } from '#data/DataService';
import type { DBForm } from '#model/DBForm';
import { Config } from '#settings/Config';
import type { MenuItemVO } from '#ui/MenuItemVO';
import { DocumentSelection } from './DocumentSelection';
import { documentActions } from './documentActions';

/** The entries of the given actions on the selected documents; each acts on the first of them. */
export function getDBFormActions(
  forms: DBForm[],
  actionIds: string[],
  { restoreWithoutRight = false, whiteSendIcon = false } = {},
): MenuItemVO[] {
  const allowed = Actions.getAllowedItemActions(actionIds, forms, DataService.getCurrentProfile(), restoreWithoutRight);
  if (!allowed.length) return [];
  if (!forms[0]) {
    console.warn('Actions.getDBFormActions', 'Invalid forms list!');
    return [];
  }
  const selection = new DocumentSelection(forms, whiteSendIcon);
  const entries: MenuItemVO[] = [];
  for (const id of allowed) {
    if (id === ActionsTypes.SEPARATOR) {
      if (entries.length) entries.at(-1)!.divider = true;
    } else if (id in documentActions) {
      const entry = documentActions[id].entry?.(selection, id);
      if (entry) entries.push(entry);
    } else {
      console.warn('BriskoActions.getDBFormActions, invalid action type:', id);
    }
  }
  return entries;
}

/** The menu of one document. */
export function getDefaultDBFormActions(form: DBForm): MenuItemVO[] {
  return getDBFormActions([form], getDefaultActionIds(form));
}

/** The actions on one document, by its state. */
function getDefaultActionIds(form: DBForm): string[] {
  const {
    FORM_COPY_CORRECT,
    FORM_DOWNLOAD,
    FORM_EDEKL,
    FORM_EDEKL_REFRESH,
    FORM_EDEKL_STATUS,
    FORM_MODIFY,
    FORM_OPEN,
    FORM_OPEN_DESKTOP,
    FORM_PREVIEW,
    FORM_SEND_MAIL,
    FORM_SHOW_XML,
    GENERATE_ZUS_DRA,
    ITEM_DUPLICATE,
    ITEM_MOVE,
    ITEM_REMOVE,
    ITEM_REMOVE_FOREVER,
    ITEM_RENAME,
    ITEM_RESTORE,
    PAY_TAX_ONLINE,
    PRINTER,
    SEPARATOR,
    TRANSFER_PREVIEW,
    XML_MAIL,
    XML_MAIL_SERVICE,
  } = ActionsTypes;
  const output = [PRINTER, FORM_DOWNLOAD, FORM_SEND_MAIL];
  const own = !form.isFilled()
    ? [FORM_MODIFY, FORM_PREVIEW, FORM_DOWNLOAD, FORM_SHOW_XML, XML_MAIL, XML_MAIL_SERVICE]
    : form.temp_isZelvoWizard
      ? [
          ...[FORM_EDEKL_STATUS, FORM_EDEKL, FORM_MODIFY, FORM_EDEKL_REFRESH, SEPARATOR],
          ...[GENERATE_ZUS_DRA, TRANSFER_PREVIEW, PAY_TAX_ONLINE, FORM_PREVIEW, ...output],
        ]
      : [
          ...[FORM_EDEKL_STATUS, FORM_EDEKL, FORM_MODIFY, FORM_OPEN, FORM_EDEKL_REFRESH, SEPARATOR],
          ...[FORM_PREVIEW, TRANSFER_PREVIEW, ...output],
        ];
  const onDesktop = Config.isZelvo() || Config.isLotwen() ? [] : [FORM_OPEN_DESKTOP];
  const common = [FORM_COPY_CORRECT, ITEM_DUPLICATE, ITEM_MOVE, ITEM_RENAME, ...onDesktop];
  return [...own, SEPARATOR, ...common, ITEM_REMOVE, ITEM_RESTORE, ITEM_REMOVE_FOREVER];
}
