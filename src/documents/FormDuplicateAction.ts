import { BaseAction } from '#actions/BaseAction';
import type { FormDuplicateActionVO } from '#actions/vo/FormDuplicateActionVO';
import { ZelvoActions } from '#actions/ZelvoActions';
import { DBForm } from '#model/DBForm';
import { RecordTree } from '#util/RecordTree';
import { loadDocument } from './loadDocument';

/** Starts a correction of a return in the wizard; the return itself stays as it is. */
export class FormDuplicateAction extends BaseAction<FormDuplicateActionVO> {
  override async execute(): Promise<void> {
    const form = await loadDocument<DBForm>(this.action.form);
    const copy = new DBForm();
    copy.extraData = RecordTree.cloneObject(form.extraData!, false);
    copy.unsaved = true;
    ZelvoActions.startKreator(copy, true);
  }
}
