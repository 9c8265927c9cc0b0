import { BaseAction } from '#actions/BaseAction';
import { BaseAppActions } from '#actions/BaseAppActions';
import { Utils } from '#actions/Utils';
import type { PrzejdzDoZelvoDesktopActionVO } from '#actions/vo/PrzejdzDoZelvoDesktopActionVO';
import { ZelvoActions } from '#actions/ZelvoActions';
import { Icons } from '#settings/Icons';
import { Images } from '#ui/Images';
import { trackHandOver } from './trackHandOver';

/** Offers the program for the computer, and for a form that the wizard has also the wizard. */
export class PrzejdzDoZelvoDesktopAction extends BaseAction<PrzejdzDoZelvoDesktopActionVO> {
  override execute(): void {
    const { actionName, appType, className, content, formDef, partner, title, yesLabel } = this.action;
    const startWizard = () => ZelvoActions.startKreator(null, false, false, false, formDef!.wizardZelvoRok);
    BaseAppActions.showAdvertDialog({
      title,
      className,
      content,
      logo: Images.LOGO_ZELVO,
      yesLabel,
      buttonIcon: Icons.DOWNLOAD,
      ...(formDef?.isWizardZelvoOnline && { stayLabel: 'Uruchom kreator PIT online', onStay: startWizard }),
      onYes: () => {
        trackHandOver(formDef, actionName!);
        Utils.downloadDesktopVersion(appType, partner);
      },
    });
  }
}
