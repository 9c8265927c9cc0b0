import type { ReactNode } from 'react';
import { IBANFormatter } from '#checks/IBANFormatter';
import { type RequestData, RequestInfo } from './RequestInfo';
import { ToolDialog } from './ToolDialog';

interface ShowTaxIdAndBankAccCheckDialogProps {
  /** The answer of the white list. */
  result: RequestData & { accountAssigned: string };
  date: string;
  bankAcc: string;
  taxType: string;
  taxId: string;
}

/** Tells whether an account belongs to a VAT payer. */
export class ShowTaxIdAndBankAccCheckDialog extends ToolDialog<ShowTaxIdAndBankAccCheckDialogProps> {
  static override defaultProps = { ...ToolDialog.defaultProps, title: 'Pomyślnie wczytano dane' };

  override renderContent(): ReactNode {
    const { bankAcc, date, result, taxId, taxType } = this.props;
    const isAssigned = result.accountAssigned === 'TAK';
    return (
      <>
        <p>
          Weryfikacja numeru rachunku: {IBANFormatter.formatIbanBankAccNumber(bankAcc)} z podatnikiem o identyfikatorze {taxType}:{' '}
          {taxId} przebiegła <b>{isAssigned ? 'pomyślnie' : 'negatywnie'}</b>.
        </p>
        <p>
          Oznacza to, że na dzień {date} rachunek ten{' '}
          <b>{isAssigned ? 'jest prawidłowo powiązany' : 'nie jest prawidłowo powiązany'}</b> z firmą.
        </p>
        <RequestInfo data={result} />
      </>
    );
  }
}
