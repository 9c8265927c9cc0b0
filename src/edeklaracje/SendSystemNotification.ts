import { Config } from '#settings/Config';
import { Images } from '#ui/Images';

/** Tells of the state of a sending outside the browser's window, where the person has allowed it. */
export class SendSystemNotification {
  static get notificationAvailable(): boolean {
    return 'Notification' in globalThis;
  }

  static notificationHandler(title: string, status: number): void {
    if (!SendSystemNotification.notificationAvailable || Notification.permission !== 'granted' || !title || !status) return;
    setTimeout(() => {
      try {
        new Notification(Config.APP_NAME, {
          body: `${title} - status ${status}`,
          icon: SendSystemNotification.getNotificationLogo(),
        });
      } catch (error) {
        // Browsers of phones offer notifications and let no page make one.
        console.log('SendSystemNotification', error);
      }
    }, 1000);
  }

  static getNotificationLogo(): string {
    if (Config.isZelvo()) return Images.LOGO_ZELVO;
    if (Config.isX59()) return Images.LOGO_X59;
    return Config.isLotwen() ? Images.LOGO_LOTWEN : Images.LOGO_BRISKO;
  }
}
