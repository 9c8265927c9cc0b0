import { ports } from '#core/ports';
import { WizardSideMenu } from '#kreator/WizardSideMenu';
import { ZelvoControllerState } from '#kreator/ZelvoControllerState';
import { tellUser } from './standIns';

/** Hands over to menu and toolbars what features contribute to them. */
export function connectFrame(): void {
  Object.assign(ports, {
    wizard: () => ZelvoControllerState.kreator,
    wizardSteps: () => <WizardSideMenu />,
    gotoStore: tellUser,
    showFB: tellUser,
  } satisfies Partial<typeof ports>);
}
