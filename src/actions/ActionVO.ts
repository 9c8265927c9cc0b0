import { ClassUtil } from '#util/ClassUtil';
import { UIDUtil } from '#util/UIDUtil';

/** A command: what is to be done, its arguments, and afterwards its outcome. */
export class ActionVO {
  /** The name under which handlers are registered: the class name unless the command is made with a type. */
  type: string;
  uid = UIDUtil.createUID2();
  /** Whether an error that escapes an asynchronous handler is reported to the user. */
  showUncaughtErrors = true;
  /** Set by a handler to keep those of lower priority from running. */
  preventNext = false;
  result?: any;
  /** A `FaultVO`, or whatever a handler threw. */
  fault?: any;

  constructor(type = '') {
    this.type = type || this.name;
  }

  get name(): string {
    return ClassUtil.getClassName(this)!;
  }

  /** The type, for handlers that still ask in this way. */
  get id(): string {
    console.warn(this.name, this.type, "DEPRECATED: use 'type' field instead 'id'");
    return this.type;
  }

  /** Copies the own members of `values` onto the command, and returns it. */
  assign(values: Partial<this>): this {
    return Object.assign(this, values);
  }

  toString(): string {
    return this.type;
  }
}
