import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { FaultVO } from '#lib/FaultVO';
import { type FaultFunction, Operation } from '#lib/Operation';
import type { BaseDataService } from './BaseDataService';
import type { DBProfile } from './DBProfile';

/** Reads a listed profile in full and, unless told otherwise, makes it the current one of its service. */
export class LoadProfileOperation extends Operation<void> {
  constructor(
    private readonly _service: BaseDataService,
    private readonly _profileId: string | null = null,
    resultFunction: (() => void) | null = null,
    faultFunction: FaultFunction | null = null,
    private readonly _setCurrent = true,
    /** Reads a profile again that is loaded already. */
    private readonly _reload = false,
  ) {
    super(resultFunction, faultFunction);
  }

  override execute(): void {
    if (!this._profileId) {
      this._complete(null);
      return;
    }
    const profile = this._service.dbProfiles.getItemById(this._profileId);
    if (!profile) {
      this.applyFault(new FaultVO(FaultVO.STATUS_NOT_FOUND, `Nie znaleziono profilu o podanym id: ${this._profileId}`));
      return;
    }
    const { isHeaderOnly } = profile;
    // What was never stored is all there is.
    if (this._reload && profile.version) profile.isHeaderOnly = true;
    const onFault = (fault: FaultVO) => {
      profile.isHeaderOnly = isHeaderOnly;
      this.applyFault(fault);
    };
    this._service.loadObject(profile, () => this._complete(profile), onFault);
  }

  private _complete(profile: DBProfile | null): void {
    if (this._setCurrent) {
      this._service.currentProfile = profile;
      AppDispatcher.dispatchEvent(new AppEvent(AppEvent.APP_PROFILE_CHANGED, this, profile));
    }
    this.applyResult();
  }
}
