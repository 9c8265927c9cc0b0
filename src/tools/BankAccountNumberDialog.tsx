import type { ReactElement, ReactNode } from 'react';
import { IBANFormatter } from '#checks/IBANFormatter';
import { ValidationUtil } from '#checks/ValidationUtil';
import { AppService } from '#data/AppService';
import { BindableObject } from '#data/BindableObject';
import { AccountNumberInputField } from '#fields/AccountNumberInputField';
import { DateInputField } from '#fields/DateInputField';
import { FieldTypes } from '#fields/FieldTypes';
import type { FaultVO } from '#lib/FaultVO';
import { HttpStatuses } from '#settings/HttpStatuses';
import { Icons } from '#settings/Icons';
import { now } from '#util/clock';
import { DataFormatter } from '#util/DataFormatter';
import { ShowVatCompanyInfoDialog } from './ShowVatCompanyInfoDialog';
import { WhiteListDialog } from './WhiteListDialog';

class AccountQuestion extends BindableObject {
  bankAcc = '';
  date: string | null = DataFormatter.getDefaultDateOnlyView(now());
}

/** Asks whose account a number is. */
export class BankAccountNumberDialog extends WhiteListDialog<AccountQuestion> {
  static override defaultProps = {
    ...WhiteListDialog.defaultProps,
    title: 'Zweryfikuj konto bankowe kontrahenta',
    icon: Icons.WERYFIKATOR_KONTA,
  };

  protected readonly _search = new AccountQuestion();

  protected override _renderFields(): ReactNode {
    return (
      <>
        <p>
          W celu przeprowadzenia weryfikacji poprawności rachunku VAT należy uzupełnić numer konta oraz wskazać dzień, na który
          chcemy dokonać sprawdzenia. Jeżeli pieniądze przelane zostaną na inny rachunek niż wskazany na białej liście, to kwoty
          ponad 15 000 zł nie rozlicza się w kosztach uzyskania przychodu.
        </p>
        <AccountNumberInputField name="bankAcc" type={FieldTypes.NRKONTA} label="Nr rachunku" />
        <DateInputField name="date" label="Data" format="YYYY-MM-DD" />
      </>
    );
  }

  protected override async _ask(): Promise<ReactElement | string> {
    const { _search: search } = this;
    search.bankAcc = search.bankAcc.replace(/\D/g, '');
    search.notifyChange('bankAcc');
    search.date ??= DataFormatter.getDefaultDateOnlyView(now());
    search.notifyChange('date');
    const { bankAcc, date } = search;
    const [error] = ValidationUtil.validateIBAN(bankAcc);
    if (error) return error;
    try {
      const { result } = await AppService.checkBankAccountWhiteList(bankAcc, date!);
      const account = IBANFormatter.formatIbanBankAccNumber(bankAcc);
      return (
        <ShowVatCompanyInfoDialog
          requestData={result}
          subject={result.subjects[0]}
          question={`Zapytanie dla rachunku bankowego ${account} na dzień ${DataFormatter.nonBreakingHyphen(date)}`}
          failedText="Nie znaleziono na białej liście firmy przypisanej do wskazanego numeru rachunku VAT"
        />
      );
    } catch (fault) {
      const { errorMessage, status } = fault as FaultVO;
      const isRefusal = status === HttpStatuses.CLIENT_ERROR || status === HttpStatuses.NOT_FOUND;
      // The list says itself what is wrong with the question.
      return (isRefusal && errorMessage) || 'Wystąpił błąd.';
    }
  }
}
