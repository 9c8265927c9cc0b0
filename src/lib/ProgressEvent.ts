import { SimpleEvent } from '#event/SimpleEvent';

/** How far a group or a sequence of operations has come. */
export class ProgressEvent extends SimpleEvent {
  static readonly PROGRESS = 'progress';

  readonly completed: number;
  readonly total: number;

  constructor(type: string, completed = 0, total = 0, target: any = null) {
    super(type, target);
    this.completed = completed;
    this.total = total;
  }
}
