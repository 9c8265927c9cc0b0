import type { MouseEvent, ReactNode } from 'react';
import { ActionCommands } from '#actions/ActionCommands';
import { fetchPart } from '#lib/late';
import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { PopupManager } from '#ui/PopupManager';
import { ViewComponent } from '#ui/ViewComponent';
import type { ListDisplaySettingsVO } from './ListDisplaySettingsVO';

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

  private readonly _open = async ({ currentTarget }: MouseEvent): Promise<void> => {
    const { dataProvider, displaySettings } = this.props;
    try {
      const { columnsPopover } = await fetchPart(() => import('./columnsPopover'));
      const popover = columnsPopover(dataProvider.source, displaySettings, this._close);
      if (!this.disposed) PopupManager.instance?.addOverlay(popover, currentTarget, this.uid);
    } catch (fault) {
      ActionCommands.handleServiceFault(fault as never);
    }
  };

  private readonly _close = (): void => {
    PopupManager.instance?.removeOverlay(this.uid);
  };
}
