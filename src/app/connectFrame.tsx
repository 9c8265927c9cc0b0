import { type ComponentType, lazy, Suspense } from 'react';
import { ports } from '#core/ports';
import type { OPPDef } from '#data/OPPDef';
import { WizardSideMenu } from '#kreator/WizardSideMenu';
import { ZelvoControllerState } from '#kreator/ZelvoControllerState';
import { AdvertBanner } from '#lists/AdvertBanner';
import { Config } from '#settings/Config';
import { tellUser } from './standIns';

/** Only who supports an organisation sees one in the menu, which does as well without it. */
const KreatorOPPItem = lazy<ComponentType<any>>(async () => {
  const opp = await import('#opp/KreatorOPPItem').catch(() => null);
  return { default: opp?.KreatorOPPItem ?? (() => null) };
});

const FluxDebugIcon = lazy<ComponentType>(async () => {
  const stores = await import('#diagnostics/stores/FluxDebugIcon').catch(() => null);
  return { default: stores?.FluxDebugIcon ?? (() => null) };
});

/** Hands over to menu and toolbars what features contribute to them. */
export function connectFrame(): void {
  Object.assign(ports, {
    wizard: () => ZelvoControllerState.kreator,
    wizardSteps: () => <WizardSideMenu />,
    oppCard: (logoSize) => (
      <Suspense>
        <KreatorOPPItem displayType="menu" opp={Config.OPP_CONFIG as OPPDef} logoSize={logoSize} />
      </Suspense>
    ),
    debugIcon: () => (
      <Suspense>
        <FluxDebugIcon />
      </Suspense>
    ),
    advertBanner: () => <AdvertBanner type="menu" />,
    gotoStore: tellUser,
    showFB: tellUser,
  } satisfies Partial<typeof ports>);
}
