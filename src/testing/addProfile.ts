import type { BaseDataService } from '#data/BaseDataService';
import { DataService } from '#data/DataService';
import { DBProfile } from '#data/DBProfile';

/** A taxpayer profile that is stored on this device and listed. */
export function addProfile(service: BaseDataService, title = 'domyślny', year = 2023): DBProfile {
  const profile = Object.assign(new DBProfile(), { title, year });
  service.addUpdateObject(DataService.TABLE_PROFILES, profile);
  service.dbProfiles.addUpdateItem(profile, false);
  return profile;
}
