import type { ReactNode } from 'react';
import { BaseModalPage } from '#core/BaseModalPage';
import { DriveManager } from '#data/DriveManager';
import { KavelDriveActions } from '#drive/KavelDriveActions';
import type { AccountFormProps } from '#drive/ports';
import { Config } from '#settings/Config';
import { HttpStatuses } from '#settings/HttpStatuses';
import { SettingsModel } from '#settings/SettingsModel';
import { accountViews } from './accountViews';
import { DriveBaseForm } from './DriveBaseForm';

const { CHANGE_PASS, DELETE_ACCOUNT, LOGIN, REGISTER } = KavelDriveActions;
const TITLES: Record<string, string> = {
  [CHANGE_PASS]: 'Zmiana hasła na Dysku',
  [DELETE_ACCOUNT]: 'Usuń konto z Dysku',
};

interface LoginRegisterResetFormProps extends AccountFormProps {
  /** The place that asked for it. */
  view: string;
}

/** The forms of the account. Whoever opened it closes it once the drive has accepted what was entered. */
export class LoginRegisterResetForm extends BaseModalPage<LoginRegisterResetFormProps, { type: string }> {
  /** Decided once: a wrong password may be refused in the same way. */
  private readonly _isSessionLost = this.props.data.hasErrorStatus(HttpStatuses.UNAUTHORIZED);

  override getInitialState() {
    return { type: this.props.type };
  }

  override init({ data, type }: LoginRegisterResetFormProps): void {
    this.title = `${TITLES[type] ?? 'Połączenie z Dyskiem'} ${Config.APP_TITLE_DRIVE}`;
    if (type === DELETE_ACCOUNT) data.login ||= DriveManager.getUserEmail() ?? '';
    if (type !== LOGIN && type !== REGISTER) return;
    data.login = SettingsModel.getProperty(SettingsModel.USER_EMAIL) || data.login;
    data.loginConfirm = data.login;
    data.firstName = SettingsModel.getProperty(SettingsModel.USER_FIRST_NAME) || '';
  }

  override renderContent(): ReactNode {
    const { data, view } = this.props;
    const { type } = this.state;
    return (
      <div className="center-content">
        <DriveBaseForm
          key={type}
          {...{ data, view }}
          content={accountViews[type]}
          isSessionLost={this._isSessionLost}
          onSubmit={this._submit}
          onCancel={this._close}
          onSwitch={this._switch}
        />
      </div>
    );
  }

  private readonly _submit = (): void => {
    const { data, onClose } = this.props;
    data.action = this.state.type;
    onClose(true, data, this);
  };

  private readonly _switch = (type: string): void => {
    const { data } = this.props;
    data.changeType();
    data.loginConfirm = data.login;
    this.setState({ type });
  };
}
