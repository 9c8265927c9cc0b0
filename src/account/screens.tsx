import { CloudRegisterLoginDialog } from '#drive/CloudRegisterLoginDialog';
import { CloudRegisterLoginDialog2 } from '#drive/CloudRegisterLoginDialog2';
import { KavelDriveActions } from '#drive/KavelDriveActions';
import type { AccountFormProps, ports } from '#drive/ports';
import { Config } from '#settings/Config';
import { PopupManager } from '#ui/PopupManager';
import { EncryptDecryptDialog } from './EncryptDecryptDialog';
import { LoginRegisterResetForm } from './LoginRegisterResetForm';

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
