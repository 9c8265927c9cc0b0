import { ClassUtil } from '#util/ClassUtil';
import { UIDUtil } from '#util/UIDUtil';
import type { ActionVO } from './ActionVO';

/** Carries a command out before `execute` returns. Made anew for every dispatch. */
export abstract class BaseAction<A extends ActionVO = ActionVO, S = any> {
  readonly uid = UIDUtil.createUIDSimple();
  /** Given by the dispatcher; gone once the handler has ended. */
  action!: A;
  /** The store that registered the handler; gone like `action`. */
  store!: S;

  constructor() {
    // Handed on as plain callbacks, mostly to operations.
    this.applyResult = this.applyResult.bind(this);
    this.applyFault = this.applyFault.bind(this);
  }

  get name(): string {
    return ClassUtil.getClassName(this)!;
  }

  /** Does the work and ends with `applyResult` or `applyFault`, or with neither when there is nothing to report. */
  abstract execute(): void | Promise<void>;

  applyResult(result?: any): void {
    if (this.action) this.action.result = result;
    this.dispose();
  }

  applyFault(fault?: any): void {
    if (this.action) this.action.fault = fault;
    this.dispose();
  }

  dispose(): void {
    this.action = null as never;
    this.store = null as never;
  }
}
