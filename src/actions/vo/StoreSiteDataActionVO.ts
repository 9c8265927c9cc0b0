import { ActionVO } from '../ActionVO';

export class StoreSiteDataActionVO extends ActionVO {
  declare readonly type: 'StoreSiteDataActionVO';
  /** Keeps returns off the device. */
  value = false;
}
