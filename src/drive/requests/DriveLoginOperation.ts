import { KavelDriveRoutes } from '#settings/KavelDriveRoutes';
import { DriveBaseOperation } from './DriveBaseOperation';

/** Logs in with an address and its password. */
export class DriveLoginOperation extends DriveBaseOperation {
  constructor(username: string, password: string) {
    super(KavelDriveRoutes.API_LOGIN, { username, password }, { needsBearer: false, isLogin: true, loadMessage: 'Logowanie' });
  }
}
