import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { SettingsModel } from '#settings/SettingsModel';
import { ownWindow } from '#util/ownWindow';

/**
 * The account under which this window works on a document, or none. What has been typed stays under the one in which that was
 * begun, whoever logs in or out meanwhile.
 */
export function workedUnder(id: string): string | null {
  const read = (part: string) => SettingsModel.getTempProperty(`${part}.${id}.${ownWindow()}`);
  return read('formXML') === null ? KavelDriveStatus.owner : read('formOwner');
}
