import { BaseAction } from '#actions/BaseAction';
import { BaseAppActions } from '#actions/BaseAppActions';
import { Utils } from '#actions/Utils';
import type { PrzejdzDoZelvoPlatnikaActionVO } from '#actions/vo/PrzejdzDoZelvoPlatnikaActionVO';
import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';
import { deployment } from '#settings/deployment';
import { T } from '#texts/T';
import { Images } from '#ui/Images';
import { trackHandOver } from './trackHandOver';

export class PrzejdzDoZelvoPlatnikaAction extends BaseAction<PrzejdzDoZelvoPlatnikaActionVO> {
  override execute(): void {
    const { formDef, partner } = this.action;
    const isWide = DeviceUtil.isDesktopOnline() && Config.isTablet();
    BaseAppActions.showAdvertDialog({
      title: isWide ? 'Formularz dostępny w Zelvo Płatnika' : 'Dostępny w Zelvo Płatnika',
      content: T.bazaPityPlatnikaConfirm,
      logo: Images.LOGO_ZELVO_PLATNIKA,
      yesLabel: 'Skorzystaj z Zelvo Płatnika',
      onYes: () => {
        Utils.navigateToURL(
          `${deployment.sites.zelvo}/3-deklaracje-za-darmo/?partner=${encodeURIComponent(Utils.getPartnerAddon(partner))}`,
        );
        trackHandOver(formDef, 'ZVP');
      },
    });
  }
}
