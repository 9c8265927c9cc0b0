import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

export class SendDriveSaveErrorActionVO extends ActionVO {
  declare readonly type: 'SendDriveSaveErrorActionVO';
  /** The returns that could not be saved to the drive. */
  forms: DBForm[] = [];
  /** The server's answer. */
  responseData?: any;
  faultStatus?: number | null;
}
