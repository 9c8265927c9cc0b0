import { createRef, type ReactNode } from 'react';
import { ActionCommands } from '#actions/ActionCommands';
import { AppController } from '#actions/AppController';
import { ProfileLoadActionVO } from '#actions/vo/ProfileLoadActionVO';
import { BaseSettingsPage } from '#core/BaseSettingsPage';
import { DataService } from '#data/DataService';
import type { DBProfile } from '#data/DBProfile';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Dialogs } from '#ui/Dialogs';
import { format } from '#util/format';
import { ProfileAddModifyForm } from './ProfileAddModifyForm';

const LOSS_OF_CHANGES = 'Masz niezapisane zmiany w profilu „${p0}”. Czy na pewno chcesz z nich zrezygnować?';

/** The taxpayer whose documents are shown. */
export class ProfileSettingsPage extends BaseSettingsPage<object, { profile: DBProfile | null }> {
  private readonly _form = createRef<ProfileAddModifyForm>();

  override getInitialState() {
    return { loaded: false, title: '', profile: null };
  }

  override componentMounted(): void {
    // They may be renamed, or read anew.
    this.bindTo(DataService.currentService!.dbProfiles);
    AppDispatcher.addEventListener(AppEvent.DB_PROFILE_LOADED, () => this._follow(), this);
    this._follow();
  }

  override dispose(): void {
    super.dispose();
    AppDispatcher.removeObjectListeners(this);
  }

  override handleDataChange(): void {
    this._follow();
  }

  /** Whoever has gone to another taxpayer, and does not want to lose what he has typed for this one, is led back to it. */
  private async _follow(): Promise<void> {
    try {
      if (await this._mayLeave()) await this._show(DataService.getCurrentProfile());
      else AppController.handleAction(new ProfileLoadActionVO(this.state.profile!));
    } catch (fault: any) {
      ActionCommands.handleServiceFault(fault);
    }
  }

  private async _mayLeave(): Promise<boolean> {
    const { profile } = this.state;
    if (!profile || profile.id === DataService.getCurrentProfileID() || !this._form.current?.isChanged) return true;
    // To one that is gone there is no way back.
    if (!DataService.currentService!.dbProfiles.getItemById(profile.id)) return true;
    return Dialogs.confirmLoss(format(LOSS_OF_CHANGES, profile.title));
  }

  /** A list knows no more than the names. */
  private async _show(profile: DBProfile | null): Promise<void> {
    if (this.disposed) return;
    const title = profile ? `Ustawienia profilu ${profile.title}` : '';
    this.setState({ profile, title, loaded: !profile?.isHeaderOnly });
    if (!profile?.isHeaderOnly) return;
    await DataService.currentService!.loadObject(profile);
    if (!this.disposed && profile === this.state.profile) this.setState({ loaded: true });
  }

  override renderContent(): ReactNode {
    const { profile } = this.state;
    if (!profile) return 'Brak wybranego profilu';
    return <ProfileAddModifyForm key={profile.id} ref={this._form} data={profile} getFormData />;
  }
}
