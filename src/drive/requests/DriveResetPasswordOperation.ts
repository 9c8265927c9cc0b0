import { KavelDriveRoutes } from '#settings/KavelDriveRoutes';
import { DriveBaseOperation } from './DriveBaseOperation';

/** Asks for a mail with which a new password can be set. */
export class DriveResetPasswordOperation extends DriveBaseOperation {
  constructor(email: string, serviceConsent: boolean) {
    super(
      KavelDriveRoutes.API_RESET_PASSWORD,
      { email, zgodaObsluga: String(serviceConsent) },
      { loadMessage: 'Resetowanie hasła' },
    );
  }
}
