import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { FormActionVO } from '#actions/vo/FormActionVO';
import { FormViewVO } from '#data/FormViewVO';
import { fetchPart } from '#lib/late';
import { DBFormDef } from '#model/DBFormDef';
import type { DBFormDefAttachment } from '#model/DBFormDefAttachment';
import { AppRouter } from '#routing/AppRouter';
import { addAttachment, removeAttachment } from './attachments';
import type { BriskoEditorStore } from './BriskoEditorStore';
import { FormFieldManager } from './FormFieldManager';

type Command = (store: BriskoEditorStore, data: any) => void;

/** What the editor does itself; everything else is done with the document as anywhere. */
const COMMANDS: Record<string, Command> = {
  [ActionsTypes.FORM_ADD_ATTACHMENT]: ({ state }, slot: DBFormDefAttachment) => addAttachment(state.form!, slot),
  [ActionsTypes.FORM_REMOVE_ATTACHMENT]: ({ state }, index: number) => void removeAttachment(state.form!, index),
  [ActionsTypes.FORM_SELECT_ATTACHMENT]: (store, selectedIndex: number) => store.select(selectedIndex),
  [ActionsTypes.APP_EDITOR_ZOOM_IN]: ({ state }) => state.view.zoomIn(),
  [ActionsTypes.APP_EDITOR_ZOOM_OUT]: ({ state }) => state.view.zoomOut(),
  // Back returns to the other view.
  [ActionsTypes.APP_EDITOR_VIEW_FORM]: (store) => AppRouter.setHash(store.getPageLink(FormViewVO.VIEW_TYPE_FORM)),
  [ActionsTypes.APP_EDITOR_VIEW_WIZARD]: (store) => AppRouter.setHash(store.getPageLink(FormViewVO.VIEW_TYPE_WIZARD)),
  [ActionsTypes.APP_EDITOR_DESIGN_FIELD_FUNCTIONS]: ({ selected }) => {
    if (selected instanceof FormFieldManager) void selected.designFieldFunctions(null);
  },
  // Until the next start.
  [ActionsTypes.APP_EDITOR_DESIGN_EDEKL_ON]: (store) => {
    const { form } = store.state;
    form!.temp_formDef!.send_internet = DBFormDef.SEND_INTERNET_UNSIGNED;
    store.setState({ form });
  },
  [ActionsTypes.APP_SHOW_FORM_INFO]: async ({ state }) => {
    const { showFormInfo } = await fetchPart(() => import('#lists/showFormInfo'));
    await showFormInfo(state.form!.getFormDef(state.selectedIndex)!);
  },
};

/** Does what a menu or a key asks for. */
export function runEditorAction(store: BriskoEditorStore, id: string, data: any = null): void {
  const { form } = store.state;
  if (!form) return;
  const command = COMMANDS[id];
  if (command) {
    command(store, data);
    return;
  }
  store.settle();
  // Marks what is wrong; whether that matters depends on the action.
  store.validate();
  AppController.handleAction(new FormActionVO(id, form, true));
}
