import { IBANFormatter } from '#checks/IBANFormatter';
import { CopyIcon } from '#ui/CopyIcon';

/** The accounts that a company has named. */
export function BankAccountList({ list }: { list: readonly string[] }) {
  return (
    <>
      <h3>{list.length === 1 ? 'Numer konta' : 'Numery kont'}:</h3>
      {list.map((account) => (
        <div key={account} className="RowTable">
          <span className="value">{IBANFormatter.formatIbanBankAccNumber(account)}</span>
          <CopyIcon text={account} fieldName="numer konta bankowego" />
        </div>
      ))}
    </>
  );
}
