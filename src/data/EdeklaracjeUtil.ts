import { now } from '#util/clock';

export class EdeklaracjeUtil {
  /** The year whose income authorises a declaration without a signature. */
  static getPrzychodRok(): number {
    return now().getFullYear() - 2;
  }
}
