import { BaseAction } from '#actions/BaseAction';
import type { FormDuplicateActionVO } from '#actions/vo/FormDuplicateActionVO';
import { ZelvoActions } from '#actions/ZelvoActions';
import type { DBForm } from '#model/DBForm';
import { loadDocument } from './loadDocument';

/** Starts a correction of a return in the wizard; the return itself stays as it is. */
export class FormDuplicateAction extends BaseAction<FormDuplicateActionVO> {
  override async execute(): Promise<void> {
    ZelvoActions.startKreator(await loadDocument<DBForm>(this.action.form), true);
  }
}
