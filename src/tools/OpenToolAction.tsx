import type { ReactElement } from 'react';
import { ActionsTypes } from '#actions/ActionsTypes';
import type { ActionVO } from '#actions/ActionVO';
import { BaseAction } from '#actions/BaseAction';
import { PopupManager } from '#ui/PopupManager';
import { BankAccountNumberDialog } from './BankAccountNumberDialog';
import { CheckGUSDialog } from './CheckGUSDialog';
import { CurrencyCalculatorDialog } from './CurrencyCalculatorDialog';
import { CurrencyRateDialog } from './CurrencyRateDialog';
import { SuggestAddressChange } from './SuggestAddressChange';
import { VatCheckerDialog } from './VatCheckerDialog';

/** The dialogs of the tools, by the commands that open them. */
const TOOLS: Record<string, (action: any) => ReactElement> = {
  [ActionsTypes.APP_WERYFIKATOR_STATUSU_VAT]: () => <VatCheckerDialog />,
  [ActionsTypes.APP_WERYFIKATOR_KONTA_BANKOWEGO]: () => <BankAccountNumberDialog />,
  [ActionsTypes.APP_SPRAWDZ_W_BAZIE_GUS]: () => <CheckGUSDialog />,
  [ActionsTypes.APP_KALKULATOR_WALUTOWY]: () => <CurrencyCalculatorDialog />,
  [ActionsTypes.APP_KURSY_WALUT]: () => <CurrencyRateDialog />,
  [ActionsTypes.APP_SUGGEST_ADDRESS_CHANGE]: ({ data }) => <SuggestAddressChange office={data} />,
};

/** Opens a tool, unless it is open. */
export class OpenToolAction extends BaseAction<ActionVO> {
  override execute(): void {
    const { action } = this;
    PopupManager.instance?.addOverlay(TOOLS[action.type](action), null, action.type);
  }
}
