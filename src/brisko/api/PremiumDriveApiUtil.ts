import { DBPersonCompany } from '#data/DBPersonCompany';
import { DBProfile } from '#data/DBProfile';
import { MetaHeader } from '#data/MetaHeader';
import type { SimpleCollection } from '#data/SimpleCollection';
import type { DriveListOptions } from './DriveApi';
import { DriveApiUtil } from './DriveApiUtil';
import type { DriveRequestOptions } from './DriveAuthorizedOperation';

/** The profiles of an installation that keeps them on the premium server, which has a form of its own for them. */
export class PremiumDriveApiUtil {
  static async profilesList(target: SimpleCollection | null, options: DriveListOptions): Promise<SimpleCollection> {
    const { loadArchived = false, loadDeleted = false, notifyFault } = options;
    const asked = { headersOnly: true, loadDeleted, loadArchived, orderBy: 'updated', page: 0, itemsPerPage: 0 };
    const { items } = await post('', { data: JSON.stringify(asked), contentType: 'application/json', notifyFault });
    const headers = items.map(({ created, deleted, id, metaHeader, title }: any) => {
      return { id, title, deleted, dataDod: created, isHeaderOnly: true, meta_header: JSON.parse(metaHeader) };
    });
    return DriveApiUtil.fillList(target, headers.reverse(), DBProfile);
  }

  static async profilesGet(profile: DBProfile): Promise<DBProfile> {
    const { blockIdentifiers, data, metaHeader, personCompany, title } = await post(`${encodeURIComponent(profile.id)}/`);
    const { customData = {}, profile_type } = data;
    Object.assign(profile, { block_identifiers: blockIdentifiers, customData, profile_type, title });
    profile.meta_header.deserialize(JSON.parse(metaHeader));
    if (personCompany) {
      profile.personCompanyProfile = new DBPersonCompany();
      fillFrom(personCompany, profile);
    }
    return profile;
  }

  static async profilesAdd(profile: DBProfile, target: SimpleCollection | null): Promise<DBProfile> {
    const data = new FormData();
    data.append('params', JSON.stringify(paramsOf(profile)));
    const { personCompany } = await post(`${encodeURIComponent(profile.id)}/add-or-update`, { data });
    if (personCompany) {
      const { deleted, metaHeader, profileId: id, title, version } = personCompany;
      Object.assign(profile, { deleted, id, title, version });
      profile.meta_header.deserialize(JSON.parse(metaHeader));
      profile.personCompanyProfile ??= new DBPersonCompany();
      fillFrom(personCompany, profile);
    }
    profile.notifyChange();
    profile.setSaved();
    target?.addUpdateItem(profile);
    return profile;
  }
}

async function post(path: string, options: DriveRequestOptions = {}): Promise<any> {
  const answer = (await DriveApiUtil.send(`/api/profile/${path}`, null, { method: 'POST', ...options })) ?? {};
  DriveApiUtil.tell(answer);
  return answer;
}

/** The server dates a profile by the person or company that it stands for. */
function fillFrom({ created, data, updated, version }: any, profile: DBProfile): void {
  const person = profile.personCompanyProfile!;
  person.deserialize(JSON.parse(data));
  person.meta_header ??= new MetaHeader();
  person.version = version;
  profile.deserialize({ dataDod: created, dataMod: updated });
}

function paramsOf(profile: DBProfile): object {
  const { deleted, id, meta_header, personCompanyProfile: person, title } = profile;
  const params = { data: '{}', metaHeader: textOf(meta_header), objectId: id, title, deleted };
  if (!person) return params;
  person.title ||= title;
  const personCompany = {
    version: person.version,
    data: textOf(person),
    objectId: person.id,
    updated: person.dataMod,
    title: person.title,
    deleted: person.deleted,
    created: person.dataDod,
    profileId: id,
    metaHeader: textOf(person.meta_header),
  };
  return { ...params, personCompany };
}

function textOf(record: MetaHeader | DBPersonCompany): string {
  return JSON.stringify(record.serialize(true, true));
}
