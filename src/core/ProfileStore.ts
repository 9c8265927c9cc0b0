import { ActionsTypes } from '#actions/ActionsTypes';
import { FluxStore } from '#actions/FluxStore';
import { handledBy } from '#actions/lateHandler';
import { late } from '#lib/late';
import { profileDialogs } from './profileDialogs';

const fetchHandlers = late(() => import('./profileHandlers'));

/** Binds the commands on taxpayer profiles to what carries them out. */
export class ProfileStore extends FluxStore {
  constructor() {
    super();
    const { PROFILE_ADD, PROFILE_LOAD, PROFILE_MODIFY, PROFILE_REMOVE, PROFILE_SELECT, PROFILE_SHARE } = ActionsTypes;
    const { PROFILES_MANAGE, PROFILES_REFRESH, REFRESH_CURRENT_PROFILE } = ActionsTypes;
    this.registerCallback(
      PROFILE_ADD,
      handledBy(async () => (await fetchHandlers()).ProfileAddAction),
    );
    this.registerCallback(
      PROFILE_LOAD,
      handledBy(async () => (await fetchHandlers()).ProfileLoadAction),
    );
    this.registerCallback(
      PROFILE_MODIFY,
      handledBy(async () => (await fetchHandlers()).ProfileModifyAction),
    );
    this.registerCallback(
      PROFILE_REMOVE,
      handledBy(async () => (await fetchHandlers()).ProfileRemoveAction),
    );
    this.registerCallback(
      PROFILE_SELECT,
      handledBy(async () => (await fetchHandlers()).ProfileSelectAction),
    );
    this.registerCallback(
      PROFILE_SHARE,
      handledBy(async () => (await fetchHandlers()).ProfileShareAction),
    );
    this.registerCallback(
      PROFILES_REFRESH,
      handledBy(async () => (await fetchHandlers()).ProfilesRefreshAction),
    );
    this.registerCallback(
      REFRESH_CURRENT_PROFILE,
      handledBy(async () => (await fetchHandlers()).ProfileRefreshCurrentAction),
    );
    this.registerCallback(PROFILES_MANAGE, () => profileDialogs.manage());
  }
}
