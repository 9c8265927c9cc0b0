/** The names under which stores are registered in the root store. */
export class StoreNames {
  static readonly UI_STORE = 'core/ui';
  static readonly BASE_APP_STORE = 'BaseAppStore';
  static readonly TOOLS_APP_STORE = 'ToolsAppStore';
  static readonly BRISKO_CONTROLLER = 'BriskoController';
  static readonly PROFILE_STORE = 'ProfileStore';
  static readonly FORM_STORE = 'FormStore';
  static readonly EDEKLARACJE_STORE = 'EdeklaracjeStore';
  static readonly ZELVO_STORE = 'ZelvoStore';
  static readonly BRISKO_EDITOR_STORE = 'BriskoEditorStore';
}
