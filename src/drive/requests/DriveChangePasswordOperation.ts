import { KavelDriveRoutes } from '#settings/KavelDriveRoutes';
import { DriveBaseOperation } from './DriveBaseOperation';

/** Changes the password of the account. */
export class DriveChangePasswordOperation extends DriveBaseOperation {
  constructor(oldPassword: string, newPassword: string) {
    super(
      KavelDriveRoutes.API_CHANGE_PASSWORD,
      { oldPassword, newPassword, newPassword_confirmation: newPassword },
      { loadMessage: 'Zmiana hasła' },
    );
  }
}
