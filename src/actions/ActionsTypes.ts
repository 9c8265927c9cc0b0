/**
 * The names under which stores register handlers for commands that have no action class of their own: entries of the
 * application's, a document's and a profile's menu.
 */
export class ActionsTypes {
  /** A divider line in a list of menu actions. */
  static readonly SEPARATOR = 'separator';

  // Documents
  static readonly SAVE_AND_CLOSE_NEW_FORM = 'saveAndCloseNewForm';
  /**
   * `ActionCommands.downloadFile` builds a `DownloadFileActionVO` and does not name this constant.
   * The type of a command is its class name unless its constructor is given one, so a handler
   * registered as 'downloadFile' matches that command only if the class passes this text on.
   */
  static readonly DOWNLOAD_FILE = 'downloadFile';
  /**
   * One of the types that `ActionCommands.init` puts into `VALIDATED_ACTIONS`, so
   * `needsValidation('formEdekl')` is false before start-up has run and true afterwards. The
   * lookup compares entire strings: 'formEdeklTest' and 'formEdeklResend' begin with the same text
   * and still give false. A further variant that needs validation has to be named in `init`
   * itself.
   */
  static readonly FORM_EDEKL = 'formEdekl';
  static readonly FORM_EDEKL_TEST = 'formEdeklTest';
  static readonly FORM_EDEKL_RESEND = 'formEdeklResend';
  static readonly FORM_EDEKL_STATUS = 'formEdeklStatus';
  static readonly FORM_EDEKL_CLEAR = 'formEdeklClear';
  static readonly FORM_EDEKL_REFRESH = 'formEdeklRefresh';
  static readonly FORM_SHOW_XML = 'formShowXML';
  static readonly FORM_SEND_MAIL = 'formSendMail';
  static readonly FORM_DOWNLOAD = 'formDownload';
  /**
   * Validated on mobile devices only: `ActionCommands.init` spreads `[FORM_SAVE]` into the list
   * when `Config.isMobile()` is true and an empty array otherwise. The device is asked once per
   * call, so the list keeps its six or five entries until `init` runs again.
   */
  static readonly FORM_SAVE = 'formSave';
  /**
   * Read by the initializer of `LOTWEN_ALLOWED_ACTIONS_SAVED_FORMS` at the end of the class.
   * Static fields are set from top to bottom, so this one must stay above that list; below it, the
   * list would receive undefined in place of 'formPreview'.
   */
  static readonly FORM_PREVIEW = 'formPreview';
  static readonly TRANSFER_PREVIEW = 'transferPreview';
  static readonly GENERATE_ZUS_DRA = 'generateZusDra';
  static readonly FORM_MODIFY = 'formModify';
  static readonly FORM_OPEN = 'formOpen';
  static readonly FORM_OPEN_DESKTOP = 'formOpenDesktop';
  static readonly FORM_COPY_CORRECT = 'formCopyCorrect';
  static readonly PAY_TAX_ONLINE = 'payTaxOnline';
  static readonly PAY_TAX_ONLINE_PELIDO = 'payTaxOnlinePelido';
  static readonly FORM_ADD_ATTACHMENT = 'formAddAttachment';
  static readonly FORM_REMOVE_ATTACHMENT = 'formRemoveAttachment';
  static readonly FORM_SELECT_ATTACHMENT = 'formSelectAttachment';
  static readonly FORM_DEF_CREATE = 'formDefCreate';

  // Stored items and their attachments
  static readonly ITEM_REMOVE = 'itemRemove';
  static readonly ITEM_RESTORE = 'itemRestore';
  static readonly ITEM_REMOVE_FOREVER = 'itemRemoveForever';
  /**
   * Distinct from `FORM_RENAME`, whose text is 'formRename': handlers are kept by this text, so
   * one registered for either type does not run for the other.
   */
  static readonly ITEM_RENAME = 'itemRename';
  static readonly ITEM_SHARE = 'itemShare';
  static readonly ITEM_DUPLICATE = 'itemDuplicate';
  static readonly ITEM_MOVE = 'itemMove';
  static readonly ITEM_MODIFY = 'itemModify';
  static readonly ITEM_PANEL_FULL = 'itemPanelFull';
  static readonly ITEM_ATTACHMENT_ADD = 'itemAttachmentAdd';
  static readonly ITEM_ATTACHMENT_REMOVE = 'itemAttachmentRemove';
  static readonly ITEM_ATTACHMENT_UPDATE = 'itemAttachmentUpdate';
  static readonly ITEM_ATTACHMENT_DOWNLOAD = 'itemAttachmentDownload';
  static readonly ITEM_ATTACHMENT_PREVIEW = 'itemAttachmentPreview';
  static readonly DOCUMENT_DOWNLOAD = 'documentDownload';
  static readonly DOCUMENT_SHOW = 'documentShow';

