import { FluxStore } from '#actions/FluxStore';
import { type HandlerRows, handledBy, lateHandler } from '#actions/lateHandler';
import { FormCreateActionVO } from '#actions/vo/FormCreateActionVO';
import { FormDownloadEdekXMLActionVO } from '#actions/vo/FormDownloadEdekXMLActionVO';
import { FormDownloadJSONActionVO } from '#actions/vo/FormDownloadJSONActionVO';
import { FormDownloadPDFActionVO } from '#actions/vo/FormDownloadPDFActionVO';
import { FormDownloadPDFEdekXMLActionVO } from '#actions/vo/FormDownloadPDFEdekXMLActionVO';
import { FormDownloadXMLActionVO } from '#actions/vo/FormDownloadXMLActionVO';
import { FormDuplicateActionVO } from '#actions/vo/FormDuplicateActionVO';
import { FormEditActionVO } from '#actions/vo/FormEditActionVO';
import { FormGetXMLActionVO } from '#actions/vo/FormGetXMLActionVO';
import { FormPreviewActionVO } from '#actions/vo/FormPreviewActionVO';
import { FormPrintPDFActionVO } from '#actions/vo/FormPrintPDFActionVO';
import { FormRemoveActionVO } from '#actions/vo/FormRemoveActionVO';
import { FormRestoreActionVO } from '#actions/vo/FormRestoreActionVO';
import { FormReturnToListActionVO } from '#actions/vo/FormReturnToListActionVO';
import { FormSendMailActionVO } from '#actions/vo/FormSendMailActionVO';
import { FormReturnToListAction } from './FormReturnToListAction';
import { fetchOperations, type Operations } from './fetchOperations';

/** The handlers by what they carry out. */
const HANDLERS: HandlerRows<Operations> = [
  [FormCreateActionVO, 'FormCreateAction'],
  [FormDownloadEdekXMLActionVO, 'FormDownloadEdekXMLAction'],
  [FormDownloadJSONActionVO, 'FormDownloadJSONAction'],
  [FormDownloadPDFActionVO, 'FormDownloadPDFAction'],
  [FormDownloadPDFEdekXMLActionVO, 'FormDownloadPDFEdekXMLAction'],
  [FormDownloadXMLActionVO, 'FormDownloadXMLAction'],
  [FormDuplicateActionVO, 'FormDuplicateAction'],
  [FormEditActionVO, 'FormEditAction'],
  [FormGetXMLActionVO, 'FormGetXMLAction'],
  [FormPrintPDFActionVO, 'FormPrintPDFAction'],
  [FormRemoveActionVO, 'FormRemoveAction'],
  [FormRestoreActionVO, 'FormRestoreAction'],
];

/** Carries out the commands that concern one stored form. */
export class FormStore extends FluxStore {
  constructor() {
    super();
    for (const [type, name] of HANDLERS) {
      this.registerCallback(
        type,
        handledBy<any>(async () => (await fetchOperations())[name]),
      );
    }
    // Whoever closes something gets away from its page, whatever has been fetched.
    this.register(FormReturnToListActionVO, FormReturnToListAction);
    // Those that come with pages
    this.registerCallback(
      FormPreviewActionVO,
      lateHandler(async () => (await import('./FormPreviewAction')).FormPreviewAction),
    );
    this.registerCallback(
      FormSendMailActionVO,
      lateHandler(async () => (await import('./FormSendMailAction')).FormSendMailAction),
    );
  }
}
