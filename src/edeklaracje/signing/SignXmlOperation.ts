import { FaultVO } from '#lib/FaultVO';
import { Operation } from '#lib/Operation';
import { runKavelId } from '../assistant/runKavelId';
import { isSignedCopy } from './isSignedCopy';

const ARGUMENTS = 'old "websocket_sign" "" "pkcssha256" ""';

const OTHER = 'Podpisany został inny dokument niż ta deklaracja. Nic nie zostało wysłane.';

/** Has the assistant sign a declaration; gives the signed one. */
export class SignXmlOperation extends Operation<string> {
  constructor(private readonly _xml: string) {
    super();
  }

  override async execute(): Promise<void> {
    const { exitCode, outData, outFileContent } = await runKavelId(ARGUMENTS, 'Podpisywanie...', this._xml);
    if (exitCode !== 0 || outData !== 'OK' || !outFileContent) {
      throw new FaultVO(exitCode, `Błąd podczas podpisywania dokumentu: ${outData}`);
    }
    if (!isSignedCopy(this._xml, outFileContent)) throw new FaultVO(FaultVO.STATUS_NOT_ALLOWED, OTHER);
    this.applyResult(outFileContent);
  }
}