  // Application menu and help
  static readonly APP_IMPORT = 'appImport';
  static readonly APP_EXPORT = 'appExport';
  static readonly APP_HELP = 'appHelp';
  static readonly APP_HELP_DOCS = 'appHelpDocs';
  static readonly APP_HELP_TERMS = 'appHelpTerms';
  static readonly APP_HELP_OPROGRAMIE = 'appHelpOprogramie';
  static readonly APP_SHOW_HELP_PAGE = 'appShowHelpPage';
  static readonly APP_BAZA_FORMULARZY = 'appBazaFormularzy';
  static readonly APP_EFAKTURY = 'appEfaktury';
  static readonly APP_WYPELNIJ_FORMULARZ = 'appWypelnijFormularz';
  static readonly APP_DANE_TYMCZASOWE = 'appDaneTymczasowe';
  static readonly APP_MOJE_DOKUMENTY = 'appMojeDokumenty';
  /**
   * The same text opens 'appMojDyskKosz' and 'appMojDyskZelvo', so a check by prefix would take
   * three types for one. Compare the entire string, as `needsValidation` does with `includes`.
   */
  static readonly APP_MOJ_DYSK = 'appMojDysk';
  static readonly APP_MOJ_DYSK_KOSZ = 'appMojDyskKosz';
  static readonly APP_USTAWIENIA = 'appUstawienia';
  static readonly APP_HELP_SERVICE = 'appHelpService';
  static readonly APP_HELP_LICENCE = 'appHelpLicence';
  static readonly APP_HELP_FAQ = 'appHelpFAQ';
  static readonly APP_BROSZURY = 'appBroszury';
  static readonly APP_ABC_PODATKI = 'appAbcPodatki';
  static readonly APP_HELP_PIT11 = 'appHelpPit11';
  static readonly APP_HELP_VIDEO = 'appHelpVideo';
  static readonly APP_UITEST = 'appUITest';
  static readonly APP_LOGS = 'appLogs';
  static readonly APP_KREATORY_JPK = 'appKreatoryJPK';
  static readonly APP_DOWNLOAD_DESKTOP = 'appDownloadDesktop';
  static readonly APP_SHOW_MENU = 'appShowMenu';
  static readonly APP_ADD_MENU = 'appAddMenu';
  static readonly APP_SPRAWOZDANIA_FINANSOWE = 'appSprawozdaniaFinansowe';
  /**
   * The text does not follow from the constant's name: it is 'appZelvoMobi', not 'appZelvo'.
   * Handlers and commands meet by the text, so a type put together from the name would miss them;
   * refer to the constant instead.
   */
  static readonly APP_ZELVO = 'appZelvoMobi';
  static readonly APP_NARZEDZIA = 'appNarzedzia';
  static readonly APP_SERVICE = 'appService';
  static readonly APP_SERVICE_SEND_DATA = 'appServiceSendData';
  static readonly APP_SERVICE_SEND_LOGS = 'appServiceSendLogs';
  static readonly APP_ZGLOS_SUGESTIE = 'appZglosSugestie';
  static readonly APP_CONTACT_US = 'appContactUs';
  static readonly APP_SHOW_HELP_IMAGE = 'appShowHelpImage';
  static readonly APP_SUGGEST_ADDRESS_CHANGE = 'appSuggestAddressChange';
  static readonly DRIVE_SHOW_MOVE_TO_DRIVE = 'driveShowMoveToDrive';
  static readonly APP_ROUTER_RESET_HASH = 'appRouterResetHash';
  static readonly APP_HANDLE_SERVICE_FAULT = 'appHandleServiceFault';
  static readonly APP_HANDLE_APP_ERROR = 'appHandleAppError';
  static readonly APP_SHOW_CONVERSION_DIALOG = 'appShowConversionDialog';
  /**
   * Ends in 'Action', unlike `GENERATE_ZUS_DRA` with 'generateZusDra'. Messages show the text and
   * not the constant: when nobody handles this type, the dispatcher refuses it with 'Invalid
   * action: generateJPKAction', which is what to search for here.
   */
  static readonly GENERATE_JPK = 'generateJPKAction';
  static readonly APP_ZELVO_START = 'appZelvoStart';
  static readonly APP_MOJ_DYSK_ZELVO = 'appMojDyskZelvo';
  static readonly START_KREATOR_PIT = 'startKreatorPit';
  static readonly APP_CLOUD_ZELVO = 'appCloudZelvo';

