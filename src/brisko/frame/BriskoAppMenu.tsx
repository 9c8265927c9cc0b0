import { edition } from '#core/edition';
import { WizardAppMenu, type WizardAppMenuState } from '#core/WizardAppMenu';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { BriskoUserChooser } from '../account/BriskoUserChooser';
import { BriskoLogo } from './BriskoLogo';

/** With these the documents on this device come and go, and with them their entry. */
const TRIGGERS = [AppEvent.DB_ITEM_UPDATED, AppEvent.DB_ITEM_REMOVED, AppEvent.DB_COLLECTION_LOADED];

/** The main menu of the forms edition. */
export class BriskoAppMenu extends WizardAppMenu {
  override init(): void {
    super.init();
    for (const type of TRIGGERS) AppDispatcher.addEventListener(type, () => this.setState(this.readState()), this);
  }

  override readState(): WizardAppMenuState {
    // Nothing draws the list itself: the menu is drawn again when it differs.
    return Object.assign(super.readState(), { actions: edition.getMenuActions().join() });
  }

  override renderLogo() {
    return (
      <div className="logo">
        <BriskoLogo onClick={this.goHome} />
      </div>
    );
  }

  override renderUser() {
    return <BriskoUserChooser modifier="menu" />;
  }
}
