import { FaultVO } from '#lib/FaultVO';
import { deployment } from '#settings/deployment';
import { T } from '#texts/T';
import { ArgsObject } from '../assistant/ArgsObject';
import { runKavelId } from '../assistant/runKavelId';

/** Has the assistant log in on the state's portal and read there; gives what it has read, for the server to understand. */
export async function readFromTep(args: unknown[]): Promise<string> {
  const { exitCode, outData, outFileContent } = await runKavelId(
    ArgsObject.ofPortal(...args).getLine(),
    `Wczytywanie danych z portalu ${deployment.government.portalName}`,
  );
  if (exitCode === 0 && outData === null && outFileContent?.includes('xml')) return outFileContent;
  const { status = 0, value } = readFault(outData) ?? readFault(outFileContent?.replace('|||||\r\n', '')) ?? {};
  throw new FaultVO(status, status === FaultVO.STATUS_BAD_REQUEST ? value : T.fault0);
}

function readFault(text: string | null | undefined): { status?: number; value?: string } | null {
  try {
    return JSON.parse(text!);
  } catch {
    return null;
  }
}