  // Forms editor
  static readonly APP_EDITOR_ZOOM_IN = 'appEditorZoomIn';
  static readonly APP_EDITOR_CLOSE = 'appEditorClose';
  static readonly APP_EDITOR_ZOOM_OUT = 'appEditorZoomOut';
  static readonly APP_EDITOR_VIEW_WIZARD = 'appEditorViewWizard';
  static readonly APP_EDITOR_VIEW_FORM = 'appEditorViewForm';
  static readonly APP_SHOW_FORM_INFO = 'appShowFormInfo';
  static readonly APP_EDITOR_DESIGN = 'appEditorDesign';
  static readonly APP_EDITOR_DESIGN_FIELD_FUNCTIONS = 'appEditorDesignFieldFunctions';
  static readonly APP_EDITOR_DESIGN_EDEKL_ON = 'appEditorDesignEdeklOn';

  // Reserved for editions with menus of their own
  static readonly FORM_EDEKL_UPO = 'formEdeklUPO';
  static readonly FORM_EDEKL_UPO_FULL = 'formEdeklUPOFull';
  static readonly FORM_USE = 'formUse';
  static readonly FORM_CORRECT = 'formCorrect';
  static readonly FORM_RENAME = 'formRename';
  static readonly FORM_REMOVE = 'formRemove';
  static readonly FORM_DUPLICATE = 'formDuplicate';
  static readonly APP_MOJE_FORMULARZE = 'appMojeFormularze';
  static readonly APP_BRISKO_ONLINE = 'appBriskoOnline';
  static readonly APP_ZELVO_KALKULATORY = 'appZelvoKalkulatory';
  static readonly APP_EDITOR_DESIGN_FREE = 'appEditorDesignFree';
  static readonly APP_AUTHORIZATION_FAILED = 'appAuthorizationFailed';

  // Business tools and calculators
  static readonly APP_SPRAWDZ_W_BAZIE_GUS = 'appSprawdzWbazieGUS';
  static readonly APP_WERYFIKATOR_STATUSU_VAT = 'appWeryfikatorStatusuVAT';
  static readonly APP_WERYFIKATOR_VIES = 'appWeryfikatorVIES';
  static readonly APP_WERYFIKATOR_KONTA_BANKOWEGO = 'appWeryfikatorKontaBankowego';
  static readonly APP_KALKULATOR_WALUTOWY = 'appKalkulatorWalutowy';
  static readonly APP_KURSY_WALUT = 'appKursyWalut';
  static readonly APP_KALKULATOR_ODSETEK_CYWILNOPRAWNYCH = 'appKalkulatorOdsetekCywilnoprawnych';
  static readonly APP_KALKULATOR_ODSETEK_PODATKOWYCH = 'appKalkulatorOdsetekPodatkowych';
  static readonly APP_KALKULATOR_ODSETEK_ZUS = 'appKalkulatorOdsetekZus';
  static readonly APP_KALKULATOR_WYNAGRODZEN = 'appKalkulatorWynagrodzen';
  static readonly APP_KALKULATOR_SAMOZATRUDNIENIE = 'appKalkulatorSamozatrudnienie';
  static readonly APP_KALKULATOR_KWOTA_WOLNA = 'appKalkulatorKwotaWolna';
  static readonly APP_KALKULATOR_ROZL_PIT_Z_MALZ = 'appKalkulatorRozlPITzMalz';
  static readonly APP_KALKULATOR_ODL_PIT_ZUS = 'appKalkulatorOdlPitZus';
  static readonly APP_KALKULATOR_NOWY_LAD_SKL_ZDR = 'appKalkulatorNowyLadSklZdr';
  /**
   * The text contains 'NowyLad' where the name has only NOWY, so a search for one spelling does
   * not find the other.
   */
  static readonly APP_KALKULATOR_NOWY_OPTYM_FIRMA = 'appKalkulatorNowyLadOptymFirma';
  static readonly APP_KALKULATOR_BRUTTO_NETTO_VAT = 'appKalkulatorBruttoNettoVAT';
  static readonly APP_KALKULATOR_KILOMETROWKA = 'appKalkulatorKilometrowka';

