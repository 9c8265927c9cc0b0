import type { ReactNode } from 'react';
import { ZelvoActions } from '#actions/ZelvoActions';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import { EdeklaracjeSendContent } from './EdeklaracjeSendContent';

/** The wizard's last step: the return is sent. */
export class KreatorEdeklaracjeSendPage extends BaseKreatorPage {
  override renderForwardButton = false;

  override renderContent(): ReactNode {
    const { edekSettings, form } = this.kreator;
    return <EdeklaracjeSendContent settings={edekSettings} form={form} kreator={this.kreator} onComplete={this.onComplete} />;
  }

  readonly onComplete = (): void => {
    // Meanwhile the person may have left for another return.
    if (!this.kreator.disposed) ZelvoActions.closeKreator(true, this.kreator.form);
  };
}
