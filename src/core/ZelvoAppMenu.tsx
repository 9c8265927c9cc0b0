import { ZelvoLogo } from './logos';
import { WizardAppMenu } from './WizardAppMenu';

/** The main menu of the PIT edition. */
export class ZelvoAppMenu extends WizardAppMenu {
  override renderLogo() {
    return (
      <div className="logo">
        <ZelvoLogo onClick={this.goHome} />
      </div>
    );
  }
}
