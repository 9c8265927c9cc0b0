/** Passed among the arguments of a console call: the request that the line is about, and whether the line may be sent. */
export class LogAdditionalData {
  readonly requestId: string | null;
  readonly sendLog: boolean;

  constructor(requestId: string | null = null, sendLog = true) {
    this.requestId = requestId;
    this.sendLog = sendLog;
  }
}
