import { WizardAppMenu } from '#core/WizardAppMenu';
import { BriskoUserChooser } from '../account/BriskoUserChooser';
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
    return <BriskoUserChooser modifier="menu" />;
  }
}
