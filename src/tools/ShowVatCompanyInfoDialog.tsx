import type { ReactNode } from 'react';
import { BankAccountList } from './BankAccountList';
import { type RequestData, RequestInfo } from './RequestInfo';
import { RowTable, type RowTableProps } from './RowTable';
import { ToolDialog } from './ToolDialog';

/** A VAT payer as the white list describes him. */
interface Subject {
  statusVat: string | null;
  name: string | null;
  workingAddress: string | null;
  residenceAddress: string | null;
  nip: string | null;
  regon: string | null;
  krs: string | null;
  accountNumbers?: string[] | null;
}

interface ShowVatCompanyInfoDialogProps {
  requestData: RequestData;
  subject?: Subject | null;
  /** What was asked, and for which day. */
  question: string;
  failedText: string;
}

/** Shows the company that the white list has found, if any. */
export class ShowVatCompanyInfoDialog extends ToolDialog<ShowVatCompanyInfoDialogProps> {
  override _getTitle(): string {
    return this.props.subject ? 'Pomyślnie wczytano dane' : 'Nie znaleziono firmy';
  }

  override renderContent(): ReactNode {
    const { failedText, question, requestData, subject } = this.props;
    return (
      <>
        <p>{question}</p>
        {!subject && <p>{failedText}</p>}
        {subject && describe(subject).map((row) => <RowTable key={row.label} {...row} />)}
        {subject?.accountNumbers && <BankAccountList list={subject.accountNumbers} />}
        <RequestInfo data={requestData} />
      </>
    );
  }
}

/** What is known of the company: not every one has all numbers. */
function describe(subject: Subject): RowTableProps[] {
  const { krs, name, nip, regon, residenceAddress, statusVat, workingAddress } = subject;
  const row = (label: string, value: string | null, more: Partial<RowTableProps> = {}) =>
    value ? [{ label, value, ...more }] : [];
  return [
    ...row('status VAT', statusVat, { helpText: 'Status podatnika (wg stanu na dzień sprawdzenia)', copyText: false }),
    ...row('nazwa', name),
    ...row('adres', workingAddress ?? residenceAddress),
    ...row('NIP', nip),
    ...row('REGON', regon),
    ...row('KRS', krs),
  ];
}
