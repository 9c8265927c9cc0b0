import type { ReactNode } from 'react';
import { ActionsTypes } from '#actions/ActionsTypes';
import { ActionButton } from '#core/ActionButton';
import { BaseSettingsPage } from '#core/BaseSettingsPage';
import { ProfileChooserContent } from './ProfileChooserContent';

/** All taxpayers. */
export class ProfilesManageSettingsPage extends BaseSettingsPage {
  override getInitialState() {
    return { loaded: true, title: 'Zarządzanie profilami' };
  }

  override renderContent(): ReactNode {
    return (
      <>
        <ProfileChooserContent />
        <div className="kavelui-footer">
          <ActionButton action={ActionsTypes.PROFILE_ADD} />
        </div>
      </>
    );
  }
}
