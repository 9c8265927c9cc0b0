/** One reply of the signing assistant. */
export class KavelIdResponse {
  readonly requestId: string;
  /** 0 when all went well, else a number of Windows. */
  readonly exitCode: number;
  readonly outData: string | null;
  readonly outFileContent: string | null;

  /** A text that is no reply throws. */
  constructor(text: string) {
    const reply = JSON.parse(text);
    if (!['ExitCode', 'OutData', 'OutFileContent', 'RequestId'].every((name) => name in reply)) {
      throw new Error('Kavel [ID] invalid response structure.');
    }
    this.requestId = reply.RequestId;
    this.exitCode = reply.ExitCode;
    this.outData = reply.OutData;
    this.outFileContent = reply.OutFileContent;
  }
}
