import type { MouseEvent, ReactElement, ReactNode } from 'react';
import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { ProfileActionVO } from '#actions/vo/ProfileActionVO';
import { ProfileLoadActionVO } from '#actions/vo/ProfileLoadActionVO';
import { ActionButton } from '#core/ActionButton';
import { Actions } from '#core/Actions';
import { DataService } from '#data/DataService';
import { DriveDatabaseLocationTypes } from '#data/DriveDatabaseLocationTypes';
import { DriveFeaturesConfig } from '#data/DriveFeaturesConfig';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { focusFirstRow } from '#ui/focusFirstRow';
import { HRule } from '#ui/HRule';
import { Icon } from '#ui/Icon';
import { Popover } from '#ui/Popover';
import { PopupManager } from '#ui/PopupManager';
import { PopupManagerPosition } from '#ui/PopupManagerPosition';
import { SimpleMenuItem } from '#ui/SimpleMenuItem';
import { ViewComponent } from '#ui/ViewComponent';
import { BriskoDriveInfoIcon } from './BriskoDriveInfoIcon';

const { PROFILE_ADD, PROFILES_MANAGE, PROFILES_REFRESH, REFRESH_CURRENT_PROFILE } = ActionsTypes;

/** Shows whose documents the toolbar's page is about, and lets the user go to another taxpayer. */
export class BriskoProfileChooser extends ViewComponent<{ allowSelect: boolean }> {
  private _anchor: Element | null = null;

  override componentMounted(): void {
    for (const type of [AppEvent.DB_PROFILE_LOADED, AppEvent.DB_INITIALIZED, AppEvent.DB_CLEARED]) {
      AppDispatcher.addEventListener(type, () => this._refresh(), this);
    }
    // Whoever logs in gets a service of his own.
    AppDispatcher.addEventListener(AppEvent.APP_USER_LOGGED, () => this._follow(), this);
    this._follow();
  }

  private _follow(): void {
    this._clearBindings();
    this.bindTo(DataService.getService(DataService.DB_DRIVE)?.dbProfiles);
  }

  override dispose(): void {
    super.dispose();
    AppDispatcher.removeObjectListeners(this);
  }

  override handleDataChange(): void {
    this._refresh();
  }

  /** An open list shows the new profiles. */
  private _refresh(): void {
    if (this.disposed) return;
    this.forceUpdate();
    if (!PopupManager.instance?.hasOverlay(this.uid)) return;
    this._close();
    if (DataService.currentServiceType !== DataService.DB_DRIVE) return;
    PopupManager.instance.addOverlay(this._renderList(), this._anchor, this.uid);
  }

  private readonly _open = (event: MouseEvent): void => {
    event.stopPropagation();
    this._anchor = event.currentTarget;
    PopupManager.instance!.addOverlay(this._renderList(), this._anchor, this.uid);
  };

  private _close(): void {
    PopupManager.instance!.removeOverlay(this.uid);
  }

  override render(): ReactNode {
    const service = DataService.currentService;
    if (service?.getKey() !== DataService.DB_DRIVE) return null;
    if (DriveFeaturesConfig.PROFILE_COMPANY_REQUIRED && !service.dbProfiles.length) return null;
    const { allowSelect } = this.props;
    const { temp_fullTitle: title, temp_owner: owner } = service.currentProfile ?? {};
    return (
      <button
        type="button"
        className={`BriskoProfileChooser ProfileYearChooser${allowSelect ? '' : ' unselectable'}`}
        data-testid="showProfiles"
        title={title}
        disabled={!allowSelect}
        onClick={this._open}
      >
        <BriskoDriveInfoIcon />
        <span>{Config.isTablet() ? title : owner}</span>
      </button>
    );
  }

  private _renderList(): ReactElement {
    const service = DataService.getService(DataService.DB_DRIVE)!;
    const isPremium = Config.DATABASE_LOCATION_TYPE === DriveDatabaseLocationTypes.PREMIUM;
    const currentId = service.currentProfile?.id;
    const actions = isPremium ? [PROFILES_REFRESH] : [PROFILE_ADD, PROFILES_MANAGE, PROFILES_REFRESH];
    return (
      <Popover
        ref={focusFirstRow}
        className="BriskoProfileChooserPopover"
        posV={PopupManagerPosition.V_BOTTOM_OUTSIDE}
        modal={Config.isMobile()}
      >
        <section aria-label="Profile">
          <div className="place">
            <Icon icon={Icons.CLOUD_SECURE} />
            Dane zapisane na {isPremium ? 'bazie Premium' : 'Dysku brisko'}
          </div>
          {service.dbProfiles.source.map((profile) => {
            const isCurrent = profile.id === currentId;
            return (
              <SimpleMenuItem
                key={profile.id}
                small
                whiteSpace
                label={profile.temp_fullTitle}
                icon={isCurrent ? Icons.CHECK : null}
                tappable={!isCurrent}
                enabled={!isCurrent}
                help={isCurrent && <ActionButton action={REFRESH_CURRENT_PROFILE} iconOnly />}
                onClick={() => {
                  this._close();
                  AppController.handleAsyncAction(new ProfileLoadActionVO(profile));
                }}
              />
            );
          })}
          <HRule />
          {Actions.getDBProfileActions(null, actions).map((entry) => (
            <SimpleMenuItem
              key={entry.id}
              small
              tappable
              item={entry}
              icon={entry.icon}
              onClick={() => {
                if (entry.id !== PROFILES_REFRESH) this._close();
                AppController.handleAction(new ProfileActionVO(entry.id!));
              }}
            />
          ))}
        </section>
      </Popover>
    );
  }
}
