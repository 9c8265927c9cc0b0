import { BriskoActions } from '#documents/BriskoActions';
import { BusinessAdvertTypes } from '#documents/BusinessAdvertTypes';
import { KavelDriveManager } from '#drive/KavelDriveManager';
import { StatEvents } from '#log/StatEvents';
import { Stats } from '#log/Stats';
import type { DBForm } from '#model/DBForm';
import { Config } from '#settings/Config';
import { SettingsModel } from '#settings/SettingsModel';
import { isAtWork } from '#ui/isAtWork';
import { PopupManager } from '#ui/PopupManager';
import { safeParseInt } from '#util/conversions';
import { MathUtil } from '#util/MathUtil';
import { type RatingKind, RatingService } from './RatingService';

const { ADVERT_BUSINESS_SHOWN, ADVERT_PATRONITE_SHOWN, ADVERT_RATING_SHOWN } = SettingsModel;
const NEVER = -1;
/** Milliseconds between two offers. */
const PAUSE = 2000;
/** Of a hundred people so many are asked for a review, and the others for a recommendation. */
const REVIEWS = 69;
const KSEF_SHARE = 0.3;
/** Pixels of the window from which a banner and the page have room. */
const MIN_HEIGHT = 500;

/** Decides what is offered to somebody who did not ask for it. `force` shows it in any case. */
export class BriskoRatingService {
  /** Once in a run is enough, however many returns a family sends. */
  static wasOffered = false;
  private static wasDriveOffered = false;

  /** The receipt of a return has been seen, and the work is done. */
  static offerAfterReceipt(form: DBForm): void {
    // Whoever has gone on to something else is left in peace, and where there is no room nothing is offered.
    const hasRoom = !PopupManager.instance!.numOverlays && window.innerHeight >= MIN_HEIGHT;
    if (BriskoRatingService.wasOffered || isAtWork() || !hasRoom) return;
    // That the return is safe comes first, the rest when that is settled.
    if (!BriskoRatingService.wasDriveOffered && KavelDriveManager.isOffered()) {
      BriskoRatingService.wasDriveOffered = true;
      const goOn = () => setTimeout(() => BriskoRatingService.offerAfterReceipt(form), PAUSE);
      BriskoActions.showCloudRegisterLoginDialog(goOn);
      return;
    }
    BriskoRatingService.wasOffered = true;
    if (form.isBusinessPIT() && !Config.NATIVE_SHELL) BriskoRatingService.showBusinessAdvert();
    else BriskoRatingService.promptForRating();
  }

  static promptForRating(force = false, kind: RatingKind | null = null): void {
    if (!force && countOf(ADVERT_RATING_SHOWN) === NEVER) return;
    if (Config.NATIVE_SHELL) {
      void RatingService.gotoStore();
      Stats.trackEvent(StatEvents.RATING_RATE_FROM_DIALOG);
      return;
    }
    const drawn = MathUtil.getRandomInt(1, 100) > REVIEWS ? 'fb' : 'google';
    const chosen = (force && kind) || drawn;
    if (!RatingService.pageOf(chosen)) return;
    if (chosen === 'fb') Stats.trackEvent(StatEvents.RATING_DIALOG_SHOWN);
    RatingService.ask(chosen, () => {
      void RatingService.gotoStore(chosen);
      Stats.trackEvent(chosen === 'fb' ? StatEvents.RATING_FB_FROM_DIALOG : StatEvents.RATING_RATE_FROM_DIALOG);
    });
  }

  static showBusinessAdvert(force = false): void {
    if (!Config.BRISKO_URL || !countShowing(ADVERT_BUSINESS_SHOWN, force)) return;
    BriskoActions.showBusinessAdvert(Math.random() < KSEF_SHARE ? BusinessAdvertTypes.KSEF : BusinessAdvertTypes.LOTWEN);
  }

  /** `opp` is the number of the organisation that was given a share of the tax. */
  static showPatroniteAdvert(data: { opp: string }, force = false): void {
    if (!countShowing(ADVERT_PATRONITE_SHOWN, force)) return;
    BriskoActions.showBusinessAdvert(BusinessAdvertTypes.PATRONITE, ADVERT_PATRONITE_SHOWN, data);
  }
}

function countOf(key: string): number {
  return safeParseInt(SettingsModel.getProperty(key));
}

/** Whether an advert may be shown; counts it, unless the user wants none. */
function countShowing(key: string, force: boolean): boolean {
  const count = countOf(key);
  if (count === NEVER) return force;
  SettingsModel.setProperty(key, count + 1);
  return true;
}
