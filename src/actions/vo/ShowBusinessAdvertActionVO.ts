import { ActionVO } from '../ActionVO';

export class ShowBusinessAdvertActionVO extends ActionVO {
  declare readonly type: 'ShowBusinessAdvertActionVO';
  /** A value of `BusinessAdvertTypes`. */
  advertType!: string;
  /** The setting that counts how often the advert was shown. */
  settingsProp!: string;
  data?: any;
}
