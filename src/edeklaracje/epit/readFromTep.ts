import { FaultVO } from '#lib/FaultVO';
import { deployment } from '#settings/deployment';
import { SettingsModel } from '#settings/SettingsModel';
import { T } from '#texts/T';
import { runKavelId } from '../assistant/runKavelId';

/** Has the assistant log in on the state's portal and read there; gives what it has read, for the server to understand. */
export async function readFromTep(args: unknown[]): Promise<string> {
  const name = SettingsModel.getProperty(SettingsModel.TEP_MOCK) ? 'epit_mock' : 'epit';
  const line = ['old', ...[name, '', ...args].map(quote)].join(' ');
  const { exitCode, outData, outFileContent } = await runKavelId(
    line,
    `Wczytywanie danych z portalu ${deployment.government.portalName}`,
  );
  if (exitCode === 0 && outData === null && outFileContent?.includes('xml')) return outFileContent;
  const { status = 0, value } = readFault(outData) ?? readFault(outFileContent?.replace('|||||\r\n', '')) ?? {};
  throw new FaultVO(status, status === FaultVO.STATUS_BAD_REQUEST ? value : T.fault0);
}

/** A word of the command line. A backslash before the closing quote would take it in: the last ones are written twice. */
function quote(value: unknown): string {
  const text = String(value || '').replaceAll('"', '');
  return `"${text}${/\\*$/.exec(text)![0]}"`;
}

function readFault(text: string | null | undefined): { status?: number; value?: string } | null {
  try {
    return JSON.parse(text!);
  } catch {
    return null;
  }
}
