import type { ReactElement, ReactNode } from 'react';
import { ValidationUtil } from '#checks/ValidationUtil';
import { AppService } from '#data/AppService';
import { BindableObject } from '#data/BindableObject';
import { AccountNumberInputField } from '#fields/AccountNumberInputField';
import { CheckBoxField } from '#fields/CheckBoxField';
import { DateInputField } from '#fields/DateInputField';
import { FieldTypes } from '#fields/FieldTypes';
import type { FaultVO } from '#lib/FaultVO';
import { HttpStatuses } from '#settings/HttpStatuses';
import { Icons } from '#settings/Icons';
import { InfoParagraphForDialogs } from '#ui/InfoParagraphForDialogs';
import { now } from '#util/clock';
import { DataFormatter } from '#util/DataFormatter';
import { CompanyNumberFields } from './CompanyNumberFields';
import { ShowTaxIdAndBankAccCheckDialog } from './ShowTaxIdAndBankAccCheckDialog';
import { ShowVatCompanyInfoDialog } from './ShowVatCompanyInfoDialog';
import { WhiteListDialog } from './WhiteListDialog';

const FAILED = 'Wystąpił błąd podczas pobierania danych';
const UNKNOWN = 'Nie odnaleziono firmy w bazie Ministerstwa Finansów.';

class VatQuestion extends BindableObject {
  companyIdType: string = FieldTypes.NIP;
  companyId = '';
  date: string | null = DataFormatter.getDefaultDateOnlyView(now());
  checkBankAcc = false;
  bankAcc = '';
}

/** Asks whether a company pays VAT, and whether an account is its own. */
export class VatCheckerDialog extends WhiteListDialog<VatQuestion> {
  static override defaultProps = {
    ...WhiteListDialog.defaultProps,
    title: 'Zweryfikuj status VAT kontrahenta (biała lista)',
    icon: Icons.WERYFIKATOR_VAT,
  };

  protected readonly _search = new VatQuestion();

  protected override _renderFields(): ReactNode {
    return (
      <>
        <p>
          Aby sprawdzić status VAT, należy uzupełnić jeden z identyfikatorów oraz wskazać dzień, na który chcemy dokonać
          sprawdzenia.
        </p>
        <CompanyNumberFields data={this._search} kind="companyIdType" number="companyId" />
        <DateInputField name="date" label="Data" format="YYYY-MM-DD" required />
        <CheckBoxField
          name="checkBankAcc"
          label="Sprawdź poprawność numeru rachunku kontrahenta"
          onChange={() => this.forceUpdate()}
        />
        {this._search.checkBankAcc && (
          <>
            <AccountNumberInputField name="bankAcc" type={FieldTypes.NRKONTA} label="Nr rachunku" />
            <InfoParagraphForDialogs infoText="Uzupełnij w celu przeprowadzenia weryfikacji zgodności numeru rachunku i kontrahenta z białą listą VAT na wskazany dzień. Jeżeli pieniądze przelane zostaną na inny rachunek niż wskazany na białej liście, to kwoty ponad 15 000 zł nie rozlicza się w kosztach uzyskania przychodu." />
          </>
        )}
      </>
    );
  }

  protected override async _ask(): Promise<ReactElement | string> {
    const error = this._findError();
    if (error) return error;
    const { bankAcc, checkBankAcc, companyId, companyIdType, date } = this._search;
    try {
      const isKRS = companyIdType === FieldTypes.KRS;
      const number = isKRS ? (await AppService.getNipViaKrs(companyId)).praw_nip : companyId;
      const kind = companyIdType === FieldTypes.REGON ? 'regon' : 'nip';
      // The list knows accounts without their country.
      const account = checkBankAcc ? bankAcc.replace(/\D/g, '') : null;
      const { result } = await AppService.checkVatStatus(number, kind, date!, account);
      if ((account ? result.accountAssigned : result.subject) === undefined) return FAILED;
      if (account) {
        const taxType = companyIdType.toUpperCase();
        return <ShowTaxIdAndBankAccCheckDialog {...{ result, date: date!, bankAcc, taxType, taxId: companyId }} />;
      }
      return (
        <ShowVatCompanyInfoDialog
          requestData={result}
          subject={result.subject}
          question={`Status płatnika VAT na dzień ${DataFormatter.nonBreakingHyphen(date)} (${companyIdType.toUpperCase()}: ${companyId})`}
          failedText={UNKNOWN}
        />
      );
    } catch (fault) {
      return (fault as FaultVO).status === HttpStatuses.NOT_FOUND ? UNKNOWN : FAILED;
    }
  }

  private _findError(): string | null {
    const { bankAcc, checkBankAcc, companyId, companyIdType, date } = this._search;
    if (date && date > DataFormatter.getDefaultDateOnlyView(now())) return 'Data nie może być datą przyszłą';
    if (!companyId.trim()) return 'Pole z identyfikatorem podatkowym nie może być puste';
    if (checkBankAcc && !bankAcc) return 'Proszę uzupełnić numer konta';
    if (companyIdType === FieldTypes.KRS && !ValidationUtil.isValidKRS(companyId)) return 'Numer KRS nie jest poprawny';
    return this._form.current!.validate(false).length ? 'Wystąpił błąd walidacji danych' : null;
  }
}
