import { BaseAction } from '#actions/BaseAction';
import { PopoverOptionsVO } from '#ui/PopoverOptionsVO';
import { PopupManager } from '#ui/PopupManager';
import { PopupManagerPosition } from '#ui/PopupManagerPosition';
import { BazaFormularzyPage } from './BazaFormularzyPage';

const { H_JUSTIFY, V_JUSTIFY } = PopupManagerPosition;

/** Lets the user choose the form of a new document, over the page that he is on. */
export class AddNewFormAction extends BaseAction {
  override execute(): void {
    const catalogue = <BazaFormularzyPage title="Wypełnij formularz" modal />;
    const options = new PopoverOptionsVO({ modal: true, cancelable: false, posH: H_JUSTIFY, posV: V_JUSTIFY });
    PopupManager.instance?.addPopup(catalogue, 'wypelnij-formularz', options);
  }
}
