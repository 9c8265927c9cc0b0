import type { ReactNode } from 'react';
import { ActionCommands } from '#actions/ActionCommands';
import { BaseSettingsPage } from '#core/BaseSettingsPage';
import { DataService } from '#data/DataService';
import { LoadProfileOperation } from '#data/LoadProfileOperation';
import { ProfileAddModifyForm } from './ProfileAddModifyForm';

/** The taxpayer whose documents are shown. */
export class ProfileSettingsPage extends BaseSettingsPage {
  private readonly _profile = DataService.getCurrentProfile();

  override getInitialState() {
    const profile = DataService.getCurrentProfile();
    return { loaded: !profile, title: profile ? `Ustawienia profilu ${profile.title}` : '' };
  }

  /** A list knows no more than the names. */
  override async componentMounted(): Promise<void> {
    if (!this._profile) return;
    try {
      await new LoadProfileOperation(DataService.currentService!, this._profile.id, { setCurrent: false }).asyncExecute();
      if (!this.disposed) this.setState({ loaded: true });
    } catch (fault: any) {
      ActionCommands.handleServiceFault(fault);
    }
  }

  override renderContent(): ReactNode {
    return this._profile ? <ProfileAddModifyForm data={this._profile} getFormData /> : 'Brak wybranego profilu';
  }
}
