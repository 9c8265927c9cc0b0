import { ActionsTypes } from '#actions/ActionsTypes';

/** The commands on documents that `documentActions` carries out: they are known before it is fetched. */
export const DOCUMENT_COMMANDS = [
  ActionsTypes.APP_EDITOR_CLOSE,
  ActionsTypes.DOCUMENT_DOWNLOAD,
  ActionsTypes.DOCUMENT_SHOW,
  ActionsTypes.EDEK_XML_DISK,
  ActionsTypes.FORM_COPY_CORRECT,
  ActionsTypes.FORM_EDEKL,
  ActionsTypes.FORM_EDEKL_REFRESH,
  ActionsTypes.FORM_EDEKL_STATUS,
  ActionsTypes.FORM_MODIFY,
  ActionsTypes.FORM_OPEN,
  ActionsTypes.FORM_OPEN_DESKTOP,
  ActionsTypes.FORM_PREVIEW,
  ActionsTypes.FORM_SAVE,
  ActionsTypes.FORM_SHOW_XML,
  ActionsTypes.ITEM_PANEL_FULL,
  ActionsTypes.ITEM_REMOVE,
  ActionsTypes.ITEM_REMOVE_FOREVER,
  ActionsTypes.ITEM_RENAME,
  ActionsTypes.ITEM_RESTORE,
  ActionsTypes.ITEM_SHARE,
  ActionsTypes.JSON_DISK,
  ActionsTypes.PAY_TAX_ONLINE,
  ActionsTypes.PAY_TAX_ONLINE_PELIDO,
  ActionsTypes.PDF_DISK,
  ActionsTypes.PDF_MAIL,
  ActionsTypes.PRINTER,
  ActionsTypes.TRANSFER_PREVIEW,
  ActionsTypes.XML_DISK,
  ActionsTypes.XML_MAIL,
] as const;

export type DocumentCommand = (typeof DOCUMENT_COMMANDS)[number];
