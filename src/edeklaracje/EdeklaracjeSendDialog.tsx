import type { ReactNode } from 'react';
import { BaseModalPage } from '#core/BaseModalPage';
import { KavelDriveManager } from '#drive/KavelDriveManager';
import type { DBForm } from '#model/DBForm';
import type { EdeklaracjeSettings } from '#model/EdeklaracjeSettings';
import { EdeklaracjeSendContent } from './EdeklaracjeSendContent';

interface EdeklaracjeSendDialogProps {
  form: DBForm;
  settings: EdeklaracjeSettings;
  dontShowXmlButton?: boolean;
  noRegister?: boolean;
}

/** Sends a stored form, without the wizard. */
export class EdeklaracjeSendDialog extends BaseModalPage<EdeklaracjeSendDialogProps> {
  static override defaultProps = { ...BaseModalPage.defaultProps, title: 'Wysyłka e-Deklaracji' };

  override renderContent(): ReactNode {
    const { dontShowXmlButton, form, noRegister, settings } = this.props;
    return (
      <div className="center-content">
        <EdeklaracjeSendContent {...{ dontShowXmlButton, form, noRegister, settings }} onComplete={this.onComplete} />
      </div>
    );
  }

  /** What has just been sent would be safe on the drive; who wants to hear no more of it is not asked. */
  readonly onComplete = (): void => {
    const { form, noRegister } = this.props;
    this.close(true, form);
    if (!noRegister && KavelDriveManager.isOffered()) KavelDriveManager.i?.register('EdeklaracjaSend');
  };
}
