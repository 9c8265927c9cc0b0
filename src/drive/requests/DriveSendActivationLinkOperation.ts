import { KavelDriveRoutes } from '#settings/KavelDriveRoutes';
import { DriveBaseOperation } from './DriveBaseOperation';

/** Sends the mail again that confirms a new account. */
export class DriveSendActivationLinkOperation extends DriveBaseOperation {
  constructor(email: string) {
    super(KavelDriveRoutes.API_RESEND_ACTIVATION_LINK, { email }, { needsBearer: false });
  }
}
