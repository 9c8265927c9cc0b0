import type { ReactNode } from 'react';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { maker } from '#settings/maker';
import { S } from '#settings/S';
import { SettingsModel } from '#settings/SettingsModel';
import { BasePopover } from '#ui/BasePopover';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { Image } from '#ui/Image';
import { labels } from '#ui/labels';
import { PopupManager } from '#ui/PopupManager';
import { PopupManagerPosition } from '#ui/PopupManagerPosition';
import { nowTime } from '#util/clock';
import { URLUtil } from '#util/URLUtil';

const DAY = 24 * 60 * 60 * 1000;
/** The moment before which the banner stays away. */
const HIDDEN_UNTIL = 'storeBannerHiddenUntil';

interface StoreBannerProps {
  /** The application's page in the store. */
  url: string;
  store: string;
}

/** Offers the phone application to those who use the product in a phone's browser. */
export class StoreBanner extends BasePopover<StoreBannerProps> {
  static override defaultProps = {
    ...BasePopover.defaultProps,
    cancelable: false,
    posH: PopupManagerPosition.H_JUSTIFY,
    posV: PopupManagerPosition.V_BOTTOM,
  };

  /** Shows the banner, unless it was closed lately or the application is not in this phone's store. */
  static show(partnerCode: string): void {
    const { android, ios } = Config.STORE_APP_ID ?? {};
    const referrer = partnerCode && `&referrer=${encodeURIComponent(`utm_source=${partnerCode}`)}`;
    const url = Config.IS_ANDROID
      ? android && `https://play.google.com/store/apps/details?id=${android}${referrer}`
      : ios && `https://apps.apple.com/pl/app/id${ios}`;
    if (!url || nowTime() < Number(SettingsModel.getProperty(HIDDEN_UNTIL))) return;
    const store = Config.IS_ANDROID ? 'W Google Play' : 'W App Store';
    PopupManager.instance?.addOverlay(<StoreBanner url={url} store={store} />, null, 'store-banner');
  }

  override close(commit = false): void {
    SettingsModel.setProperty(HIDDEN_UNTIL, nowTime() + (commit ? 5 : 1) * DAY);
    if (commit) URLUtil.navigateToURL(this.props.url);
    super.close(commit);
  }

  override render(): ReactNode {
    return (
      <aside {...this._getValidProps()} className={this.getClassName('StoreBanner')}>
        <Icon icon={Icons.CLOSE} size={S.iconSizeSmall} aria-label={labels.close} onClick={this.cancel} />
        <Image src="./images/icons/zelvo.svg" size={40} />
        <div className="store-banner-text">
          <b>Zelvo</b>
          <div>{maker.name}</div>
          <div>Za Darmo - {this.props.store}</div>
        </div>
        <Button modifier="outline" onClick={this.commit}>
          Zainstaluj
        </Button>
      </aside>
    );
  }
}
