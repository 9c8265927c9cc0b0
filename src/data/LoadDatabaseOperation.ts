import { type FaultFunction, Operation } from '#lib/Operation';
import { Config } from '#settings/Config';
import { T } from '#texts/T';
import { looselyEqual } from '#util/looselyEqual';
import type { BaseDataService } from './BaseDataService';
import type { DBProfile } from './DBProfile';
import { DriveFeaturesConfig } from './DriveFeaturesConfig';
import { LoadProfileOperation } from './LoadProfileOperation';

/** Reads the profiles of a data service, makes one where there is none to work in, and opens the one to begin with. */
export class LoadDatabaseOperation extends Operation<void> {
  constructor(
    private readonly _service: BaseDataService,
    resultFunction: (() => void) | null = null,
    faultFunction: FaultFunction | null = null,
    private readonly _headerOnly = true,
  ) {
    super(resultFunction, faultFunction);
  }

  override execute(): void {
    const onProfiles = () => {
      this._open(Config.isBrisko() || Config.isLotwen() ? this._chooseLastUsed() : this._chooseByTaxYear());
    };
    this._service.readProfiles(onProfiles, this.applyFault, this._headerOnly);
  }

  /** The application opens even when the profile does not. */
  private _open(profile: DBProfile | null): void {
    const onEnd = () => {
      this._service.setInitialized();
      this.applyResult();
    };
    if (!profile) {
      onEnd();
      return;
    }
    console.log('LoadDatabaseOperation', 'loadProfile', profile.id);
    new LoadProfileOperation(this._service, profile.id, onEnd, onEnd).execute();
  }

  /** Documents of any year lie side by side: the user goes on where he was. */
  private _chooseLastUsed(): DBProfile | null {
    const { dbProfiles } = this._service;
    if (!dbProfiles.length && !DriveFeaturesConfig.PROFILE_COMPANY_REQUIRED) {
      return this._service.createProfile(T.profileDefaultName);
    }
    return dbProfiles.getItemById(this._service.lastProfileId) ?? dbProfiles.getItemAt(0);
  }

  /** The profile last used when it is of the year that is now filled in, else the last one of that year, else a new one. */
  private _chooseByTaxYear(): DBProfile {
    const { dbProfiles, lastProfileId } = this._service;
    const year = Config.getSuggestedAktualnyRok();
    const isOfYear = (profile: DBProfile) => looselyEqual(profile.year, year);
    const lastUsed = dbProfiles.getItemById(lastProfileId) ?? dbProfiles.getItemAt(0);
    if (lastUsed && isOfYear(lastUsed)) return lastUsed;
    return dbProfiles.source.findLast(isOfYear) ?? this._service.createProfile(T.zelvoProfileDefaultName, year);
  }
}
