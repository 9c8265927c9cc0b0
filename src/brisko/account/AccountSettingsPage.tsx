import type { ReactNode } from 'react';
import { BaseSettingsPage } from '#core/BaseSettingsPage';
import { DriveManager } from '#data/DriveManager';
import { UserAccountInfo } from './UserAccountInfo';

/** The user's account. */
export class AccountSettingsPage extends BaseSettingsPage {
  override getInitialState() {
    return { loaded: true, title: 'Twoje konto' };
  }

  override renderContent(): ReactNode {
    return <UserAccountInfo user={DriveManager.getUser()} />;
  }
}
