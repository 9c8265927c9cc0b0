/*
 * Turns calls about forms into command objects and hands them to AppController, so that screens
 * need to know neither the command classes nor their handlers. Most methods return nothing: a
 * caller that wants to hear of the outcome passes a function, which travels inside the command.
 * Opening for editing and getting the XML go through handleAsyncAction instead and return its
 * promise. Arguments are packed with shorthand properties, so renaming a parameter also renames
 * the key that assign receives.
 */
import type { ResultFunction } from '#lib/Operation';
import { AppController } from './AppController';
import type { DBForm, DBFormDef } from './vo/documents';
import { FormCreateActionVO } from './vo/FormCreateActionVO';
import { FormDownloadEdekXMLActionVO } from './vo/FormDownloadEdekXMLActionVO';
import { FormDownloadJSONActionVO } from './vo/FormDownloadJSONActionVO';
import { FormDownloadPDFActionVO } from './vo/FormDownloadPDFActionVO';
import { FormDownloadPDFEdekXMLActionVO } from './vo/FormDownloadPDFEdekXMLActionVO';
import { FormDownloadXMLActionVO } from './vo/FormDownloadXMLActionVO';
import { FormDuplicateActionVO } from './vo/FormDuplicateActionVO';
import { FormEdeklRefreshStatusActionVO } from './vo/FormEdeklRefreshStatusActionVO';
import { FormEdeklSendActionVO } from './vo/FormEdeklSendActionVO';
import { FormEdeklShowSendUPOActionVO } from './vo/FormEdeklShowSendUPOActionVO';
import { FormEdeklShowWaitMailDialogActionVO } from './vo/FormEdeklShowWaitMailDialogActionVO';
import { FormEdeklUpdateUPOActionVO } from './vo/FormEdeklUpdateUPOActionVO';
import { FormEditActionVO } from './vo/FormEditActionVO';
import { FormGetXMLActionVO } from './vo/FormGetXMLActionVO';
import { FormPreviewActionVO } from './vo/FormPreviewActionVO';
import { FormPrintPDFActionVO } from './vo/FormPrintPDFActionVO';
import { FormRemoveActionVO } from './vo/FormRemoveActionVO';
import { FormRestoreActionVO } from './vo/FormRestoreActionVO';
import { FormReturnToListActionVO } from './vo/FormReturnToListActionVO';
import { FormSendMailActionVO } from './vo/FormSendMailActionVO';
import { FormShowXMLActionVO } from './vo/FormShowXMLActionVO';

/** Sends the commands that concern one stored form. */
export class FormActions {
  /** Fills in a new form of the given definition. */
  static create(formDef: DBFormDef, newWindow = false, searchText = ''): void {
    AppController.handleAction(new FormCreateActionVO().assign({ formDef, newWindow, searchText }));
  }

  /** Opens a form for editing, a return also as a correction; ends when it is open. */
  static edit(form: DBForm, correct = false): Promise<void> {
    // Returning the promise lets the caller wait and catch a failure; without the return both
    // would be lost.
    return AppController.handleAsyncAction(new FormEditActionVO().assign({ form, correct }));
  }

  /**
   * The form is required even when edekXML is given. Omitted values are sent as null, so the
   * command gets explicit nulls rather than undefined.
   */
  static preview(
    form: DBForm,
    edekXML: string | null = null,
    title: string | null = null,
    onClose: (() => void) | null = null,
  ): void {
    AppController.handleAction(new FormPreviewActionVO().assign({ form, edekXML, title, onClose }));
  }

  /**
   * Nothing here calls afterPrint; it is handed over with the command, and this method returns no
   * sign that printing has ended.
   */
  static printPDF(form: DBForm, afterPrint: (() => void) | null = null): void {
    AppController.handleAction(new FormPrintPDFActionVO().assign({ form, afterPrint }));
  }

  static showXML(form: DBForm, hideOperationButtons = false): void {
    AppController.handleAction(new FormShowXMLActionVO().assign({ form, hideOperationButtons }));
  }

  /** Saves an e-declaration, given as XML, as a PDF file. */
  static downloadPDFEdekXML(edekXML: string, title = 'deklaracja', resultFunction: ResultFunction | null = null): void {
    // The one download here that takes no form: the XML text is the source, and the title is
    // 'deklaracja' when none is given.
    AppController.handleAction(new FormDownloadPDFEdekXMLActionVO().assign({ edekXML, title, resultFunction }));
  }

