import { BaseEvent } from './BaseEvent';

/** An event with a payload. */
export class SimpleEvent extends BaseEvent {
  /** A record or a collection changed; the payload names the member, if it is one. */
  static readonly CHANGE = 'change';
  /** One value of a form's values object changed; the payload carries the field name and the new value. */
  static readonly VALUE_CHANGE = 'valueChange';

  readonly payload: any;

  constructor(type: string, target: any = null, payload: any = null) {
    super(type, target);
    this.payload = payload;
  }

  get data(): any {
    return this.payload;
  }
}
