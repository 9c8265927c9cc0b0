import { Utils } from '#actions/Utils';
import { BaseService } from '#net/BaseService';
import { BaseServiceDefaults } from '#net/BaseServiceDefaults';
import { deployment } from '#settings/deployment';

const { MAX_RETRIES } = BaseServiceDefaults;

/** The directory of public-benefit organisations. */
export class OrganisationDirectory {
  /** The details of an organisation, by the group it belongs to or by its KRS number. */
  static loadOPP(krs: string, groupId: string | null = null): Promise<any> {
    return loadFromDirectory(groupId ? `gid/${encodeURIComponent(groupId)}` : `krs/${encodeURIComponent(krs)}`);
  }

  /** A commune with its own organisations. */
  static loadGOV(commune: string): Promise<any> {
    return loadFromDirectory(`govep/${encodeURIComponent(commune)}`);
  }
}

function loadFromDirectory(path: string): Promise<any> {
  const url = Utils.getLinkURL(`${deployment.organisations.directory}/api/${path}`);
  return BaseService.load(url, { absoluteUrl: true, autoWaitTime: 0, retriedCount: MAX_RETRIES });
}