  /**
   * Takes the same arguments as downloadXML and downloadJSON; the command class alone decides
   * which of the three is carried out, so the classes must not be swapped.
   */
  static downloadEdekXML(form: DBForm, resultFunction: ResultFunction | null = null): void {
    AppController.handleAction(new FormDownloadEdekXMLActionVO().assign({ form, resultFunction }));
  }

  static downloadXML(form: DBForm, resultFunction: ResultFunction | null = null): void {
    AppController.handleAction(new FormDownloadXMLActionVO().assign({ form, resultFunction }));
  }

  static downloadJSON(form: DBForm, resultFunction: ResultFunction | null = null): void {
    AppController.handleAction(new FormDownloadJSONActionVO().assign({ form, resultFunction }));
  }

  /** Starts a correction of a return. */
  static duplicate(form: DBForm): void {
    // The command carries just the form and no callback, so the caller is not handed the
    // correction.
    AppController.handleAction(new FormDuplicateActionVO().assign({ form }));
  }

  /**
   * The options are positional: to set printOnly, the two before it must be written out, as in
   * downloadPDF(form, null, true, true). With the form alone, standalone is true and printOnly
   * false.
   */
  static downloadPDF(form: DBForm, resultFunction: ResultFunction | null = null, standalone = true, printOnly = false): void {
    AppController.handleAction(new FormDownloadPDFActionVO().assign({ form, resultFunction, standalone, printOnly }));
  }

  /** Moves a form to the bin, or removes it for good. */
  static remove(form: DBForm, permament = false): void {
    // The flag is false unless given, so remove(form) asks for the bin and only remove(form, true)
    // for removal for good.
    AppController.handleAction(new FormRemoveActionVO().assign({ form, permament }));
  }

  static restore(form: DBForm): void {
    AppController.handleAction(new FormRestoreActionVO().assign({ form }));
  }

  /** Gives the XML of a form. */
  static getXML(
    form: DBForm,
    resultFunction: ResultFunction | null = null,
    ignoreDates = false,
    loadFileAttachments = false,
  ): Promise<string> {
    // The result has two ways out: the returned promise and resultFunction, which goes along in
    // the command and may be null. Both flags are off unless the caller sets them.
    return AppController.handleAsyncAction(
      new FormGetXMLActionVO().assign({ form, resultFunction, ignoreDates, loadFileAttachments }),
    );
  }

  /**
   * The format is a plain string that is passed on without a check; 'pdf' is sent when none is
   * given.
   */
  static sendMail(form: DBForm, format = 'pdf'): void {
    AppController.handleAction(new FormSendMailActionVO().assign({ form, format }));
  }

  /**
   * The flag is a negative one: false, the default, does not ask for the button to be hidden.
   */
  static edeklSend(form: DBForm, dontShowXmlButton = false): void {
    AppController.handleAction(new FormEdeklSendActionVO().assign({ form, dontShowXmlButton }));
  }

  static edeklShowSendUPO(form: DBForm, onClose: (() => void) | null = null): void {
    AppController.handleAction(new FormEdeklShowSendUPOActionVO().assign({ form, onClose }));
  }

  /**
   * Concerns the one form given, whereas edeklUpdateUPO sends a command without any data.
   */
  static edeklRefreshStatus(form: DBForm): void {
    AppController.handleAction(new FormEdeklRefreshStatusActionVO().assign({ form }));
  }

  /** Fetches the receipts of all sent e-declarations. */
  static edeklUpdateUPO(): void {
    AppController.handleAction(new FormEdeklUpdateUPOActionVO());
  }

  /** Tells of the forms that still wait for their mail. */
  static edeklShowWaitMailDialog(notReadyForms: DBForm[] = []): void {
    // Without an argument the command gets an empty list, not undefined.
    AppController.handleAction(new FormEdeklShowWaitMailDialogActionVO().assign({ notReadyForms }));
  }

  /**
   * null is allowed but has no default, so a caller without a form must say so with
   * returnToList(null).
   */
  static returnToList(form: DBForm | null): void {
    AppController.handleAction(new FormReturnToListActionVO().assign({ form }));
  }
}
