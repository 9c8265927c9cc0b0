import { ports } from '#core/ports';
import type { OPPDef } from '#data/OPPDef';
import { WizardSideMenu } from '#kreator/WizardSideMenu';
import { ZelvoControllerState } from '#kreator/ZelvoControllerState';
import { AdvertBanner } from '#lists/AdvertBanner';
import { KreatorOPPItem } from '#opp/KreatorOPPItem';
import { Config } from '#settings/Config';
import { tellUser } from './standIns';

/** Hands over to menu and toolbars what features contribute to them. */
export function connectFrame(): void {
  Object.assign(ports, {
    wizard: () => ZelvoControllerState.kreator,
    wizardSteps: () => <WizardSideMenu />,
    oppCard: (logoSize) => <KreatorOPPItem displayType="menu" opp={Config.OPP_CONFIG as OPPDef} logoSize={logoSize} />,
    advertBanner: () => <AdvertBanner type="menu" />,
    gotoStore: tellUser,
    showFB: tellUser,
  } satisfies Partial<typeof ports>);
}
