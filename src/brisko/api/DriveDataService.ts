import {
  BaseDataService,
  type DeleteOptions,
  type ListOptions,
  type MoveOptions,
  type ReadOptions,
  type SaveOptions,
} from '#data/BaseDataService';
import { DataService } from '#data/DataService';
import type { DBObject } from '#data/DBObject';
import { DBProfile } from '#data/DBProfile';
import { Origin } from '#data/Origin';
import type { SimpleCollection } from '#data/SimpleCollection';
import { StoredValue } from '#data/StoredValue';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { FaultVO } from '#lib/FaultVO';
import { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { HttpStatuses } from '#settings/HttpStatuses';
import { UIDUtil } from '#util/UIDUtil';
import { DriveApi } from './DriveApi';
import { handleFault } from './handleFault';

const { TABLE_PROFILES } = DataService;
/** That of a record which was saved once. */
const FIRST_VERSION = 1;

/** Profiles and documents that several people keep on the drive. What somebody may not do there the drive refuses. */
export class DriveDataService extends BaseDataService {
  /** By the ids of documents, the states that were sent since the drive last confirmed one. */
  private readonly _unanswered = new Map<string, string[]>();

  override getKey(): string {
    return DataService.DB_DRIVE;
  }

  override getCollection(table: string, options: ListOptions = {}): Promise<SimpleCollection> {
    const { filters, headerOnly, loadDeleted, profileId = null, target = null } = options;
    const list = { filters, headerOnly, loadDeleted };
    if (table === TABLE_PROFILES) return DriveApi.profilesList(target, list);
    return DriveApi.itemsList(table, profileId, target ?? DataService.getCollectionByTableName(table, this), list);
  }

  override async loadObject<T extends DBObject>(item: T): Promise<T> {
    if (!item.isHeaderOnly) return item;
    await (item instanceof DBProfile ? DriveApi.profilesGet(item) : DriveApi.itemsGet(item));
    item.isHeaderOnly = false;
    return item;
  }

  /** What somebody is changing here stays as it is, and so does what is here as it is there: it may be open. */
  override async refreshObject<T extends DBObject>(item: T): Promise<T> {
    if (item.isHeaderOnly || item instanceof DBProfile) return this.loadObject(item);
    const isKnown = ({ version }: DBObject) => item.unsaved || version === item.version;
    return item.unsaved || !item.version ? item : DriveApi.itemsGet(item, {}, isKnown);
  }

  /** Whoever asks for an id has an answer for one that is not there. */
  override async loadObjectById(table: string, id: string, _options?: ReadOptions): Promise<any> {
    if (table === TABLE_PROFILES) return this.loadObject(Object.assign(new DBProfile(), { id, isHeaderOnly: true }));
    const item = Object.assign(new (DataService.getCollectionClass(table)!)(), { id });
    return DriveApi.itemsGet(item, { expected: [HttpStatuses.NOT_FOUND] });
  }

  override async addUpdateObject(table: string, item: DBObject, options: SaveOptions = {}): Promise<void> {
    const { notify = true, profileId = item.profile_id ?? this.currentProfile?.id } = options;
    await (item.version ? this._update(table, item, profileId!) : this._add(table, item, profileId!));
    if (notify) announce(AppEvent.DB_ITEM_UPDATED, table, item);
  }

  /** A first save arrives also when its answer is lost: the next one goes on from there. */
  private async _add(table: string, item: DBObject, profileId: string): Promise<void> {
    const options = { expected: [FaultVO.STATUS_BAD_REQUEST] };
    try {
      if (item instanceof DBProfile) await DriveApi.profilesAdd(item, null, options);
      else await DriveApi.itemsAdd(table, item, profileId, options);
    } catch (reason) {
      const fault = reason as FaultVO;
      if (fault.status !== FaultVO.STATUS_BAD_REQUEST) throw fault;
      if (!(await this.loadObjectById(table, item.id).catch(() => null))) {
        handleFault(fault);
        throw fault;
      }
      item.version = FIRST_VERSION;
      await this._update(table, item, profileId);
    }
  }

  private async _update(table: string, item: DBObject, profileId: string): Promise<void> {
    if (item instanceof DBProfile) await DriveApi.profilesUpdate(item, this.dbProfiles);
    else await this._updateItem(table, item, profileId);
  }

  /** What somebody removes while it is open here is a document of its own from then on: nothing typed is lost. */
  private async _updateItem(table: string, item: DBObject, profileId: string): Promise<void> {
    const state = stateOf(item);
    try {
      await DriveApi.itemsUpdate(item, { expected: [HttpStatuses.CONFLICT, HttpStatuses.NOT_FOUND] });
      this._unanswered.delete(item.id);
    } catch (reason) {
      const fault = reason as FaultVO;
      this._unanswered.set(item.id, [...(this._unanswered.get(item.id) ?? []), state]);
      if (fault.status === HttpStatuses.CONFLICT) {
        await this._goOnFromOwn(table, item, fault);
        await this._updateItem(table, item, profileId);
        return;
      }
      if (fault.status !== HttpStatuses.NOT_FOUND || !(item instanceof DBForm)) throw fault;
      const { id, version } = item;
      Object.assign(item, { id: UIDUtil.createUID2(), version: 0 });
      try {
        await DriveApi.itemsAdd(table, item, profileId);
      } catch (refusal) {
        // The profile is out of reach as well: the document waits as it is until there is another one for it.
        Object.assign(item, { id, version });
        throw refusal;
      }
      DataService.getCollectionByTableName(table, this)?.removeItemById(id);
      DBHelpers.clearTempEditForm(id);
    }
  }

  /** What looks like somebody else's work may be a save of this window whose answer was lost. */
  private async _goOnFromOwn(table: string, item: DBObject, conflict: FaultVO): Promise<void> {
    const stored: DBObject | null = await this.loadObjectById(table, item.id).catch(() => null);
    if (!stored || !this._unanswered.get(item.id)!.includes(stateOf(stored))) {
      handleFault(conflict);
      throw conflict;
    }
    item.version = stored.version;
  }

  override async deleteObject(table: string, item: DBObject, { notify = true, permanent }: DeleteOptions = {}): Promise<void> {
    if (item instanceof DBProfile) await DriveApi.profilesDelete(item, this.dbProfiles, permanent);
    else await DriveApi.itemsDelete(item, DataService.getCollectionByTableName(table, this), permanent);
    if (notify) announce(AppEvent.DB_ITEM_REMOVED, table, item);
  }

  override async restoreObject(table: string, item: DBObject): Promise<void> {
    if (item instanceof DBProfile) await DriveApi.profilesRestore(item);
    else await DriveApi.itemsRestore(item);
    item.deleted = false;
    announce(AppEvent.DB_ITEM_RESTORED, table, item);
  }

  override async moveObject(table: string, item: DBObject, { profileId = null, title = null }: MoveOptions = {}): Promise<void> {
    await DriveApi.itemsMove(item, profileId, title, DataService.getCollectionByTableName(table, this));
    announce(AppEvent.DB_ITEM_UPDATED, table, item);
  }

  /** Nothing of it is on this device. */
  override clearAllUserData(): void {}
}

/** What a document says. */
function stateOf(item: DBObject): string {
  return new Origin(StoredValue.write(item)).digest;
}

function announce(type: string, collection: string, object: DBObject): void {
  AppDispatcher.dispatchEvent(new AppEvent(type, null, { collection, object, profileId: object.profile_id }));
}
