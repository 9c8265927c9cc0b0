import type { ReactNode } from 'react';
import { ActionsTypes } from '#actions/ActionsTypes';
import { ActionButton } from '#core/ActionButton';
import { Dialog } from '#ui/Dialog';
import { ProfileChooserContent } from './ProfileChooserContent';

/** Where taxpayers' profiles are added, changed and removed. */
export class ProfileChooserDialog extends Dialog {
  static override defaultProps = { ...Dialog.defaultProps, title: 'Zarządzanie profilami' };

  override renderContent(): ReactNode {
    return <ProfileChooserContent />;
  }

  override renderFooter(): ReactNode {
    return (
      <>
        <ActionButton action={ActionsTypes.PROFILES_REFRESH} />
        <ActionButton action={ActionsTypes.PROFILE_ADD} />
      </>
    );
  }
}
