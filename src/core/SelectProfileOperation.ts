import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { ProfileAddActionVO } from '#actions/vo/ProfileAddActionVO';
import { DataService } from '#data/DataService';
import type { DBPersonCompany } from '#data/DBPersonCompany';
import type { DBProfile } from '#data/DBProfile';
import { DriveManager } from '#data/DriveManager';
import { DrivePermissions } from '#data/DrivePermissions';
import { FaultVO } from '#lib/FaultVO';
import { type FaultFunction, Operation, type ResultFunction } from '#lib/Operation';
import { ValidationUtil } from '#util/ValidationUtil';
import { profileDialogs } from './profileDialogs';

/** Makes a profile current, by its id or as the user chooses. */
export class SelectProfileOperation extends Operation<DBProfile> {
  constructor(
    private readonly _profileId: string | null = null,
    resultFunction: ResultFunction<DBProfile> | null = null,
    faultFunction: FaultFunction | null = null,
    private readonly _chooseDescription = 'Wybierz profil do zapisu danych:',
    /** The user must choose when there is no such profile. */
    private readonly _forceSelect = false,
    /** The company for which a profile is looked for. */
    private readonly _newProfilePerson: DBPersonCompany | null = null,
  ) {
    super(resultFunction, faultFunction);
  }

  override execute(): void {
    const id = this._profileId;
    const profile = id && DataService.currentService?.dbProfiles.getItemById(id);
    if (profile) this._select(profile);
    else if (!id || this._forceSelect) this._choose();
    else this.applyFault(new FaultVO(FaultVO.STATUS_NOT_FOUND, `Nie znaleziono profilu o podanym id: ${id}`));
  }

  private _choose(): void {
    const { NIP = null } = this._newProfilePerson ?? {};
    const profiles = ValidationUtil.isValidNIP(NIP)
      ? DriveManager.getProfilesByNIP(NIP!, false)
      : (DataService.currentService?.dbProfiles.source ?? []);
    const user = DriveManager.getUser();
    const closeDialog = profileDialogs.select({
      title: 'Wybierz profil',
      description: this._chooseDescription,
      submitTitle: 'Wybierz',
      closable: !this._forceSelect,
      dataProvider: profiles.filter((profile) =>
        DrivePermissions.isAllowedProfileAction(user, ActionsTypes.PROFILE_ADD_ITEM, profile),
      ),
      onClose: (profile) => (profile ? this._select(profile) : this.applyCancel()),
      onAdd: async () => {
        try {
          await AppController.handleAsyncAction(new ProfileAddActionVO(this._newProfilePerson));
        } catch (error) {
          console.warn('SelectProfileOperation', error);
          return;
        }
        closeDialog();
        this._choose();
      },
    });
  }

  private _select(profile: DBProfile): void {
    const service = DataService.getItemService(profile) ?? DataService.currentService!;
    DataService.loadProfile(service, profile, () => this.applyResult(profile), this.applyFault);
  }
}
