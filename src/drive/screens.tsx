import { LoginRegisterResetForm } from '#account/LoginRegisterResetForm';
import { Config } from '#settings/Config';
import { PopupManager } from '#ui/PopupManager';
import { CloudRegisterLoginDialog } from './CloudRegisterLoginDialog';
import { CloudRegisterLoginDialog2 } from './CloudRegisterLoginDialog2';
import { EncryptDecryptDialog } from './EncryptDecryptDialog';
import { KavelDriveActions } from './KavelDriveActions';
import type { AccountFormProps, ports } from './ports';

export function showAccountForm(...[name, props]: Parameters<typeof ports.showAccountForm>): void {
  PopupManager.instance!.addPopup(<LoginRegisterResetForm {...props} />, name);
}

/** The form for a new password stays until the data are encrypted with it. */
export function showEncryptionForm(props: AccountFormProps): void {
  const isNew = props.type === KavelDriveActions.ENCRYPT;
  PopupManager.instance!.addOverlay(<EncryptDecryptDialog {...props} preventCommitClose={isNew} />);
}

/** Never twice at once. */
export function showCloudRegisterLoginDialog(onGone?: () => void): void {
  const dialog = <CloudRegisterLoginDialog showCounter={!Config.DEBUG} onGone={onGone} />;
  PopupManager.instance!.addOverlay(dialog, null, 'cloudRegisterLoginDialog');
}

export function showCloudRegisterLoginDialog2(onGone?: () => void): void {
  PopupManager.instance!.addOverlay(<CloudRegisterLoginDialog2 onGone={onGone} />);
}
