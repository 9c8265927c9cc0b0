import { SimpleEvent } from './SimpleEvent';

/** An event of the application-wide bus, with the names of all its events. */
export class AppEvent extends SimpleEvent {
  static readonly APP_PAGE_CHANGE = 'appPageChange';
  static readonly APP_PAGE_TITLE_CHANGE = 'appPageTitleChange';
  static readonly APP_ROUTE_CHANGE = 'appRouteChange';
  static readonly APP_FULL_ROUTE_CHANGE = 'appFullRouteChange';
  static readonly APP_SCROLL = 'appScroll';
  static readonly APP_PRINT = 'appPrint';
  static readonly APP_RESIZE = 'appResize';
  static readonly APP_RESIZE_W = 'appResizeW';
  static readonly APP_RESIZE_H = 'appResizeH';
  static readonly APP_MENU_SHOW = 'appMenuShow';
  static readonly APP_MENU_HIDE = 'appMenuHide';
  static readonly APP_MENU_CHANGE = 'appMenuChange';
  static readonly APP_NAVIGATOR_READY = 'appNavigatorReady';
  static readonly APP_DIALOG_CLOSE = 'appCloseDialog';
  static readonly POPUP_REMOVED = 'popupRemoved';
  static readonly VIRTUAL_LIST_RENDERED = 'virtualListRendered';
  static readonly ADVERT_RELOADED = 'advertReloaded';

  static readonly APP_INITIALIZED = 'appInitialized';
  static readonly APP_SHOW = 'appShow';
  static readonly APP_SHOWN = 'appShown';
  static readonly APP_ERROR = 'appError';
  static readonly APP_PROMISE_ERROR = 'appPromiseError';
  static readonly APP_LICENSE_ACCEPTED = 'appLicenseAccepted';
  static readonly JPK_APP_CHANGED = 'jpkAppChanged';

  static readonly APP_USER_LOGGED = 'appUserLogged';
  static readonly APP_USER_GET = 'appUserGet';
  static readonly APP_USER_UNLOGGED = 'appUserUnlogged';
  static readonly APP_OAUTH_TOKEN_CHANGED = 'appOAuthTokenChanged';
  static readonly APP_ENCRYPTED = 'appEncrypted';
  /** The user says whether the signing assistant is installed. */
  static readonly KAVELID_INSTALLED = 'kavelIDInstalled';
  static readonly APP_PROFILE_SAVED = 'appProfileSaved';
  static readonly APP_PROFILE_CHANGED = 'appProfileChanged';
  static readonly DRIVE_API_FAULT = 'driveApiFault';

  static readonly DB_PROFILE_LOADED = 'dbProfileLoaded';
  static readonly DB_INITIALIZED = 'dbInitialized';
  static readonly DB_SERVICE_CHANGED = 'dbServiceChanged';
  static readonly DB_CLEARED = 'dbCleared';
  static readonly DB_ITEM_UPDATED = 'dbItemUpdated';
  static readonly DB_ITEM_REMOVED = 'dbItemRemoved';
  static readonly DB_ITEM_RESTORED = 'dbItemRestored';
  static readonly DB_ITEM_UPDATING = 'dbItemUpdating';
  static readonly DB_ITEM_SAVED = 'dbItemSaved';
  static readonly DB_COLLECTION_LOADED = 'dbCollectionLoaded';
  static readonly COLLECTION_LOADED = 'collectionLoaded';
  static readonly STORAGE_CHANGED = 'storageChanged';

  static readonly APP_FORM_CHANGE = 'appFormChange';
  static readonly APP_FORM_SAVE = 'appFormSave';
  static readonly APP_FORM_ZOOM_IN = 'appFormZoomIn';
  static readonly APP_FORM_ZOOM_OUT = 'appFormZoomOut';
  static readonly APP_FORM_INFO = 'appFormInfo';
  static readonly FORM_FIELD_SELECT = 'formFieldSelect';
  static readonly FORM_EDITOR_CONTENT_STARTED = 'formEditorContentStarted';
  static readonly FORM_EDITOR_STARTED = 'formEditorStarted';
  static readonly FORM_FIELD_COMPLEX_INIT = 'formFieldComplexInit';
  static readonly FORM_FIELD_SEARCH_COMPLETE = 'formFieldSearchComplete';
  static readonly FORM_ATTACHMENT_ADDED = 'formAttachmentAdded';
  static readonly FORM_ATTACHMENT_REMOVED = 'formAttachmentRemoved';
  static readonly FORM_BUTTON_ACTION = 'formButtonAction';

  static readonly APP_SHOW_HIPOTETYCZNY = 'appShowHipotetyczny';
  static readonly KREATOR_UNFINISHED_WARNING = 'kreatorUnfinishedWarning';
  static readonly KREATOR_GENERATE = 'kreatorGenerate';
  static readonly EDEKL_UPO_200 = 'EDEKL_UPO_200';
}
