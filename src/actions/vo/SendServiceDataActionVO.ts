import { ActionsTypes } from '../ActionsTypes';
import { ActionVO } from '../ActionVO';
import type { DBForm } from './documents';

/** Reports a problem or a suggestion to the service. */
export class SendServiceDataActionVO extends ActionVO {
  declare readonly type: typeof ActionsTypes.APP_SERVICE_SEND_DATA;

  constructor(
    public description = '',
    /** Offers the user's documents for attachment. */
    public addDocuments = false,
    /** Documents that the program adds. */
    public internalDocs: any[] = [],
    public forms: DBForm[] = [],
  ) {
    super(ActionsTypes.APP_SERVICE_SEND_DATA);
  }
}
