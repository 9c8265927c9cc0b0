import { KavelDriveRoutes } from '#settings/KavelDriveRoutes';
import type { DiffEntry } from '../sync/decide';
import { describeApplication } from '../transfer/describeForm';
import { DriveBaseOperation } from './DriveBaseOperation';

/** Removes the copy of a record that the drive has told of. */
export class DriveUpdateFileOperation extends DriveBaseOperation {
  constructor(
    fileId: string,
    { cloudDate = '0', profilename, profileyear, title }: DiffEntry,
    { isnoneditable = 'false', ...description }: Record<string, string> = {},
  ) {
    const fields = {
      tableName: 'forms',
      title,
      fileId,
      dateMod: cloudDate,
      isDeleted: true,
      profileName: profilename,
      profileYear: profileyear,
      isNoneditable: isnoneditable,
      ...describeApplication(),
      ...description,
    };
    const texts = Object.entries(fields).map(([name, value]) => [name, String(value ?? null)]);
    super(KavelDriveRoutes.API_UPDATE_FILE, Object.fromEntries(texts));
  }
}
