import { ActionsTypes } from '#actions/ActionsTypes';
import { getDBFormActions } from '#documents/documentMenu';
import { MenuButton } from '#ui/MenuButton';
import type { BriskoEditorStore } from './BriskoEditorStore';
import { otherView } from './EditorTopBar';
import { runEditorAction } from './editorActions';

/** What comes after the last field: printing and sending. The last of it, as a rule the sending, is what most people want. */
export function EditorBottomBar({ store }: { store: BriskoEditorStore }) {
  const { form, selectedIndex, view } = store.state;
  const ids = [...otherView(form!.getFormDef(selectedIndex), view), ActionsTypes.PRINTER, ActionsTypes.FORM_EDEKL];
  const entries = getDBFormActions([form!], ids, { whiteSendIcon: true });
  return (
    <div className="EditorBottomBar">
      {entries.map((item) => (
        <MenuButton
          key={item.id}
          item={item}
          iconSize={18}
          buttonModifier={item === entries.at(-1) ? 'cta' : 'outline'}
          onClick={({ id, data }) => runEditorAction(store, id, data)}
        />
      ))}
    </div>
  );
}
