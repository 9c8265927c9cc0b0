import { KavelDriveManagerConfig } from '#settings/KavelDriveManagerConfig';
import { KavelDriveRoutes } from '#settings/KavelDriveRoutes';
import type { KavelDriveLoginRegisterVO } from '../KavelDriveLoginRegisterVO';
import { DriveBaseOperation } from './DriveBaseOperation';

/** Makes an account, which its owner then confirms by mail. */
export class DriveRegisterOperation extends DriveBaseOperation {
  constructor(data: KavelDriveLoginRegisterVO) {
    const fields = {
      name: data.firstName,
      email: data.login,
      email_confirmation: data.loginConfirm,
      password: data.password,
      password_confirmation: data.password,
      elektroniczna: data.elektroniczna ? 'on' : 'off',
      marketing: data.marketingowa ? 'on' : 'off',
      regulamin: data.regulamin ? 'on' : 'off',
      platforma: KavelDriveManagerConfig.platform,
    };
    super(KavelDriveRoutes.API_REGISTER, fields, { needsBearer: false, loadMessage: 'Rejestrowanie' });
  }
}
