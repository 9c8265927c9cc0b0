import type { ReactNode } from 'react';
import { AppService } from '#data/AppService';
import { BindableObject } from '#data/BindableObject';
import { BaseForm } from '#fields/BaseForm';
import { DateInputField } from '#fields/DateInputField';
import { Icons } from '#settings/Icons';
import { now } from '#util/clock';
import { DataFormatter } from '#util/DataFormatter';
import { RatesDialog, type RateTable, readTable } from './RatesDialog';

type AverageRates = RateTable<{ mid: number }>;

/** Lists the average rates of a day. */
export class CurrencyRateDialog extends RatesDialog<AverageRates> {
  static override defaultProps = { ...RatesDialog.defaultProps, title: 'Kursy walut', icon: Icons.KURSY_WALUT };

  private readonly _choice = Object.assign(new BindableObject(), { walutyDataInput: null as string | null });

  protected override get _date(): string {
    return (this._choice.walutyDataInput ??= DataFormatter.getDefaultDateOnlyView(now()));
  }

  protected override async _load(): Promise<AverageRates> {
    return readTable((await AppService.getNbpRatingExchange(this._date)).average);
  }

  protected override _renderDay(table: AverageRates | null): ReactNode {
    return (
      <>
        <BaseForm data={this._choice} onCommit={() => this._showDay()}>
          <DateInputField name="walutyDataInput" label="Data notowania" format="DD-MM-YYYY" showTodayAction={false} />
        </BaseForm>
        {table && (
          <table className="ratesTable">
            <caption>
              Tabela {table.no} z dnia {DataFormatter.toUserDate(table.effectiveDate)}
            </caption>
            <thead>
              <tr>
                <th>Waluta</th>
                <th>Kod</th>
                <th>Kurs średni</th>
              </tr>
            </thead>
            <tbody>
              {Object.values(table.rates).map(({ code, currency, mid }) => (
                <tr key={code}>
                  <td>{currency}</td>
                  <td>{code}</td>
                  <td>{DataFormatter.formatNumber(mid, 4)}</td>
                </tr>
              ))}
            </tbody>
          </table>
        )}
      </>
    );
  }
}
