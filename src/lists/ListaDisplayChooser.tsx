import type { MouseEvent, ReactNode } from 'react';
import { ClassFactory } from '#actions/ClassFactory';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { Popover } from '#ui/Popover';
import { PopupManager } from '#ui/PopupManager';
import { PopupManagerPosition } from '#ui/PopupManagerPosition';
import { ViewComponent } from '#ui/ViewComponent';
import type { ColumnDefVO } from './ColumnDefVO';
import { ItemDefinitions } from './ItemDefinitions';
import type { ListDisplaySettingsVO } from './ListDisplaySettingsVO';
import { SelectionRenderer } from './SelectionRenderer';
import { SimpleList } from './SimpleList';

interface ListaDisplayChooserProps {
  displaySettings: ListDisplaySettingsVO;
  /** The items of the list. */
  dataProvider: { source: readonly any[] };
}

/** Lets the user choose the columns of a list. */
export class ListaDisplayChooser extends ViewComponent<ListaDisplayChooserProps> {
  override dispose(): void {
    super.dispose();
    this._close();
  }

  override render(): ReactNode {
    return (
      <Button
        className="ButtonListaDisplayChooser"
        modifier="icon"
        tooltip="Ustawienia"
        disabled={!this.props.dataProvider.source.length}
        onClick={this._open}
      >
        <Icon icon={Icons.OPTIONS} />
      </Button>
    );
  }

  private readonly _open = ({ currentTarget }: MouseEvent): void => {
    const { dataProvider, displaySettings } = this.props;
    const columns = ItemDefinitions.getColumnDefs(ItemDefinitions.getAvailableColumns(dataProvider.source));
    const [always, offered] = [false, true].map((hidable) => columns.filter((column) => column.hidable === hidable));
    let chosen = offered.filter(({ dataField }) => displaySettings.displayColumns.includes(dataField));
    const save = () => {
      const shown = [...always, ...offered.filter((column) => chosen.includes(column))];
      displaySettings.displayColumns = shown.map(({ dataField }) => dataField);
      displaySettings.notifyChange('displayColumns');
      this._close();
    };
    const popover = (
      <Popover
        ref={focusFirst}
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
            <Button modifier="quiet" onClick={this._close}>
              {T.dialogCancel}
            </Button>
          </div>
        </div>
      </Popover>
    );
    PopupManager.instance?.addOverlay(popover, currentTarget, this.uid);
  };

  private readonly _close = (): void => {
    PopupManager.instance?.removeOverlay(this.uid);
  };
}

function focusFirst(popover: Popover | null): void {
  popover?.element?.querySelector<HTMLElement>('[tabindex="0"]')?.focus({ preventScroll: true });
}
