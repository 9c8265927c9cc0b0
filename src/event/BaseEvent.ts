import { ClassUtil } from '#util/ClassUtil';
import { UIDUtil } from '#util/UIDUtil';

/** A notice that travels through a listener list. */
export class BaseEvent {
  readonly type: string;
  readonly target: any;
  private _id?: string;
  private _defaultPrevented = false;

  constructor(type: string, target: any = null) {
    this.type = type;
    this.target = target;
  }

  /** Made on first read: most events come and go without anybody asking for it. */
  get id(): string {
    return (this._id ??= UIDUtil.createUID());
  }

  get name(): string {
    return ClassUtil.getClassName(this)!;
  }

  /** Asks the sender to skip its default step. */
  preventDefault(): void {
    this._defaultPrevented = true;
  }

  isDefaultPrevented(): boolean {
    return this._defaultPrevented;
  }
}
