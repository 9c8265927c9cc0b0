import { ports } from '#core/ports';
import type { OPPDef } from '#data/OPPDef';
import { ZelvoControllerState } from '#kreator/ZelvoControllerState';
import { AdvertBanner } from '#lists/AdvertBanner';
import { Config } from '#settings/Config';
import { latePart } from '#ui/latePart';

const KreatorOPPItem = latePart(async () => (await import('#opp/KreatorOPPItem')).KreatorOPPItem);
const FluxDebugIcon = latePart(async () => (await import('#diagnostics/stores/FluxDebugIcon')).FluxDebugIcon);
const PartnerBanner = latePart(async () => (await import('#offers/parts')).PartnerBanner);

/** Hands over to menu and toolbars what features contribute to them. */
export function connectFrame(): void {
  Object.assign(ports, {
    wizard: () => ZelvoControllerState.kreator,
    wizardSteps: () => ZelvoControllerState.kreator?.drawMenu(),
    oppCard: (logoSize) => <KreatorOPPItem displayType="menu" opp={Config.OPP_CONFIG as OPPDef} logoSize={logoSize} />,
    debugIcon: () => <FluxDebugIcon />,
    partnerBanner: (onClick) => <PartnerBanner onClick={onClick} />,
    advertBanner: () => <AdvertBanner type="menu" />,
  } satisfies Partial<typeof ports>);
}
