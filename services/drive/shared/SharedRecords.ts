import type { Database, RootDatabase } from 'lmdb';
import { DrivePermissionsConfig } from '#data/DrivePermissionsConfig';
import { now } from '#util/clock';
import { DriveRefusal } from './DriveRefusal';
import { SharedFiles } from './SharedFiles';

export type Fields = Record<string, unknown> & { id: string };

/** A taxpayer's profile, or something that is kept in one. */
export interface Shared {
  /** What the application writes. */
  fields: Fields;
  /** The mail address of whoever made it. */
  owner: string;
  profileId: string | null;
  table: string;
  deleted: boolean;
  version: number;
  added: number;
  changed: number;
}

export interface Share {
  id: string;
  profile_id: string;
  item_id: string | null;
  user_mail: string;
  permissions: number;
  is_operator: boolean;
  message: string | null;
}

const { PERMISSION_ALL, PERMISSION_READ, PERMISSION_SHARE, PERMISSION_UPDATE } = DrivePermissionsConfig;
const LEVELS = Object.keys(DrivePermissionsConfig.TITLES).map(Number);
export const PROFILES = 'profiles';
/** What lists show of a document; of profiles they show all. */
const HEADER = ['@type', 'id', 'title', 'meta_header', 'archived'];

/** What people keep together on the drive. Whoever asks gets and changes only what his level allows. */
export class SharedRecords {
  private readonly records: Database<Shared, string>;
  private readonly shares: Database<Share, string>;
  readonly files: SharedFiles;

  constructor(private readonly store: RootDatabase) {
    this.records = store.openDB({ name: 'shared' });
    this.shares = store.openDB({ name: 'shares' });
    this.files = new SharedFiles(store);
  }

  /** What the user may do with a record: as its owner, by its own share or by that of its profile. */
  levelOf(mail: string, id: string): number {
    const record = this.records.get(id);
    if (!record) return 0;
    const profile = record.profileId ? this.records.get(record.profileId) : record;
    if (record.owner === mail || profile?.owner === mail) return PERMISSION_ALL;
    const isMeant = (share: Share) =>
      share.user_mail === mail && (share.item_id ? share.item_id === id : share.profile_id === (record.profileId ?? id));
    return Math.max(
      0,
      ...this.allShares()
        .filter(isMeant)
        .map(({ permissions }) => permissions),
    );
  }

  list(mail: string, table: string, profileId: string | null, withDeleted: boolean, headerOnly = false): object[] {
    const isListed = (record: Shared) =>
      record.table === table && (withDeleted || !record.deleted) && (!profileId || record.profileId === profileId);
    const found = [...this.records.getRange()].map(({ value }) => value).filter(isListed);
    const isWhole = !headerOnly || table === PROFILES;
    return found.filter(({ fields }) => this.levelOf(mail, fields.id)).map(({ fields }) => this.read(mail, fields.id, isWhole));
  }

  /** A record with the user's level and with everybody who has access. */
  read(mail: string, id: string, isWhole = true): object {
    const { added, changed, deleted, fields, owner, profileId, version } = this.require(mail, id, PERMISSION_READ);
    const own = { id: `owner-${id}`, type: 'owner', user_mail: owner, title: owner, permissions: PERMISSION_ALL, active: true };
    const shares = this.allShares().filter((share) => (share.item_id ?? share.profile_id) === id);
    const attachments = profileId ? this.files.of(id) : [];
    return {
      ...(isWhole ? fields : Object.fromEntries(HEADER.map((name) => [name, fields[name]]))),
      dataDod: added,
      dataMod: changed,
      deleted,
      version,
      profile_id: profileId,
      permissions: this.levelOf(mail, id),
      num_attachments: attachments.length,
      ...(isWhole && attachments.length > 0 && { attachments }),
      shares: [{ ...own, profile_id: profileId ?? id }, ...shares.map(toAnswer)],
    };
  }

  add(mail: string, table: string, fields: Fields, profileId: string | null): object {
    if (table !== PROFILES) this.requireProfile(mail, profileId);
    if (this.records.get(fields.id)) throw new DriveRefusal(400, 'Taki element już istnieje');
    const added = now().getTime();
    this.records.putSync(fields.id, { fields, owner: mail, profileId, table, deleted: false, version: 1, added, changed: added });
    return this.read(mail, fields.id);
  }

  /** A copy older than the one here is refused: somebody else has saved meanwhile. What is saved comes back from the bin. */
  update(mail: string, fields: Fields): object {
    this.store.transactionSync(() => {
      const record = this.require(mail, fields.id, PERMISSION_UPDATE);
      if ((Number(fields.version) || 0) < record.version) throw DriveRefusal.conflict();
      this.records.putSync(fields.id, {
        ...record,
        fields,
        deleted: false,
        version: record.version + 1,
        changed: now().getTime(),
      });
    });
    return this.read(mail, fields.id);
  }

