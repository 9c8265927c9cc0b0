import { FaultVO } from '#lib/FaultVO';
import { PromiseUtil } from '#log/PromiseUtil';
import type { ActionVO } from './ActionVO';
import { BaseAction } from './BaseAction';

/**
 * Carries a command out in its own time. Every path of `execute` must end the handler with `applyResult`, `applyFault` or
 * `applyCancel`; the first end counts.
 */
export abstract class BaseAsyncAction<A extends ActionVO = ActionVO, S = any> extends BaseAction<A, S> {
  private resolve: ((result: any) => void) | null = null;
  private reject: ((fault: any) => void) | null = null;

  constructor() {
    super();
    this.applyCancel = this.applyCancel.bind(this);
  }

  /** Starts the handler; the promise settles with its end. */
  asyncExecute(): Promise<any> {
    return new Promise((resolve, reject) => {
      this.resolve = resolve;
      this.reject = reject;
      this.executeWrapped();
    });
  }

  /** Runs `execute`; what it throws is reported to the user and ends the handler as its fault. */
  async executeWrapped(): Promise<void> {
    try {
      await this.execute();
    } catch (error) {
      console.warn(this.name, 'caught error/fault:', error);
      if (this.action?.showUncaughtErrors) PromiseUtil.handlePromiseError(error, `BaseAsyncAction > ${this.name}`);
      this.applyFault(error);
    }
  }

  override applyResult(result?: any): void {
    const { resolve } = this;
    super.applyResult(result);
    resolve?.(result);
  }

  override applyFault(fault?: any): void {
    const { reject } = this;
    super.applyFault(fault);
    reject?.(fault);
  }

  applyCancel(): void {
    this.applyFault(new FaultVO(FaultVO.STATUS_CANCELLED));
  }

  override dispose(): void {
    super.dispose();
    this.resolve = null;
    this.reject = null;
  }
}
