import type { ReactElement } from 'react';
import { ClassFactory } from '#actions/ClassFactory';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { focusFirstRow } from '#ui/focusFirstRow';
import { Popover } from '#ui/Popover';
import { PopupManagerPosition } from '#ui/PopupManagerPosition';
import type { ColumnDefVO } from './ColumnDefVO';
import { ItemDefinitions } from './ItemDefinitions';
import type { ListDisplaySettingsVO } from './ListDisplaySettingsVO';
import { SelectionRenderer } from './SelectionRenderer';
import { SimpleList } from './SimpleList';

/** The choice among the columns that there are for the items of a list. */
export function columnsPopover(items: readonly any[], settings: ListDisplaySettingsVO, close: () => void): ReactElement {
  const columns = ItemDefinitions.getColumnDefs(ItemDefinitions.getAvailableColumns(items));
  const [always, offered] = [false, true].map((hidable) => columns.filter((column) => column.hidable === hidable));
  let chosen = offered.filter(({ dataField }) => settings.displayColumns.includes(dataField));
  const save = () => {
    const shown = [...always, ...offered.filter((column) => chosen.includes(column))];
    settings.displayColumns = shown.map(({ dataField }) => dataField);
    settings.notifyChange('displayColumns');
    close();
  };
  return (
    <Popover
      ref={focusFirstRow}
      className="ListDisplayChooserPopover"
      role="dialog"
      aria-label="Kolumny"
      posH={PopupManagerPosition.H_RIGHT}
    >
      <div className="ListDisplayChooser">
        <div className="formLabel">Kolumny</div>
        <SimpleList
          className="menu"
          dataProvider={offered}
          selectableMulti
          selectedItems={chosen}
          itemRenderer={new ClassFactory(SelectionRenderer)}
          onSelectionChange={(columns: ColumnDefVO[]) => {
            chosen = columns;
          }}
        />
        <div className="footer">
          <Button onClick={save}>{T.saveChanges}</Button>
          <Button modifier="quiet" onClick={close}>
            {T.dialogCancel}
          </Button>
        </div>
      </div>
    </Popover>
  );
}
