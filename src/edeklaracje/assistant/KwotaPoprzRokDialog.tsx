import type { ReactNode } from 'react';
import { EdeklaracjeUtil } from '#data/EdeklaracjeUtil';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { Dialog } from '#ui/Dialog';
import { KavelIDInstallBox } from './KavelIDInstallBox';

/** Last year's income is read by the assistant: leads to its installation, and ends with it. */
export class KwotaPoprzRokDialog extends Dialog {
  static override defaultProps = { ...Dialog.defaultProps, hasFooter: false };

  override componentDidMount(): void {
    super.componentDidMount();
    AppDispatcher.addEventListener(AppEvent.KAVELID_INSTALLED, ({ payload }) => payload && this.close(true), this);
  }

  override dispose(): void {
    super.dispose();
    AppDispatcher.removeObjectListeners(this);
  }

  override _getTitle(): string {
    return `Wczytywanie kwoty za rok ${EdeklaracjeUtil.getPrzychodRok()}`;
  }

  override renderContent(): ReactNode {
    return <KavelIDInstallBox />;
  }
}
