import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { type HandlerRows, lateHandler } from '#actions/lateHandler';
import { PobierzZelvoDesktopActionVO } from '#actions/vo/PobierzZelvoDesktopActionVO';
import { PrzejdzDoBriskoActionVO } from '#actions/vo/PrzejdzDoBriskoActionVO';
import { PrzejdzDoBriskoDesktopActionVO } from '#actions/vo/PrzejdzDoBriskoDesktopActionVO';
import { PrzejdzDoLotwenOnlineActionVO } from '#actions/vo/PrzejdzDoLotwenOnlineActionVO';
import { PrzejdzDoZelvoDesktopActionVO } from '#actions/vo/PrzejdzDoZelvoDesktopActionVO';
import { PrzejdzDoZelvoMobileActionVO } from '#actions/vo/PrzejdzDoZelvoMobileActionVO';
import { PrzejdzDoZelvoOnlineActionVO } from '#actions/vo/PrzejdzDoZelvoOnlineActionVO';
import { PrzejdzDoZelvoPlatnikaActionVO } from '#actions/vo/PrzejdzDoZelvoPlatnikaActionVO';
import { ShowAdvertDialogActionVO } from '#actions/vo/ShowAdvertDialogActionVO';
import { ShowBusinessAdvertActionVO } from '#actions/vo/ShowBusinessAdvertActionVO';
import { ports } from '#core/ports';
import { ports as sendingPorts } from '#edeklaracje/ports';
import { late } from '#lib/late';

const fetchParts = late(() => import('#offers/parts'));

const HANDLERS: HandlerRows<Awaited<ReturnType<typeof fetchParts>>> = [
  [ActionsTypes.APP_SHOW_CONVERSION_DIALOG, 'ShowConversionDialogAction'],
  [ActionsTypes.GENERATE_JPK, 'GenerateJPKAction'],
  [PobierzZelvoDesktopActionVO, 'PobierzZelvoDesktopAction'],
  [PrzejdzDoBriskoActionVO, 'PrzejdzDoBriskoAction'],
  [PrzejdzDoBriskoDesktopActionVO, 'PrzejdzDoBriskoDesktopAction'],
  [PrzejdzDoLotwenOnlineActionVO, 'PrzejdzDoLotwenOnlineAction'],
  [PrzejdzDoZelvoDesktopActionVO, 'PrzejdzDoZelvoDesktopAction'],
  [PrzejdzDoZelvoMobileActionVO, 'PrzejdzDoZelvoMobileAction'],
  [PrzejdzDoZelvoOnlineActionVO, 'PrzejdzDoZelvoOnlineAction'],
  [PrzejdzDoZelvoPlatnikaActionVO, 'PrzejdzDoZelvoPlatnikaAction'],
  [ShowAdvertDialogActionVO, 'ShowAdvertDialogAction'],
  [ShowBusinessAdvertActionVO, 'ShowBusinessAdvertAction'],
];

/** What leads to other programs, and what is offered to somebody whose work is done: all of it is fetched when it is needed. */
export function connectOffers(): void {
  for (const [type, name] of HANDLERS) {
    AppController.registerActionCallback(
      type,
      lateHandler<any>(async () => (await fetchParts())[name]),
    );
  }
  Object.assign(ports, {
    gotoStore: async () => (await fetchParts()).RatingService.gotoStore(),
    showFB: async () => (await fetchParts()).RatingService.showFB(),
  } satisfies Partial<typeof ports>);
  Object.assign(sendingPorts, {
    // Nobody misses an advert that does not come.
    afterReceipt: (form) =>
      fetchParts().then(
        ({ BriskoRatingService }) => BriskoRatingService.offerAfterReceipt(form),
        () => {},
      ),
  } satisfies Partial<typeof sendingPorts>);
}
