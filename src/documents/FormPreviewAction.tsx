import { ActionsTypes } from '#actions/ActionsTypes';
import { BaseAction } from '#actions/BaseAction';
import type { FormPreviewActionVO } from '#actions/vo/FormPreviewActionVO';
import { ZelvoActions } from '#actions/ZelvoActions';
import { PopupManager } from '#ui/PopupManager';
import { BriskoActions } from './BriskoActions';
import { loadDocument } from './loadDocument';
import { PreviewFormPage } from './PreviewFormPage';

/** Shows a document, or an e-declaration given as XML, as it will be printed. */
export class FormPreviewAction extends BaseAction<FormPreviewActionVO> {
  override async execute(): Promise<void> {
    const { edekXML, form, onClose, title } = this.action;
    if (form?.isExcludeForm) {
      BriskoActions.przejdzDoBriskoDesktop(ActionsTypes.FORM_PREVIEW, 'download', form);
      return;
    }
    PopupManager.instance?.clearOverlays();
    if (form) await loadDocument(form);
    // Over the preview, once that is there.
    if (form?.extraData && !form.isEditable()) setTimeout(() => ZelvoActions.checkEngineVersionChanged(form), 1000);
    PopupManager.instance?.addPopup(<PreviewFormPage {...{ edekXML, form, onClose, title }} />, 'zobacz-deklaracje');
  }
}
