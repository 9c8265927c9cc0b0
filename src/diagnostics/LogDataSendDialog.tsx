import type { ReactNode } from 'react';
import { BaseModalPage } from '#core/BaseModalPage';
import { LogDataSendContent, type ReportProps } from './LogDataSendContent';

/** The page with the report of a problem. */
export class LogDataSendDialog extends BaseModalPage<ReportProps> {
  static override defaultProps = { ...BaseModalPage.defaultProps, title: 'Zgłoszenie sugestii lub problemu' };

  override renderContent(): ReactNode {
    const { addDocuments, description, internalDocs } = this.props;
    return (
      <div className="center-content">
        <LogDataSendContent {...{ addDocuments, description, internalDocs }} onComplete={this._close} />
      </div>
    );
  }
}
