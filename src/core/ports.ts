import type { ReactNode } from 'react';

/** What the menu needs to know of a running wizard. */
export interface RunningWizard {
  dane: { oswiadczenie?: boolean } | null;
  currentMenuSteps: { url: string; label: string }[] | null;
  currentStep: { url: string } | null;
  goToStepUrl(url: string): void;
}

/** What features contribute to menu and toolbars; `app/` hands their parts over. Until then there is nothing of them. */
export const ports = {
  wizard(): RunningWizard | null {
    return null;
  },
  /** The steps of the running wizard as rows. */
  wizardSteps(): ReactNode {
    return null;
  },
  /** The logo of the partner edition; without `onClick` it leads to the partner's own page. */
  partnerBanner(_onClick?: () => void): ReactNode {
    return null;
  },
  /** The organisation that the application runs for, with a logo of that many pixels. */
  oppCard(_logoSize: number): ReactNode {
    return null;
  },
  advertBanner(): ReactNode {
    return null;
  },
  /** Opens the store viewer of debug builds. */
  debugIcon(): ReactNode {
    return null;
  },
  /** Lets the user rate the application in its store, or recommend it on the maker's social page. */
  gotoStore(): void {},
  showFB(): void {},
};
