import { useLayoutEffect } from 'react';
import { AppStore } from '#actions/AppStore';
import { UIActions } from '#actions/UIActions';
import { AppRouter } from '#routing/AppRouter';
import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';
import { StoreNames } from '#settings/StoreNames';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { SimpleMenuItem } from '#ui/SimpleMenuItem';
import type { UIStore } from '#ui/UIStore';
import { wholeNames } from '#ui/wholeNames';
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
      label={<span>{wholeNames(menuLabel || label)}</span>}
      selected={url === AppRouter.currentRoute}
      aria-current="step"
      help={help && <HelpPopoverIcon className="wizardHelpIcon" message={help} />}
      onClick={() => goTo(url)}
    />
  ));
}

/** The steps beside a page. They are the one menu there: the main menu makes room. */
export function WizardSideNav() {
  useLayoutEffect(() => {
    const store = AppStore.instance.getStore<UIStore>(StoreNames.UI_STORE);
    store?.ownMenuComes();
    return () => store?.ownMenuGoes();
  }, []);
  return (
    <nav ref={showCurrentStep} className="sidenav" aria-label="Kroki kreatora">
      <div className="sidenav-title">Kreator krok po kroku:</div>
      <WizardSideMenu />
    </nav>
  );
}

/** The list of steps grows longer than the window. */
function showCurrentStep(menu: HTMLElement | null): void {
  menu?.querySelector('.selected')?.scrollIntoView({ block: 'nearest' });
}

function goTo(url: string): void {
  const { kreator } = ZelvoControllerState;
  if (kreator?.workingHard) Dialogs.showNotify(T.kreatorWorkingHard);
  else kreator?.goToStepUrl(url);
  if (!DeviceUtil.isDesktopOnline() || Config.isMobile()) UIActions.menuHide();
}
