import { KavelDriveRoutes } from '#settings/KavelDriveRoutes';
import { DriveBaseOperation } from './DriveBaseOperation';

/** Deletes the account with all that it keeps. */
export class DriveDeleteAccountOperation extends DriveBaseOperation {
  constructor(username: string, password: string) {
    super(KavelDriveRoutes.API_DELETE_ACCOUNT, { username, password }, { loadMessage: 'Usuwanie konta' });
  }
}
