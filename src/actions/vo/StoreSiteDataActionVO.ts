import { ActionVO } from '../ActionVO';

export class StoreSiteDataActionVO extends ActionVO {
  /** Keeps returns off the device. */
  value = false;
}
