import { BaseService } from '#net/BaseService';
import { Config } from '#settings/Config';

/** What the drive server says of itself. */
interface DriveInfo {
  settings?: { APP?: { VERSION: string; VERSION_LABEL: string; ENV_SETTINGS_NAME: string } };
}

/** The version of the drive server; empty when there is none that answers. */
export async function loadDriveVersion(): Promise<string> {
  if (!Config.BRISKO_DRIVE_URL) return '';
  try {
    const { result } = await ask<DriveInfo>(Config.BRISKO_DRIVE_URL, 'configurations/info', true);
    const { ENV_SETTINGS_NAME, VERSION, VERSION_LABEL } = result.settings!.APP!;
    return `Wersja: ${VERSION} ${VERSION_LABEL} [${ENV_SETTINGS_NAME}]`;
  } catch (error) {
    console.warn('DriveApi.appInfo - niepowodzenie w trakcie pobrania konfiguracji backend', error);
    return '';
  }
}

/** Has the drive server answer in a certain way; whoever is told of faults is told of this one. */
export async function askForAnswer(name: string, server = Config.BRISKO_DRIVE_URL): Promise<unknown> {
  return (await ask<unknown>(server, `debug/test_response_${name}`)).result;
}

function ask<R>(server: string, path: string, silentFail = false): Promise<{ result: R }> {
  return BaseService.load(`${server}/api/${path}`, { absoluteUrl: true, silentFail });
}
