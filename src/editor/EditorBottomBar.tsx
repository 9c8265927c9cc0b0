import { ActionsTypes } from '#actions/ActionsTypes';
import { getDBFormActions } from '#documents/documentMenu';
import { MenuButton } from '#ui/MenuButton';
import type { BriskoEditorStore } from './BriskoEditorStore';
import { otherView } from './EditorTopBar';
import { runEditorAction } from './editorActions';

/** What comes after the last field: printing and sending. */
export function EditorBottomBar({ store }: { store: BriskoEditorStore }) {
  const { form, selectedIndex, view } = store.state;
  const ids = [...otherView(form!.getFormDef(selectedIndex), view), ActionsTypes.PRINTER, ActionsTypes.FORM_EDEKL];
  return (
    <div className="EditorBottomBar">
      {getDBFormActions([form!], ids, { whiteSendIcon: true }).map((item) => (
        <MenuButton
          key={item.id}
          item={item}
          iconSize={18}
          buttonModifier="cta"
          onClick={({ id, data }) => runEditorAction(store, id, data)}
        />
      ))}
    </div>
  );
}
