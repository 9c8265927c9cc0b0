import { SimpleEvent } from '#event/SimpleEvent';
import type { FaultVO } from './FaultVO';

/** The end of an operation. */
export class OperationEvent extends SimpleEvent {
  static readonly OPERATION_RESULT = 'operationResult';
  static readonly OPERATION_FAULT = 'operationFault';

  readonly result?: any;
  readonly fault?: FaultVO;

  constructor(type: string, value: any, target: any = null) {
    super(type, target);
    if (type === OperationEvent.OPERATION_RESULT) this.result = value;
    else this.fault = value;
  }
}
