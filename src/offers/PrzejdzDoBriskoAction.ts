import { BaseAction } from '#actions/BaseAction';
import { BaseAppActions } from '#actions/BaseAppActions';
import { Utils } from '#actions/Utils';
import type { PrzejdzDoBriskoActionVO } from '#actions/vo/PrzejdzDoBriskoActionVO';
import { deployment } from '#settings/deployment';
import { T } from '#texts/T';
import { Images } from '#ui/Images';
import { trackHandOver } from './trackHandOver';

export class PrzejdzDoBriskoAction extends BaseAction<PrzejdzDoBriskoActionVO> {
  override execute(): void {
    const { formDef, partner } = this.action;
    const page = formDef ? `node/${encodeURIComponent(formDef.id)}/` : '';
    BaseAppActions.showAdvertDialog({
      title: 'Formularz dostępny w brisko',
      content: T.bazaBriskoConfirm,
      logo: Images.LOGO_BRISKO,
      yesLabel: 'Przejdź do bazy brisko',
      onYes: () => {
        Utils.navigateToURL(`${deployment.sites.forms}/${page}?partner=${encodeURIComponent(Utils.getPartnerAddon(partner))}`);
        trackHandOver(formDef, 'brisko');
      },
    });
  }
}
