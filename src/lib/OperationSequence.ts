import type { Operation } from './Operation';
import { OperationGroup } from './OperationGroup';
import { ProgressEvent } from './ProgressEvent';

/** Runs its members one after another and shows the title of the one that runs. */
export class OperationSequence extends OperationGroup {
  /** Milliseconds between the end of one member and the start of the next. */
  nextOperationDelay = 0;
  private _currentOperation: Operation | null = null;
  private _starting = false;
  private _pausing = false;
  private readonly _onProgress = () => this._takeTitle();

  get currentOperation(): Operation | null {
    return this._currentOperation;
  }

  /** The member that is to run next, or null when all have ended. */
  next(): Operation | null {
    return this._operations[this.operationsCompleted] ?? null;
  }

  override execute(): void {
    if (this.isEmpty()) this.applyResult();
    else super.execute();
  }

  override dispose(): void {
    super.dispose();
    this._currentOperation = null;
  }

  /** A loop, for members that end at once would otherwise start each other ever deeper in the stack. */
  protected override startWaiting(): void {
    if (this._starting) return;
    this._starting = true;
    while (!this._currentOperation && !this._pausing && !this.isOver()) this.start(this.next()!);
    this._starting = false;
  }

  protected override start(operation: Operation): void {
    this._currentOperation = operation;
    this._takeTitle();
    operation.addEventListener(ProgressEvent.PROGRESS, this._onProgress, this);
    super.start(operation);
  }

  protected override getRunning(): Operation[] {
    return this._currentOperation ? [this._currentOperation] : [];
  }

  protected override goOn(): void {
    this._currentOperation = null;
    if (!this.nextOperationDelay) {
      this.startWaiting();
      return;
    }
    this._pausing = true;
    setTimeout(() => {
      this._pausing = false;
      this.startWaiting();
    }, this.nextOperationDelay);
  }

  private _takeTitle(): void {
    if (this._currentOperation?.title) this.title = this._currentOperation.title;
  }
}
