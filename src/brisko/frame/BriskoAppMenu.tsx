import { WizardAppMenu } from '#core/WizardAppMenu';
import { DriveManager } from '#data/DriveManager';
import { UserChooser } from '../account/UserChooser';
import { BriskoLogo } from './BriskoLogo';

/** The main menu of the forms edition. */
export class BriskoAppMenu extends WizardAppMenu {
  override renderLogo() {
    return (
      <div className="logo">
        <BriskoLogo onClick={this.goHome} />
      </div>
    );
  }

  override renderUser() {
    return <UserChooser modifier="menu" user={DriveManager.getUser()} />;
  }
}
