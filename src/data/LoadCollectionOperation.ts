import { ActionCommands } from '#actions/ActionCommands';
import { AppEvent } from '#event/AppEvent';
import { FaultVO } from '#lib/FaultVO';
import { type FaultFunction, Operation, type ResultFunction } from '#lib/Operation';
import { OperationEvent } from '#lib/OperationEvent';
import { SettingsModel } from '#settings/SettingsModel';
import { Version } from '#settings/Version';
import { DictionaryCollection } from './DictionaryCollection';
import { DictionaryFiles } from './DictionaryFiles';
import type { SimpleCollection } from './SimpleCollection';

/**
 * Loads a dictionary from its data file. However many ask for it, the file is read once and all end with that load; after a
 * failed one the next load reads again.
 */
export class LoadCollectionOperation extends Operation {
  private _collection: SimpleCollection | null;

  constructor(
    collection: SimpleCollection | null,
    resultFunction: ResultFunction | null = null,
    faultFunction: FaultFunction | null = null,
  ) {
    super(resultFunction, faultFunction);
    this._collection = collection;
  }

  override execute(): void {
    const collection = this._collection;
    if (!collection) {
      this.applyFault(new FaultVO(1, 'Niepoprawna kolekcja danych'));
    } else if (collection.loaded) {
      console.log('LoadCollectionOperation', 'already loaded', collection.sourceId);
      this.applyResult(collection);
    } else if (collection.loading) {
      console.log('LoadCollectionOperation', 'in loading', collection.sourceId);
      collection.addEventListener(AppEvent.COLLECTION_LOADED, () => this.applyResult(undefined), this);
      collection.addEventListener(OperationEvent.OPERATION_FAULT, ({ fault }) => this.applyFault(fault), this);
    } else {
      this._load(collection);
    }
  }

  override dispose(): void {
    super.dispose();
    this._collection?.removeObjectListeners(this);
    this._collection = null;
  }

  private _load(collection: SimpleCollection): void {
    collection.loading = true;
    const name = collection.sourceId ?? '';
    const list = (globalThis as any)[name];
    if (Array.isArray(list)) {
      console.log('LoadCollectionOperation', 'script collection:', name);
      this._fill(collection, list);
      return;
    }
    console.log('LoadCollectionOperation', 'local collection:', name);
    DictionaryFiles.read([name]).then(
      ({ data, version, collectionName }) => {
        if (collectionName === 'defDruki' && version && version >= Version.currentDrukiVersion) {
          SettingsModel.setProperty(SettingsModel.DRUKI_VERSION, version);
        }
        this._fill(collection, data);
      },
      (fault) => this._fail(collection, fault),
    );
  }

  private _fill(collection: SimpleCollection, data: unknown): void {
    // A collection answers questions only when it counts as loaded; nobody else can ask before this step ends.
    collection.loaded = true;
    try {
      if (!Array.isArray(data)) throw new Error('No list');
      collection.deserializeFromServer(data, null, false);
      if (collection instanceof DictionaryCollection) collection._prepare?.(collection);
      collection.initSearchField();
    } catch (error) {
      console.error('LoadCollectionOperation', 'deserialize error:', error);
      this._fail(collection, error);
      return;
    }
    console.log('LoadCollectionOperation', 'loaded', collection.sourceId);
    this.applyResult(undefined);
    collection.setLoaded();
  }

  private _fail(collection: SimpleCollection, cause: unknown): void {
    collection.loaded = false;
    collection.loading = false;
    collection.source = [];
    const name = collection.title?.toLowerCase() ?? collection.sourceId;
    // Whoever gave up trying again knows.
    const isTold = cause instanceof FaultVO && !cause.showError;
    const fault = new FaultVO(1, `Błąd wczytywania kolekcji danych ${name}`, cause, !isTold);
    this.applyFault(fault);
    // Whoever waits for this load ends with it.
    collection.dispatchEvent(new OperationEvent(OperationEvent.OPERATION_FAULT, fault, collection));
    ActionCommands.handleServiceFault(fault);
  }
}
