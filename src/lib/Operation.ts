import { EventDispatcher } from '#event/EventDispatcher';
import { T } from '#texts/T';
import { ClassUtil } from '#util/ClassUtil';
import { UIDUtil } from '#util/UIDUtil';
import { FaultVO } from './FaultVO';
import { OperationEvent } from './OperationEvent';

export type ResultFunction<R = any> = (result: R) => void;
export type FaultFunction = (fault: FaultVO) => void;

/**
 * An asynchronous step: started once, ended once, with a result or a fault. Its owner learns of the end through a
 * callback, an event and a promise.
 */
export class Operation<R = any> extends EventDispatcher {
  readonly uid = UIDUtil.createUIDSimple();
  /** The step's name for the user. */
  title = '';
  resultFunction: ResultFunction<R> | null;
  faultFunction: FaultFunction | null;
  result?: R | null;
  /** The fault as it was passed, before its conversion. */
  fault?: any;
  protected resolve?: (result: R) => void;
  protected reject?: (fault: FaultVO) => void;
  protected _ended = false;
  private _interrupted = false;

  constructor(resultFunction: ResultFunction<R> | null = null, faultFunction: FaultFunction | null = null) {
    super();
    this.resultFunction = resultFunction;
    this.faultFunction = faultFunction;
    // Handed on as plain callbacks to service calls, dialogs and timers.
    this.applyResult = this.applyResult.bind(this);
    this.applyFault = this.applyFault.bind(this);
    this.applyCancel = this.applyCancel.bind(this);
  }

  get interrupted(): boolean {
    return this._interrupted;
  }

  get name(): string {
    return `${this.title || ClassUtil.getClassName(this)},${this.uid}`;
  }

  /** Does the work and ends, at once or later, with `applyResult` or `applyFault`. */
  execute(): void | Promise<void> {}

  /** Starts the operation; the promise settles with its end. Whatever `execute` throws becomes the fault. */
  asyncExecute(): Promise<R> {
    this._ended = false;
    return new Promise((resolve, reject) => {
      this.resolve = resolve;
      this.reject = reject;
      this._run();
    });
  }

  /**
   * Ends the operation with a result; later ends change nothing. When the result function fails, the owner could not take
   * the result in, and the operation ends with that fault instead.
   */
  applyResult(result: R): void {
    if (this.isOver()) return;
    this._ended = true;
    this.result = result;
    try {
      this.resultFunction?.(result);
    } catch (error) {
      console.error(this.name, 'result function failed', error);
      this._ended = false;
      this.applyFault(error);
      return;
    }
    this.resolve?.(result);
    this._announce(OperationEvent.OPERATION_RESULT, result);
  }

  /** Ends the operation with a fault, which may be given as a thrown error or left out; later ends change nothing. */
  applyFault(value?: unknown): void {
    if (this.isOver()) return;
    this._ended = true;
    this.fault = value;
    const fault = this.toFault(value);
    this.reject?.(fault);
    try {
      this.faultFunction?.(fault);
    } finally {
      this._announce(OperationEvent.OPERATION_FAULT, fault);
    }
  }

  applyCancel(): void {
    this.applyFault(new FaultVO(FaultVO.STATUS_CANCELLED));
  }

  /** Forsakes the operation: nobody hears of its end any more. */
  interrupt(): void {
    console.log(this.name, 'interrupt');
    this._interrupted = true;
    this.dispose();
  }

  dispose(): void {
    this.resultFunction = null;
    this.faultFunction = null;
  }

  protected isOver(): boolean {
    return this._ended || this._interrupted;
  }

  /** The fault that a value given to `applyFault` stands for. */
  protected toFault(value: any): FaultVO {
    if (!value) return new FaultVO(FaultVO.STATUS_INTERNAL_SERVER_ERROR, T.unknownError);
    if (!(value instanceof Error)) return value;
    const fault = FaultVO.parseError(value)!;
    if (fault.status === FaultVO.STATUS_SERVICE_UNAVAILABLE) return fault;
    return new FaultVO(501, value.stack ? `${value.message} stack:${value.stack}` : value.message, value);
  }

  private async _run(): Promise<void> {
    try {
      await this.execute();
    } catch (error) {
      if (this.isOver()) console.error(this.name, 'failed after its end', error);
      else this.applyFault(error);
    }
  }

  private _announce(type: string, value: R | FaultVO): void {
    this.dispatchEvent(new OperationEvent(type, value, this));
    this.dispose();
  }
}