  /** To the bin and back; what belongs to a profile goes for good with it. */
  remove(mail: string, id: string, isForGood: boolean): void {
    const { profileId } = this.require(mail, id, this.records.get(id)?.profileId ? PERMISSION_UPDATE : PERMISSION_ALL);
    if (!isForGood) {
      this.change(id, { deleted: true });
      return;
    }
    this.store.transactionSync(() => {
      const held = profileId ? [] : [...this.records.getRange()].filter(({ value }) => value.profileId === id);
      for (const key of [id, ...held.map(({ key }) => key)]) {
        this.records.removeSync(key);
        for (const file of this.files.of(key)) this.files.remove(key, file.id);
      }
      for (const share of this.allShares()) if ([share.profile_id, share.item_id].includes(id)) this.shares.removeSync(share.id);
    });
  }

  restore(mail: string, id: string): void {
    this.require(mail, id, PERMISSION_UPDATE);
    this.change(id, { deleted: false });
  }

  move(mail: string, id: string, profileId: string | null, title: string | null): object {
    const { fields, table } = this.require(mail, id, PERMISSION_UPDATE);
    if (profileId) this.requireProfile(mail, profileId);
    // Whoever has the profile that holds a record may do all with it.
    if (profileId && table === PROFILES) throw new DriveRefusal(400, 'Profilu nie można przenieść do innego profilu');
    this.change(id, { ...(profileId && { profileId }), ...(title && { fields: { ...fields, title } }) });
    return this.read(mail, id);
  }

  /** Nobody gives more than he has, and only documents are shared apart from their profile. */
  share(mail: string, given: Omit<Share, 'id'>): object {
    const { item_id, permissions, profile_id, user_mail } = given;
    const id = item_id ?? profile_id;
    this.require(mail, id, Math.max(PERMISSION_SHARE, permissions));
    if (!LEVELS.includes(permissions)) throw new DriveRefusal(400, 'Niepoprawne uprawnienia');
    const isKnown = (share: Share) => share.user_mail === user_mail && (share.item_id ?? share.profile_id) === id;
    if (user_mail === mail || this.allShares().some(isKnown)) throw new DriveRefusal(400, 'Ta osoba ma już dostęp');
    const share = { ...given, id: crypto.randomUUID() };
    this.shares.putSync(share.id, share);
    return toAnswer(share);
  }

  changeShare(mail: string, id: string, changes: Pick<Share, 'permissions' | 'is_operator'>): object {
    const share = this.requireShare(mail, id);
    if (!LEVELS.includes(changes.permissions)) throw new DriveRefusal(400, 'Niepoprawne uprawnienia');
    const changed = { ...share, ...changes };
    this.shares.putSync(id, changed);
    return toAnswer(changed);
  }

  removeShare(mail: string, id: string): void {
    this.requireShare(mail, id);
    this.shares.removeSync(id);
  }

  /** Nothing of a removed account stays, neither what it made nor what others gave it. */
  clear(mail: string): void {
    const own = [...this.records.getRange()].filter(({ value }) => value.owner === mail);
    // With a profile goes what it holds.
    for (const { key } of own) if (this.records.doesExist(key)) this.remove(mail, key, true);
    for (const share of this.allShares()) if (share.user_mail === mail) this.shares.removeSync(share.id);
  }

  /** Whoever has no access does not learn that the record exists. */
  require(mail: string, id: string | null, level: number): Shared {
    const record = id ? this.records.get(id) : undefined;
    const held = record ? this.levelOf(mail, id!) : 0;
    if (!record || !held) throw new DriveRefusal(404, 'Nie znaleziono elementu');
    if (held < level) throw new DriveRefusal(403, 'Brak uprawnień do tej operacji');
    return record;
  }

  /** Only a profile holds others, and only who may change it puts something there. */
  private requireProfile(mail: string, id: string | null): void {
    if (this.require(mail, id, PERMISSION_UPDATE).table !== PROFILES) throw new DriveRefusal(400, 'To nie jest profil');
  }

  private requireShare(mail: string, id: string): Share {
    const share = this.shares.get(id);
    if (!share) throw new DriveRefusal(404, 'Nie znaleziono dostępu');
    this.require(mail, share.item_id ?? share.profile_id, PERMISSION_ALL);
    return share;
  }

  private change(id: string, changes: Partial<Shared>): void {
    this.records.putSync(id, { ...this.records.get(id)!, ...changes });
  }

  private allShares(): Share[] {
    return [...this.shares.getRange()].map(({ value }) => value);
  }
}

function toAnswer(share: Share): object {
  return { ...share, type: 'user', title: share.user_mail, active: true };
}
