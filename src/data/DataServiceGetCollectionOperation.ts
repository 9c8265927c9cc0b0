import { UIActions } from '#actions/UIActions';
import { type FaultFunction, Operation, type ResultFunction } from '#lib/Operation';
import { DataService } from './DataService';
import type { SimpleCollection } from './SimpleCollection';

/** Reads one table of a data service and ends with its items. */
export class DataServiceGetCollectionOperation extends Operation<SimpleCollection> {
  /** What a service gives to interrupt its reading with. */
  private _load: { interrupt?(): void } | null = null;

  constructor(
    private readonly _table: string,
    private readonly _profileId: string | null,
    private readonly _headerOnly = false,
    private readonly _loadDeleted = false,
    resultFunction: ResultFunction<SimpleCollection> | null = null,
    faultFunction: FaultFunction | null = null,
    private readonly _service = DataService.currentService,
    private readonly _filters: unknown = null,
    private readonly _target: SimpleCollection | null = null,
    private readonly _showNotify = false,
    private readonly _notifyText = 'Pobrano kolekcję danych',
  ) {
    super(resultFunction, faultFunction);
  }

  override execute(): void {
    const onResult = (items: SimpleCollection) => {
      if (this._showNotify) UIActions.showNotify(this._notifyText);
      this.applyResult(items);
    };
    const { _table, _profileId, _headerOnly, _loadDeleted, _filters, _target } = this;
    this._load = this._service!.getCollection(
      _table,
      onResult,
      _profileId,
      _headerOnly,
      _loadDeleted,
      this.applyFault,
      true,
      _filters,
      _target,
    ) as typeof this._load;
  }

  override interrupt(): void {
    super.interrupt();
    this._load?.interrupt?.();
  }
}
