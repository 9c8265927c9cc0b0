import type { ReactNode } from 'react';
import { BaseModalPage } from '#core/BaseModalPage';
import type { DBForm } from '#model/DBForm';
import type { EdeklaracjeSettings } from '#model/EdeklaracjeSettings';
import { EdeklaracjeSendContent } from './EdeklaracjeSendContent';

interface EdeklaracjeSendDialogProps {
  form: DBForm;
  settings: EdeklaracjeSettings;
  dontShowXmlButton?: boolean;
}

/** Sends a stored form, without the wizard. */
export class EdeklaracjeSendDialog extends BaseModalPage<EdeklaracjeSendDialogProps> {
  static override defaultProps = { ...BaseModalPage.defaultProps, title: 'Wysyłka e-Deklaracji' };

  override renderContent(): ReactNode {
    const { dontShowXmlButton, form, settings } = this.props;
    return (
      <div className="center-content">
        <EdeklaracjeSendContent {...{ dontShowXmlButton, form, settings }} onComplete={this.onComplete} />
      </div>
    );
  }

  readonly onComplete = (): void => this.close(true, this.props.form);
}
