import { ActionsTypes } from '#actions/ActionsTypes';
import { BriskoActions } from '#documents/BriskoActions';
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
      {BriskoActions.getDBFormActions([form!], ids, false, true).map((item) => (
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
