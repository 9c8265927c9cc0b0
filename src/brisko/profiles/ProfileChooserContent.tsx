import type { ReactNode } from 'react';
import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { ProfileLoadActionVO } from '#actions/vo/ProfileLoadActionVO';
import { Actions } from '#core/Actions';
import { ProfileActions } from '#core/ProfileActions';
import { DataService } from '#data/DataService';
import type { DBProfile } from '#data/DBProfile';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { ButtonMenu } from '#lists/ButtonMenu';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Icon } from '#ui/Icon';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { ListItem } from '#ui/ListItem';
import type { MenuItemVO } from '#ui/MenuItemVO';
import { ViewComponent } from '#ui/ViewComponent';

const { PROFILE_LOAD, PROFILE_MODIFY, PROFILE_REMOVE, PROFILE_SHARE } = ActionsTypes;

/** All taxpayers' profiles, and what can be done with each. */
export class ProfileChooserContent extends ViewComponent {
  private readonly _profiles = DataService.currentService!.dbProfiles;

  override componentMounted(): void {
    this.bindTo(this._profiles);
    AppDispatcher.addEventListener(AppEvent.DB_PROFILE_LOADED, () => this.forceUpdate(), this);
  }

  override dispose(): void {
    super.dispose();
    AppDispatcher.removeObjectListeners(this);
  }

  override render(): ReactNode {
    if (!this._profiles.length) return <InlineNotifyItem content={T.noProfilesError} />;
    return <div className="ProfileChooserContent">{this._profiles.source.map((profile) => this._renderRow(profile))}</div>;
  }

  private _renderRow(profile: DBProfile): ReactNode {
    const isCurrent = profile.id === DataService.getCurrentProfileID();
    const own = [...(Config.isLotwen() ? [] : [PROFILE_SHARE]), PROFILE_MODIFY];
    // The access to somebody else's can be given back at any time.
    const others = isCurrent && !profile.temp_owner ? [] : [PROFILE_REMOVE];
    const entries = Actions.getDBProfileActions(profile, [...(isCurrent ? [] : [PROFILE_LOAD]), ...own, ...others]);
    return (
      <ListItem key={profile.id} modifier="longdivider">
        <div className="left">
          <Icon icon={isCurrent ? Icons.CHECK : Icons.PROFILE} />
        </div>
        <div className="center" title={profile.temp_fullTitle}>
          {isCurrent ? (
            profile.temp_fullTitle
          ) : (
            <button type="button" className="link" onClick={() => load(profile)}>
              {profile.temp_fullTitle}
            </button>
          )}
        </div>
        <div className="right">
          <ButtonMenu
            dataProvider={entries}
            spacing={15}
            menuType={Config.isMobile() ? 'icon' : 'button'}
            onAction={(entry) => run(profile, entry)}
          />
        </div>
      </ListItem>
    );
  }
}

function run(profile: DBProfile, { id }: MenuItemVO): void {
  if (id === PROFILE_LOAD) load(profile);
  else ProfileActions.handleProfileAction(profile, id!);
}

function load(profile: DBProfile): void {
  AppController.handleAction(new ProfileLoadActionVO(profile));
}
