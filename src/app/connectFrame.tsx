import { ports } from '#core/ports';
import { WizardSideMenu } from '#kreator/WizardSideMenu';
import { ZelvoControllerState } from '#kreator/ZelvoControllerState';

/** Hands over to menu and toolbars what features contribute to them. */
export function connectFrame(): void {
  Object.assign(ports, {
    wizard: () => ZelvoControllerState.kreator,
    wizardSteps: () => <WizardSideMenu />,
  } satisfies Partial<typeof ports>);
}
