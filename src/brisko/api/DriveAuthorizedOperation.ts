import type { FaultVO } from '#lib/FaultVO';
import { Operation } from '#lib/Operation';
import { BaseServiceDefaults } from '#net/BaseServiceDefaults';
import { BaseServiceLoadOperation, type RequestOptions } from '#net/BaseServiceLoadOperation';
import { CommonApiUtil } from '#net/CommonApiUtil';
import { UserApiState } from '#settings/UserApiState';
import { T } from '#texts/T';
import { handleFault } from './handleFault';

type Passed = 'autoWaitTime' | 'data' | 'method' | 'responseType' | 'silentFail' | 'waitTitle';

export interface DriveRequestOptions extends Pick<RequestOptions, Passed> {
  /** Tells the user when the drive has a newer version of what was sent. */
  notifyFault?: boolean;
  /** Refusals for which the caller has an answer: nobody is told of them. */
  expected?: readonly number[];
  contentType?: string;
}

/** One request in the name of the account, whose login is renewed first where it has to be. */
export class DriveAuthorizedOperation<R = any> extends Operation<R> {
  private request: BaseServiceLoadOperation<R> | null = null;

  constructor(
    private readonly url: string,
    private readonly options: DriveRequestOptions = {},
  ) {
    super();
  }

  override async execute(): Promise<void> {
    const { contentType, expected, notifyFault, waitTitle = T.wczytywanieDanych, ...others } = this.options;
    try {
      await UserApiState.OAUTH_CLIENT?.authorize();
      if (this.isOver()) return;
      const headers = CommonApiUtil.generateDefaultHeaders(true, true, CommonApiUtil.createRequestId());
      if (contentType) headers.set('Content-Type', contentType);
      const { MAX_RETRIES: retriedCount } = BaseServiceDefaults;
      const request = { ...others, headers, retriedCount, waitTitle, absoluteUrl: true, credentials: 'include' } as const;
      this.request = new BaseServiceLoadOperation(this.url, request);
      this.applyResult(await this.request.asyncExecute());
    } catch (fault) {
      const isTold = !others.silentFail && !expected?.includes((fault as FaultVO).status);
      if (isTold) handleFault(fault as FaultVO, notifyFault);
      this.applyFault(fault);
    }
  }

  override interrupt(): void {
    this.request?.interrupt();
    super.interrupt();
  }
}
