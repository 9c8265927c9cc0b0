import { ActionsTypes } from '#actions/ActionsTypes';
import { ValueChecks } from '#checks/ValueChecks';
import { DataService } from '#data/DataService';
import type { DBPersonCompany } from '#data/DBPersonCompany';
import type { DBProfile } from '#data/DBProfile';
import { DriveManager } from '#data/DriveManager';
import { DrivePermissions } from '#data/DrivePermissions';
import { FaultVO } from '#lib/FaultVO';
import { type FaultFunction, Operation, type ResultFunction } from '#lib/Operation';
import { chooseProfile } from './chooseProfile';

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

  override async execute(): Promise<void> {
    const id = this._profileId;
    const known = id && DataService.currentService?.dbProfiles.getItemById(id);
    if (id && !known && !this._forceSelect) {
      this.applyFault(new FaultVO(FaultVO.STATUS_NOT_FOUND, `Nie znaleziono profilu o podanym id: ${id}`));
      return;
    }
    const profile: DBProfile | null = known || (await this._choose());
    if (!profile) {
      this.applyCancel();
      return;
    }
    const service = DataService.getItemService(profile) ?? DataService.currentService!;
    await DataService.loadProfile(service, profile);
    this.applyResult(profile);
  }

  private _choose(): Promise<DBProfile | null> {
    return chooseProfile(() => this._getOffer(), {
      title: 'Wybierz profil',
      description: this._chooseDescription,
      submitTitle: 'Wybierz',
      submitIcon: null,
      closable: !this._forceSelect,
      company: this._newProfilePerson,
    });
  }

  private _getOffer(): DBProfile[] {
    const { NIP = null } = this._newProfilePerson ?? {};
    const profiles = ValueChecks.isValidNIP(NIP)
      ? DriveManager.getProfilesByNIP(NIP!, false)
      : (DataService.currentService?.dbProfiles.source ?? []);
    return DrivePermissions.getAllowedProfiles(ActionsTypes.PROFILE_ADD_ITEM, profiles);
  }
}
