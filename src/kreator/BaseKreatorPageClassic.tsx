import type { ReactNode } from 'react';
import type { BaseKreatorController } from './BaseKreatorController';
import { BaseKreatorPage } from './BaseKreatorPage';
import type { PitWizard } from './PitWizard';
import { ZelvoControllerState } from './ZelvoControllerState';

/** A page of the wizard of older years, and of other wizards: it finds the running wizard by itself. */
export class BaseKreatorPageClassic<P = object, S = object, K extends BaseKreatorController = PitWizard> extends BaseKreatorPage<
  P,
  S,
  K
> {
  private readonly _kreator = ZelvoControllerState.kreator as K;

  constructor(props: any) {
    super(props);
    this._kreator?.currentStepFirstShown(this._kreator.currentStep);
  }

  override get kreator(): K {
    return this._kreator;
  }

  override renderHeader(): ReactNode {
    return null;
  }

  override render(): ReactNode {
    return this._kreator ? super.render() : null;
  }
}
