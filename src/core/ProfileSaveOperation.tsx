import type { MouseEvent } from 'react';
import { AppController } from '#actions/AppController';
import { ProfileLoadActionVO } from '#actions/vo/ProfileLoadActionVO';
import { DataService } from '#data/DataService';
import type { DBProfile } from '#data/DBProfile';
import { DriveManager } from '#data/DriveManager';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { type FaultFunction, Operation, type ResultFunction } from '#lib/Operation';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { Journal } from '#util/Journal';
import { SelectProfileOperation } from './SelectProfileOperation';

/** Saves a profile and tells the user; a first one becomes the current one. */
export class ProfileSaveOperation extends Operation<DBProfile> {
  constructor(
    readonly profile: DBProfile,
    resultFunction: ResultFunction<DBProfile> | null = null,
    faultFunction: FaultFunction | null = null,
    public showMessage = true,
    public autoSelect = false,
    /** The notice offers to go to a new profile. */
    public showDriveProfileSelectInfo = true,
  ) {
    super(resultFunction, faultFunction);
  }

  override async execute(): Promise<void> {
    const { profile } = this;
    const service = DataService.currentService!;
    const isSelected = this.autoSelect || !service.dbProfiles.length;
    const isKnown = Boolean(service.dbProfiles.getItemById(profile.id));
    await service.addUpdateObject(DataService.TABLE_PROFILES, profile);
    await Journal.kept();
    service.dbProfiles.addUpdateItem(profile);
    if (this.showMessage) this._notify(isKnown, isSelected);
    // The profile is saved, whatever becomes of its selection.
    if (isSelected) await new SelectProfileOperation(profile.id).asyncExecute().catch(() => {});
    AppDispatcher.dispatchEvent(new AppEvent(AppEvent.APP_PROFILE_SAVED, this, profile));
    this.applyResult(profile);
  }

  private _notify(isKnown: boolean, isSelected: boolean): void {
    const { profile } = this;
    const isElsewhere = isKnown
      ? profile.id !== DataService.getCurrentProfileID()
      : !isSelected && this.showDriveProfileSelectInfo;
    const goThere = (event: MouseEvent) => {
      event.preventDefault();
      AppController.handleAsyncAction(new ProfileLoadActionVO(profile));
    };
    const content = (
      <>
        Profil <i>{profile.title}</i> został {isKnown ? 'zaktualizowany' : 'zapisany'}.{' '}
        {isElsewhere && (
          <a href={`#/${DriveManager.getDriveProfileUrl(profile)}`} onClick={goThere}>
            {T.driveProfileSelect}
          </a>
        )}
      </>
    );
    Dialogs.showNotify('', { time: 20_000, customContent: content });
  }
}
