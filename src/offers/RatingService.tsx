import { storePage } from '#core/storePage';
import { URLUtil } from '#net/URLUtil';
import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';
import { features } from '#settings/features';
import { SettingsModel } from '#settings/SettingsModel';
import { Images } from '#ui/Images';
import { PopupManager } from '#ui/PopupManager';
import { shell } from '#util/shell';
import { KreatorZakonczenieBanner } from './KreatorZakonczenieBanner';

/** A review of the maker, or a recommendation on his social page. */
export type RatingKind = 'google' | 'fb';

/** Leads to the places where the application is rated and recommended. */
export class RatingService {
  /** The page on which visitors of a browser rate or recommend; empty where an installation has none. */
  static pageOf(kind: RatingKind): string {
    if (kind === 'google') return features.reviews;
    const page = Config.PARTNER_CONFIG?.config.facebookURL ?? Config.FB_URL;
    return page && `${page}/reviews`;
  }

  /** In the phone application always its store; in a browser the reviews of the maker, or his social page. */
  static async gotoStore(kind: RatingKind = 'fb'): Promise<void> {
    if (!Config.NATIVE_SHELL) {
      URLUtil.navigateToURL(RatingService.pageOf(kind), '_system');
      return;
    }
    const { storeReview } = shell();
    try {
      if (!storeReview || !DeviceUtil.isAndroid()) throw new Error('no review within the application');
      await storeReview.ask();
      RatingService.askNoMore();
    } catch (error) {
      console.log('RatingService.gotoStore', error);
      RatingService.openStoreManually();
    }
  }

  static openStoreManually(): void {
    const page = storePage();
    if (page) RatingService.ask('google', () => URLUtil.navigateToURL(page.url, '_system'));
  }

  static showFB(): void {
    URLUtil.navigateToURL(RatingService.pageOf('fb'), '_system');
  }

  /** Whoever has said yes or no is not asked again; whoever just closes the question may be, another time. */
  static ask(kind: RatingKind, onAgree: () => void): void {
    const accept = () => {
      onAgree();
      RatingService.askNoMore();
    };
    PopupManager.instance?.addOverlay(
      <KreatorZakonczenieBanner
        title={kind === 'fb' ? `Polub aplikację ${Config.APP_TITLE}` : 'Oceń aplikację Zelvo'}
        content={`Dziękujemy bardzo za skorzystanie z Programu Zelvo® ${Config.AKTUALNY_ROK}! Jesteśmy ciekawi Twojej opinii - prosimy, poświęć chwilę i wystaw nam ocenę w portalu.`}
        picture={Images.FACEBOOK_OPINIA}
        button="Oceń program"
        onAccept={accept}
        onRefuse={RatingService.askNoMore}
      />,
    );
  }

  static askNoMore(): void {
    SettingsModel.setProperty(SettingsModel.ADVERT_RATING_SHOWN, -1);
  }
}
