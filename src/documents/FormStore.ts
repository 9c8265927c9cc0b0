import { FluxStore } from '#actions/FluxStore';
import { lateHandler } from '#actions/lateHandler';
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
import { FormCreateAction } from './FormCreateAction';
import { FormDownloadEdekXMLAction } from './FormDownloadEdekXMLAction';
import { FormDownloadJSONAction } from './FormDownloadJSONAction';
import { FormDownloadPDFAction } from './FormDownloadPDFAction';
import { FormDownloadPDFEdekXMLAction } from './FormDownloadPDFEdekXMLAction';
import { FormDownloadXMLAction } from './FormDownloadXMLAction';
import { FormDuplicateAction } from './FormDuplicateAction';
import { FormEditAction } from './FormEditAction';
import { FormGetXMLAction } from './FormGetXMLAction';
import { FormPrintPDFAction } from './FormPrintPDFAction';
import { FormRemoveAction } from './FormRemoveAction';
import { FormRestoreAction } from './FormRestoreAction';
import { FormReturnToListAction } from './FormReturnToListAction';

/** Carries out the commands that concern one stored form. */
export class FormStore extends FluxStore {
  constructor() {
    super();
    this.register(FormCreateActionVO, FormCreateAction);
    this.register(FormDownloadEdekXMLActionVO, FormDownloadEdekXMLAction);
    this.register(FormDownloadJSONActionVO, FormDownloadJSONAction);
    this.register(FormDownloadPDFActionVO, FormDownloadPDFAction);
    this.register(FormDownloadPDFEdekXMLActionVO, FormDownloadPDFEdekXMLAction);
    this.register(FormDownloadXMLActionVO, FormDownloadXMLAction);
    this.register(FormDuplicateActionVO, FormDuplicateAction);
    this.register(FormEditActionVO, FormEditAction);
    this.register(FormGetXMLActionVO, FormGetXMLAction);
    this.register(FormPrintPDFActionVO, FormPrintPDFAction);
    this.register(FormRemoveActionVO, FormRemoveAction);
    this.register(FormRestoreActionVO, FormRestoreAction);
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
