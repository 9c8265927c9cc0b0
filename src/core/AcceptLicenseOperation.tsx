import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Operation } from '#lib/Operation';
import { Config } from '#settings/Config';
import { host } from '#settings/host';
import { SettingsModel } from '#settings/SettingsModel';
import { PopoverOptionsVO } from '#ui/PopoverOptionsVO';
import { PopupManager } from '#ui/PopupManager';
import { LicenseAcceptDialog } from './LicenseAcceptDialog';

const UID = 'license-dialog';

/** Asks for the consent to the terms of use, once for each tax year's edition, and ends when it is given. */
export class AcceptLicenseOperation extends Operation<void> {
  override execute(): void {
    console.log('AcceptLicenseOperation.execute');
    if (this.isLicenseAccepted() || !PopupManager.instance) {
      this.applyResult();
      return;
    }
    AppDispatcher.addEventListener(AppEvent.APP_LICENSE_ACCEPTED, this.onAppLicenseAccepted, this);
    const options = Object.assign(new PopoverOptionsVO(), { cancelable: false, modal: true });
    PopupManager.instance.addOverlay(<LicenseAcceptDialog licenseProp={this.getLicenseProp()} />, null, UID, options);
  }

  readonly onAppLicenseAccepted = (): void => {
    AppDispatcher.removeObjectListeners(this);
    PopupManager.instance?.removeOverlay(UID);
    this.applyResult();
  };

  isLicenseAccepted(): boolean {
    return Config.IS_TESTING || SettingsModel.getProperty(this.getLicenseProp()) === true;
  }

  getLicenseProp(): string {
    return `${host.licenseName}${host._getLicenseYear?.() ?? ''}`;
  }
}
