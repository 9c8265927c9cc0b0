import { ProfileSaveOperation } from '#core/ProfileSaveOperation';
import type { DBProfile } from '#data/DBProfile';

export type ProfileChange = Partial<Pick<DBProfile, 'title' | 'personCompanyProfile'>>;

/** Saves a change of a profile; one that was refused is taken back, since the profile stands in lists. */
export async function saveProfile(profile: DBProfile, change: ProfileChange, notify = true): Promise<boolean> {
  const { personCompanyProfile, title } = profile;
  Object.assign(profile, change);
  try {
    await new ProfileSaveOperation(profile, null, null, notify).asyncExecute();
    return true;
  } catch {
    // The store has told why.
    Object.assign(profile, { title, personCompanyProfile });
    return false;
  }
}
