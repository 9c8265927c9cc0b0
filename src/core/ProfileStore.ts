import { ActionsTypes } from '#actions/ActionsTypes';
import { FluxStore } from '#actions/FluxStore';
import { lateHandler } from '#actions/lateHandler';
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
      lateHandler(async () => (await fetchHandlers()).ProfileAddAction),
    );
    this.registerCallback(
      PROFILE_LOAD,
      lateHandler(async () => (await fetchHandlers()).ProfileLoadAction),
    );
    this.registerCallback(
      PROFILE_MODIFY,
      lateHandler(async () => (await fetchHandlers()).ProfileModifyAction),
    );
    this.registerCallback(
      PROFILE_REMOVE,
      lateHandler(async () => (await fetchHandlers()).ProfileRemoveAction),
    );
    this.registerCallback(
      PROFILE_SELECT,
      lateHandler(async () => (await fetchHandlers()).ProfileSelectAction),
    );
    this.registerCallback(
      PROFILE_SHARE,
      lateHandler(async () => (await fetchHandlers()).ProfileShareAction),
    );
    this.registerCallback(
      PROFILES_REFRESH,
      lateHandler(async () => (await fetchHandlers()).ProfilesRefreshAction),
    );
    this.registerCallback(
      REFRESH_CURRENT_PROFILE,
      lateHandler(async () => (await fetchHandlers()).ProfileRefreshCurrentAction),
    );
    this.registerCallback(PROFILES_MANAGE, () => profileDialogs.manage());
  }
}
