import { UIActions } from '#actions/UIActions';
import { AppRouter } from '#routing/AppRouter';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { SimpleMenuItem } from '#ui/SimpleMenuItem';
import { DeviceUtil } from '#util/DeviceUtil';
import { HelpPopoverIcon } from './HelpPopoverIcon';
import { ZelvoControllerState } from './ZelvoControllerState';

/** The steps reached so far, each a way back to it. */
export function WizardSideMenu() {
  return ZelvoControllerState.kreator?.currentMenuSteps?.map(({ help, label, menuLabel, url }) => (
    <SimpleMenuItem
      key={url}
      value={url}
      small
      whiteSpace
      tappable
      label={menuLabel || label}
      selected={url === AppRouter.currentRoute}
      help={help && <HelpPopoverIcon className="wizardHelpIcon" message={help} />}
      onClick={() => goTo(url)}
    />
  ));
}

function goTo(url: string): void {
  const { kreator } = ZelvoControllerState;
  if (kreator?.workingHard) Dialogs.showNotify(T.kreatorWorkingHard);
  else kreator?.goToStepUrl(url);
  if (!DeviceUtil.isDesktopOnline()) UIActions.menuHide();
}
