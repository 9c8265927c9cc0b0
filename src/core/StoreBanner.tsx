import type { ReactNode } from 'react';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { URLUtil } from '#net/URLUtil';
import { AppRouter } from '#routing/AppRouter';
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
import { storePage } from './storePage';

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
    addBefore: true,
    posH: PopupManagerPosition.H_JUSTIFY,
    posV: PopupManagerPosition.V_BOTTOM,
  };

  /** Shows the banner, unless it was closed lately or the application is not in this phone's store. */
  static show(partnerCode: string): void {
    const page = storePage(partnerCode);
    if (!page || nowTime() < Number(SettingsModel.getProperty(HIDDEN_UNTIL))) return;
    PopupManager.instance?.addOverlay(<StoreBanner {...page} />, null, 'store-banner');
  }

  override componentDidMount(): void {
    super.componentDidMount();
    AppDispatcher.addEventListener(AppEvent.APP_ROUTE_CHANGE, () => this.forceUpdate(), this);
  }

  override close(commit = false): void {
    SettingsModel.setProperty(HIDDEN_UNTIL, nowTime() + (commit ? 5 : 1) * DAY);
    if (commit) URLUtil.navigateToURL(this.props.url);
    super.close(commit);
  }

  override render(): ReactNode {
    // Who fills in a document needs the whole of a phone for it.
    if (AppRouter.includesView(['kreator', 'editor'])) return null;
    return (
      <aside {...this._getValidProps()} className={this.getClassName('StoreBanner')}>
        <Icon icon={Icons.CLOSE} size={S.iconSizeSmall} aria-label={labels.close} onClick={this.cancel} />
        <Image src="./images/icons/zelvo.svg" size={40} />
        <div className="store-banner-text">
          <b>Zelvo</b>
          <div>{maker.name}</div>
          <div>Za Darmo - W {this.props.store}</div>
        </div>
        <Button modifier="outline" onClick={this.commit}>
          Zainstaluj
        </Button>
      </aside>
    );
  }
}
