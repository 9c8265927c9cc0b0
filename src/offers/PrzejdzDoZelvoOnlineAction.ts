import { BaseAction } from '#actions/BaseAction';
import { BaseAppActions } from '#actions/BaseAppActions';
import { Utils } from '#actions/Utils';
import type { PrzejdzDoZelvoOnlineActionVO } from '#actions/vo/PrzejdzDoZelvoOnlineActionVO';
import { BriskoStats } from '#log/BriskoStats';
import { StatEvents } from '#log/StatEvents';
import { T } from '#texts/T';
import { Images } from '#ui/Images';

export class PrzejdzDoZelvoOnlineAction extends BaseAction<PrzejdzDoZelvoOnlineActionVO> {
  override execute(): void {
    const { className, formDef, partner, title } = this.action;
    BriskoStats.trackFormDefEvent(StatEvents.GO_TO_ZELVO_ONLINE_SHOW, formDef);
    BaseAppActions.showAdvertDialog({
      title,
      className,
      content: T.bazaPityOnlineConfirm,
      logo: Images.LOGO_ZELVO,
      yesLabel: 'Przejdź do Programu Zelvo online',
      onYes: () => {
        BriskoStats.trackFormDefEvent(StatEvents.GO_TO_ZELVO_ONLINE_SUCCESS, formDef);
        Utils.navigateToURL(Utils.getLinkURL('{P}/pit-online/', partner));
      },
    });
  }
}
