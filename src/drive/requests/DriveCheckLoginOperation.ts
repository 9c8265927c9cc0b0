import { KavelDriveRoutes } from '#settings/KavelDriveRoutes';
import { DriveBaseOperation } from './DriveBaseOperation';

/** Asks whether the login is still good. */
export class DriveCheckLoginOperation extends DriveBaseOperation {
  constructor() {
    super(KavelDriveRoutes.API_CHEK_AUTH);
  }
}
