import { type FaultFunction, Operation, type ResultFunction } from './Operation';
import { OperationEvent } from './OperationEvent';
import { ProgressEvent } from './ProgressEvent';

export type ProgressFunction = (completed: number, total: number, faults: number) => void;

/**
 * Runs its members all at once and ends, without a value, when the last one has ended. A member's fault is only counted,
 * unless the group is to break on it. The outcome of each member stays on the member.
 */
export class OperationGroup extends Operation<void> {
  protected _operations: Operation[] = [];
  protected _executing = false;
  private _started = 0;
  private _completed = 0;
  private _faults = 0;
  private _progressFunction: ProgressFunction | null;
  private readonly _breakOnFault: boolean;
  private readonly _onResult = (event: OperationEvent) => this._memberEnded(event.target);
  private readonly _onFault = (event: OperationEvent) => this._memberFailed(event);

  constructor(
    resultFunction: ResultFunction<void> | null = null,
    faultFunction: FaultFunction | null = null,
    progressFunction: ProgressFunction | null = null,
    breakOnFault = false,
  ) {
    super(resultFunction, faultFunction);
    this._progressFunction = progressFunction;
    this._breakOnFault = breakOnFault;
  }

  get operations(): Operation[] {
    return this._operations;
  }

  get operationsCompleted(): number {
    return this._completed;
  }

  get operationsTotal(): number {
    return this._operations.length;
  }

  /** How many members ended with a fault. */
  get faults(): number {
    return this._faults;
  }

  get executing(): boolean {
    return this._executing;
  }

  isEmpty(): boolean {
    return !this._operations.length;
  }

  /** Appends a member, also while the group is running. */
  add(operation: Operation | null): void {
    if (!operation) {
      console.error(this.name, "Parameter 'command' must be non null!");
      return;
    }
    this._operations.push(operation);
    if (this._executing) this.startWaiting();
  }

  override execute(): void {
    if (this._executing) {
      console.warn(this.name, 'Already executing!');
    } else if (this.isEmpty()) {
      console.warn(this.name, 'No operations to execute!');
      this.applyResult();
    } else {
      this._executing = true;
      this.startWaiting();
    }
  }

  override interrupt(): void {
    if (this._executing) {
      for (const operation of this.getRunning()) {
        operation.removeObjectListeners(this);
        try {
          operation.interrupt();
        } catch (error) {
          console.warn(`Can't interrupt operation ${operation.name}, error:`, error);
        }
      }
    }
    this._executing = false;
    super.interrupt();
  }

  /** Empties the group for another use. */
  clear(): void {
    for (const operation of this._operations) operation.result = null;
    this._operations = [];
    this._started = 0;
    this._completed = 0;
    this._faults = 0;
    this._executing = false;
    this._ended = false;
  }

  override dispose(): void {
    super.dispose();
    this._progressFunction = null;
  }

  /** Starts the members whose turn has come. */
  protected startWaiting(): void {
    while (this._started < this._operations.length && !this.isOver()) this.start(this._operations[this._started++]);
  }

  protected start(operation: Operation): void {
    operation.addEventListener(OperationEvent.OPERATION_RESULT, this._onResult, this);
    operation.addEventListener(OperationEvent.OPERATION_FAULT, this._onFault, this);
    // The fault comes as an event.
    operation.asyncExecute().catch(() => {});
  }

  protected getRunning(): Operation[] {
    return this._operations;
  }

  /** Goes on after a member that was not the last one to end. */
  protected goOn(): void {}

  private _memberFailed(event: OperationEvent): void {
    this._faults++;
    if (!this._breakOnFault) {
      this._memberEnded(event.target);
      return;
    }
    for (const operation of this._operations) operation.removeObjectListeners(this);
    this.applyFault(event.fault);
  }

  private _memberEnded(operation: Operation): void {
    operation.removeObjectListeners(this);
    this._completed++;
    this._reportProgress();
    if (this._completed === this._operations.length) {
      this._executing = false;
      this.applyResult();
    } else {
      this.goOn();
    }
  }

  /** Whoever watches must not be able to stop the work. */
  private _reportProgress(): void {
    const total = this._operations.length;
    try {
      this._progressFunction?.(this._completed, total, this._faults);
      this.dispatchEvent(new ProgressEvent(ProgressEvent.PROGRESS, this._completed, total));
    } catch (error) {
      console.error(this.name, 'progress listener failed', error);
    }
  }
}