  // Taxpayer profiles
  static readonly PROFILE_ADD = 'profileAdd';
  /**
   * Stands in two lists that are filled at different times. `PROFILE_ADD_ACTIONS` takes it while
   * the class is being set up, so it must be declared above that list. `DEFAULT_PROFILE_ACTIONS`
   * is empty until `ActionCommands.init` splices it in; the splice replaces the contents but keeps
   * the array, so whoever already holds the list sees the entry, and a second call does not double
   * it.
   */
  static readonly PROFILE_ADD_FORM = 'profileAddForm';
  static readonly PROFILE_START_KREATOR = 'profileStartKreator';
  static readonly PROFILE_ADD_ITEM = 'profileAddItem';
  static readonly PROFILE_SHARE = 'profileShare';
  static readonly PROFILE_SELECT = 'profileSelect';
  static readonly PROFILE_MODIFY = 'profileModify';
  static readonly PROFILE_REMOVE = 'profileRemove';
  static readonly PROFILE_LOAD = 'profileLoad';
  static readonly PROFILES_MANAGE = 'profilesManage';
  static readonly PROFILES_REFRESH = 'profilesRefresh';
  static readonly REFRESH_CURRENT_PROFILE = 'refreshCurrentProfile';

  // User account
  static readonly APP_USER_LOGIN = 'appUserLogin';
  static readonly APP_USER_LOGOUT = 'appUserLogout';
  static readonly APP_USER_RELOGIN = 'appUserRelogin';
  static readonly APP_USER_ACCOUNT = 'appUserAccount';
  static readonly APP_USER_REGISTER = 'appUserRegister';
  static readonly APP_USER_OLVAR_CONNECT = 'appUserOlvarConnect';

  // Targets of a download, a print or a mail
  static readonly PRINTER = 'printer';
  /**
   * The targets are written with underscores, unlike the camel-case types above. A wrong spelling
   * such as 'pdfDisk' still compiles, because `needsValidation` accepts any string, and simply
   * gives false.
   */
  static readonly PDF_DISK = 'pdf_disk';
  static readonly XML_DISK = 'xml_disk';
  /**
   * Of the mail targets in this group, the only one that `init` marks for validation; 'xml_mail',
   * 'edekxml_mail' and 'xml_mail_service' give false in `needsValidation`.
   */
  static readonly PDF_MAIL = 'pdf_mail';
  static readonly XML_MAIL = 'xml_mail';
  static readonly EDEK_XML_MAIL = 'edekxml_mail';
  static readonly XML_MAIL_SERVICE = 'xml_mail_service';
  /**
   * Validated before it runs, while 'xml_disk' and 'json_disk' are not in the list that `init`
   * fills. The text has a single underscore, after 'edekxml', although the name has two.
   */
  static readonly EDEK_XML_DISK = 'edekxml_disk';
  static readonly JSON_DISK = 'json_disk';

  /** Before one of these runs, the document is validated. Filled at start-up. */
  static readonly VALIDATED_ACTIONS: string[] = [];
  /** The head of every profile's action menu. Filled at start-up. */
  static readonly DEFAULT_PROFILE_ACTIONS: string[] = [];
  /** The menu that adds to a profile. */
  static readonly PROFILE_ADD_ACTIONS: string[] = [ActionsTypes.PROFILE_ADD_FORM];
  /** What no menu offers in this edition. */
  static readonly NOT_ALLOWED_ACTIONS: string[] = [];
  /** All that is offered on a saved form outside the company edition's own category. */
  static readonly LOTWEN_ALLOWED_ACTIONS_SAVED_FORMS: string[] = [ActionsTypes.FORM_PREVIEW];
}
