import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Operation } from '#lib/Operation';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { Dialogs } from '#ui/Dialogs';

/** An import from the state's portal. There is one at a time: another one that is started meanwhile does nothing. */
export abstract class PreparedReturnOperation<R = DaneKreatora> extends Operation<R> {
  static LOADING = false;

  protected _disposed = false;
  private _isRunning = false;

  constructor(protected readonly _dane: DaneKreatora) {
    super();
  }

  override async execute(): Promise<void> {
    if (PreparedReturnOperation.LOADING) return;
    PreparedReturnOperation.LOADING = this._isRunning = true;
    // Whoever leaves the page has given the import up: its answer would replace what he types elsewhere.
    AppDispatcher.addEventListener(AppEvent.APP_FULL_ROUTE_CHANGE, () => this.applyCancel(), this);
    try {
      await this._import();
    } finally {
      this._release();
    }
  }

  /** The whole import, up to its end. */
  protected abstract _import(): Promise<void>;

  override dispose(): void {
    super.dispose();
    this._disposed = true;
    this._release();
  }

  private _release(): void {
    if (!this._isRunning) return;
    PreparedReturnOperation.LOADING = this._isRunning = false;
    AppDispatcher.removeObjectListeners(this);
    Dialogs.waitHide();
  }
}
