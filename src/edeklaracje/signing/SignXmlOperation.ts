import { FaultVO } from '#lib/FaultVO';
import { Operation } from '#lib/Operation';
import { runKavelId } from '../assistant/runKavelId';

const ARGUMENTS = 'old "websocket_sign" "" "pkcssha256" ""';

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
    this.applyResult(outFileContent);
  }
}
