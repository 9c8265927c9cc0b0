/*
 * Opens a modal page over the application in which the user picks an entry from a field's list.
 * Choosing passes the entry to the caller and then closes the page, while cancelling just closes
 * it.
 */
import type { SimpleCollection } from '#data/SimpleCollection';
import { PopoverOptionsVO } from '#ui/PopoverOptionsVO';
import { PopupManager } from '#ui/PopupManager';
import { PopupManagerPosition } from '#ui/PopupManagerPosition';
import { FieldSearchPageContent } from './FieldSearchPageContent';

/**
 * A fixed id is enough for close to find the overlay without keeping a reference to it.
 */
const UID = 'field-search-popover';

/** Opens a page with all entries of a field's list, or with those that a text finds. */
export function showFieldSearch(
  field: object | null,
  dataProvider: SimpleCollection,
  onSelect: (item: any) => void,
  searchText = '',
): void {
  const close = () => PopupManager.instance?.removeOverlay(UID);
  const select = (item: any) => {
    onSelect(item);
    close();
  };
  const { H_JUSTIFY, V_JUSTIFY } = PopupManagerPosition;
  PopupManager.instance?.addOverlay(
    <FieldSearchPageContent {...{ field, dataProvider, searchText }} onSelect={select} onCancel={close} />,
    null,
    UID,
    new PopoverOptionsVO({ modal: true, cancelable: true, posH: H_JUSTIFY, posV: V_JUSTIFY }),
  );
}
