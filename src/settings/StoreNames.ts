/** The names under which stores are registered in the root store. */
export class StoreNames {
  static readonly APP_STORE = 'core/app';
  static readonly UI_STORE = 'core/ui';
  static readonly USER_STORE = 'core/user';
  static readonly DEBUG_STORE = 'core/debug';
  static readonly SETTINGS = 'core/settings';
  static readonly DICTIONARY = 'dictionary';
  static readonly BASE_APP_STORE = 'BaseAppStore';
  static readonly TOOLS_APP_STORE = 'ToolsAppStore';
  static readonly BRISKO_CONTROLLER = 'BriskoController';
  static readonly INVOICE_MODULE_STORE = 'InvoiceModuleStore';
  static readonly LOTWEN_APP_STORE = 'LotwenAppStore';
  static readonly INVOICE_APP_STORE = 'InvoiceAppStore';
  static readonly INVOICE_WEBVIEW_STORE = 'InvoiceWebviewStore';
  static readonly PROFILE_STORE = 'ProfileStore';
  static readonly FORM_STORE = 'FormStore';
  static readonly EDEKLARACJE_STORE = 'EdeklaracjeStore';
  static readonly ZELVO_STORE = 'ZelvoStore';
  static readonly ZELVO_WIZARD_STORE = 'ZelvoWizardStore';
  static readonly BRISKO_EDITOR_STORE = 'BriskoEditorStore';
  static readonly MESSAGES_THREADS_LIST = 'messages/threadsList';
  static readonly MESSAGES_MESSAGES_LIST = 'messages/messagesList';
  static readonly MESSAGES_THREADS_COUNTER = 'messages/threadsCounter';
}
