import type { ReactNode } from 'react';
import { BaseSettingsPage } from '#core/BaseSettingsPage';
import { useUser } from '../session/useUser';
import { UserAccountInfo } from './UserAccountInfo';

const AccountPanel = () => <UserAccountInfo user={useUser()} isPage />;

/** The user's account. */
export class AccountSettingsPage extends BaseSettingsPage {
  override getInitialState() {
    return { loaded: true, title: 'Twoje konto' };
  }

  override renderContent(): ReactNode {
    return <AccountPanel />;
  }
}
