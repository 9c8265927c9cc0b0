import type { FaultVO } from '#lib/FaultVO';
import { Config } from '#settings/Config';
import { ActionsTypes } from './ActionsTypes';
import { AppController } from './AppController';
import { UIActions } from './UIActions';
import { DownloadFileActionVO } from './vo/DownloadFileActionVO';
import { HandleAppErrorActionVO } from './vo/HandleAppErrorActionVO';
import { HandleServiceFaultActionVO } from './vo/HandleServiceFaultActionVO';
import { SaveAndCloseNewFormActionVO } from './vo/SaveAndCloseNewFormActionVO';
import { ShowHelpPageActionVO } from './vo/ShowHelpPageActionVO';

/** The part of `Actions` that only sends commands, for everybody below the screens; the menus build on it. */
export class ActionCommands {
  /** Fills the lists of actions that depend on the device. Called once, at start-up. */
  static init(): void {
    const { PDF_DISK, EDEK_XML_DISK, PRINTER, PDF_MAIL, FORM_EDEKL, FORM_SAVE, PROFILE_ADD_FORM } = ActionsTypes;
    const validated = [PDF_DISK, EDEK_XML_DISK, PRINTER, PDF_MAIL, FORM_EDEKL, ...(Config.isMobile() ? [FORM_SAVE] : [])];
    ActionsTypes.VALIDATED_ACTIONS.splice(0, Infinity, ...validated);
    ActionsTypes.DEFAULT_PROFILE_ACTIONS.splice(0, Infinity, PROFILE_ADD_FORM);
  }

  /** Whether a form is validated before this action runs on it. */
  static needsValidation(actionType: string): boolean {
    return ActionsTypes.VALIDATED_ACTIONS.includes(actionType);
  }

  static showHelpPage(
    title: string,
    content: string | null = null,
    fileName: string | null = null,
    url: string | null = null,
  ): void {
    AppController.handleAction(new ShowHelpPageActionVO(title, content, fileName, url));
  }

  /** Settles a new, unsaved form first and then opens `view`; rejects with a cancelled fault when the user stays. */
  static async saveAndCloseNewForm(
    view = '',
    force = true,
    toLowerCase = false,
    afterPush: (() => void) | null = null,
    routerPush = true,
  ): Promise<void> {
    await AppController.handleAsyncAction(new SaveAndCloseNewFormActionVO(view, force, toLowerCase, afterPush, routerPush));
  }

  /** Saves a file; one that is only to be printed is returned instead. */
  static downloadFile(binary: any, fileName: string, mimeType = 'application/pdf', printOnly = false): Promise<any> {
    return AppController.handleAsyncAction(new DownloadFileActionVO(binary, fileName, mimeType, printOnly));
  }

  static menuShow(): void {
    UIActions.menuShow();
  }

  static menuHide(): void {
    UIActions.menuHide();
  }

  /** Shows the user why a request failed. */
  static handleServiceFault(fault: FaultVO, showDialog = true, debugMessage = true): void {
    AppController.handleAction(new HandleServiceFaultActionVO(fault, showDialog, debugMessage));
  }

  /** Shows the user an error of the program; a fatal one may be reported to the service. */
  static handleAppError(description: string, fatal = false): void {
    AppController.handleAction(new HandleAppErrorActionVO(description, fatal));
  }
}
