import { BaseAction } from '#actions/BaseAction';
import { BaseAppActions } from '#actions/BaseAppActions';
import type { PrzejdzDoZelvoMobileActionVO } from '#actions/vo/PrzejdzDoZelvoMobileActionVO';
import { storePage } from '#core/storePage';
import { BriskoStats } from '#log/BriskoStats';
import { StatEvents } from '#log/StatEvents';
import { URLUtil } from '#net/URLUtil';
import { T } from '#texts/T';
import { Images } from '#ui/Images';
import { format } from '#util/format';

export class PrzejdzDoZelvoMobileAction extends BaseAction<PrzejdzDoZelvoMobileActionVO> {
  override execute(): void {
    const { className, formDef, title } = this.action;
    const page = storePage();
    if (!page) return;
    BriskoStats.trackFormDefEvent(StatEvents.GO_TO_ZELVO_MOBILE_SHOW, formDef);
    BaseAppActions.showAdvertDialog({
      title,
      className,
      content: format(T.bazaPityMobileConfirm, page.store),
      logo: Images.LOGO_ZELVO,
      yesLabel: `Przejdź do ${page.store}`,
      onYes: () => {
        BriskoStats.trackFormDefEvent(StatEvents.GO_TO_ZELVO_MOBILE_SUCCESS, formDef);
        URLUtil.navigateToURL(page.url);
      },
    });
  }
}
