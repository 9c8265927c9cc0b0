import type { SimpleCollection } from '#data/SimpleCollection';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { PopoverOptionsVO } from '#ui/PopoverOptionsVO';
import { PopupManager } from '#ui/PopupManager';
import { PopupManagerPosition } from '#ui/PopupManagerPosition';
import { ViewComponent } from '#ui/ViewComponent';
import { FieldAction } from './FieldAction';
import { FieldSearchPageContent } from './FieldSearchPageContent';

type OnSelect = (item: any) => void;

interface FieldSearchActionProps {
  field?: any;
  dataProvider: SimpleCollection;
  visible?: boolean;
  /** The page can be opened from the field itself. */
  mouseOnly?: boolean;
  onSelect: OnSelect;
  /** Called before the page opens. */
  onSearchClick?: () => void;
}

const UID = 'field-search-popover';

/** The magnifier of a field: opens a page with all entries of its list. */
export class FieldSearchAction extends ViewComponent<FieldSearchActionProps> {
  /** Gets the next entry in place of the field. */
  onComplete: OnSelect | null = null;

  readonly show = (onComplete: OnSelect | null = null): void => {
    const { dataProvider, field, onSearchClick } = this.props;
    onSearchClick?.();
    this.onComplete = onComplete;
    const { H_JUSTIFY, V_JUSTIFY } = PopupManagerPosition;
    PopupManager.instance?.addOverlay(
      <FieldSearchPageContent
        field={field}
        dataProvider={dataProvider}
        onSelect={this._onSelect}
        onCancel={this._closePopover}
      />,
      null,
      UID,
      new PopoverOptionsVO({ modal: true, cancelable: false, posH: H_JUSTIFY, posV: V_JUSTIFY }),
    );
  };

  hide(): void {
    this._closePopover();
  }

  readonly _closePopover = (): void => {
    PopupManager.instance?.removeOverlay(UID);
  };

  readonly _onSelect = (item: any): void => {
    const { onComplete } = this;
    this.onComplete = null;
    if (onComplete) {
      try {
        onComplete(item);
        return;
      } catch (error) {
        console.warn('FieldSearchAction.onSelect', error);
      }
    }
    this.props.onSelect(item);
    this._closePopover();
  };

  override render() {
    const { dataProvider, mouseOnly, visible = true } = this.props;
    if (!visible) return null;
    const label = dataProvider.searchTitle2 || dataProvider.searchTitle || 'Wyszukaj';
    return (
      <FieldAction className="FieldSearchAction" label={label} mouseOnly={mouseOnly} onPress={() => this.show()}>
        <Icon icon={Icons.SEARCH} size={20} />
      </FieldAction>
    );
  }
}
