import type { ReactNode } from 'react';
import { DriveManager } from '#data/DriveManager';
import { KavelDriveActions } from '#drive/KavelDriveActions';
import { Icons } from '#settings/Icons';
import { SettingsModel } from '#settings/SettingsModel';
import { T } from '#texts/T';
import { Dialog } from '#ui/Dialog';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { DriveBaseForm } from './DriveBaseForm';
import { encryptionViews } from './encryptionViews';

const { DECRYPT, ENCRYPT } = KavelDriveActions;
const TITLES: Record<string, string> = {
  [ENCRYPT]: 'Zaszyfruj dane na Dysku Zelvo',
  [DECRYPT]: 'Odszyfruj dane na Dysku Zelvo',
};

/**
 * Asks for the password of encrypted data: a new one, when it stays open until the data are encrypted, or the one that opens
 * them.
 */
export class EncryptDecryptDialog extends Dialog<{ type: string }> {
  static override defaultProps = { ...Dialog.defaultProps, hasFooter: false, icon: Icons.CLOUD };

  override getInitialState() {
    const state = super.getInitialState();
    state.data.rememberPassword = SettingsModel.getProperty(SettingsModel.REMEMBER_PASSWORD);
    return state;
  }

  override _getTitle(): string {
    return TITLES[this.props.type];
  }

  override renderContent(): ReactNode {
    return (
      <DriveBaseForm
        modal
        data={this.state.data}
        content={encryptionViews[this.props.type]}
        onSubmit={this.commit}
        onCancel={this.cancel}
        onSwitch={this._deleteAccount}
      />
    );
  }

  override commit(): void {
    this.state.data.action = this.props.type;
    super.commit();
  }

  /** Who has forgotten the password stays logged in: for this that of the login is enough. */
  private readonly _deleteAccount = (type: string): void => {
    this.state.data.action = type;
    super.cancel();
    void DriveManager.i!.deleteAccount();
  };

  /** Who gives up on data that he cannot read leaves the drive. */
  override async cancel(): Promise<void> {
    if (this.props.type === DECRYPT) {
      const question = 'Rezygnacja z odszyfrowania danych spowoduje wylogowanie z Dysku Zelvo. Czy chcesz kontynuować?';
      if (!(await Dialogs.confirm(question, { title: T.information, style: MessageStyle.STYLE_WARNING }))) return;
    }
    super.cancel();
  }
}
