import { now } from '#util/clock';

export class EdeklaracjeUtil {
  /** The year whose income authorises a declaration that leaves on that day without a signature. */
  static getPrzychodRok(day = now()): number {
    return day.getFullYear() - 2;
  }
}
