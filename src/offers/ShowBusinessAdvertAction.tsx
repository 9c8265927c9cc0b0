import { BaseAction } from '#actions/BaseAction';
import { Utils } from '#actions/Utils';
import type { ShowBusinessAdvertActionVO } from '#actions/vo/ShowBusinessAdvertActionVO';
import { StatEvents } from '#log/StatEvents';
import { Stats } from '#log/Stats';
import { SettingsModel } from '#settings/SettingsModel';
import { PopupManager } from '#ui/PopupManager';
import { businessAdverts } from './businessAdverts';
import { KreatorZakonczenieBanner } from './KreatorZakonczenieBanner';

/** Presents a product or an organisation to somebody whose return has been received. */
export class ShowBusinessAdvertAction extends BaseAction<ShowBusinessAdvertActionVO> {
  override execute(): void {
    const { advertType, data, settingsProp } = this.action;
    const { action, url, ...advert } = businessAdverts[advertType];
    const open = () => {
      Stats.trackActionEvent(StatEvents.BUSINESS_ADVERT_FROM_KREATOR_ZELVO, action);
      Utils.navigateToURL(url(data?.opp));
    };
    PopupManager.instance?.addOverlay(
      <KreatorZakonczenieBanner {...advert} onAccept={open} onRefuse={() => SettingsModel.setProperty(settingsProp, -1)} />,
    );
  }
}
