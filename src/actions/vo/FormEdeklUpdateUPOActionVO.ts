import { ActionVO } from '../ActionVO';

/** Fetches the receipts of all sent e-declarations. */
export class FormEdeklUpdateUPOActionVO extends ActionVO {
  declare readonly type: 'FormEdeklUpdateUPOActionVO';
}
