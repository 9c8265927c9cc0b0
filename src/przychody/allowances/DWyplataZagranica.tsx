import { createRef, type ReactNode } from 'react';
import { AppService } from '#data/AppService';
import { BaseForm } from '#fields/BaseForm';
import { CheckBoxField } from '#fields/CheckBoxField';
import { DateInputField } from '#fields/DateInputField';
import { ZelvoCurrencyField } from '#fields/ZelvoCurrencyField';
import type { DaneWyplataZagranica } from '#pit/DaneWyplataZagranica';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { Dialog } from '#ui/Dialog';
import { Dialogs } from '#ui/Dialogs';
import { FormErrorVO } from '#ui/FormErrorVO';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { DataFormatter } from '#util/DataFormatter';
import { type Allowance, computeSalary, DAYS_OF_YEAR, daysOf } from './salary';

const HELP = {
  paid: 'Należy wpisać dzień, w którym otrzymano wynagrodzenie (wypłatę)',
  from: 'Wpisz datę początku okresu rozliczeniowego, za który otrzymałeś wynagrodzenie. Pomoże to określić liczbę dni, za które należą się diety za pracę za granicą.',
  to: 'Wpisz datę ostatniego dnia okresu rozliczeniowego, za który otrzymałeś wynagrodzenie. Pomoże to określić liczbę dni, za które należą się diety za pracę za granicą.',
  days: 'Należy obliczyć na podstawie daty pierwszego i ostatniego dnia pracy lub samodzielnie wpisać liczbę dni spędzonych za granicą podczas pracy na dane wynagrodzenie',
  revenue:
    'Kwota przychodu w złotych, obliczona po odjęciu od wynagrodzenia 30% diety ustalonej dla kraju, w którym wykonywano pracę. Wartość wyrażona w złotówkach, po zastosowaniu średniego kursu NBP przypadającego na dzień roboczy poprzedzający datę otrzymania wynagrodzenia.',
  cost: 'Koszty pracownika z ustawy, a nie wydatki na dojazd czy mieszkanie. Możesz je też wpisać w złotych na stronie przychodu.',
};
const OTHER_YEAR = 'Rok wypłaty musi być taki sam jak rok, za który wypełniane jest rozliczenie.';
const TOO_MANY_DAYS = `Jedna wypłata może dotyczyć najwyżej ${DAYS_OF_YEAR} dni. Popraw daty lub liczbę dni.`;

interface DWyplataZagranicaProps {
  dane: DaneWyplataZagranica;
  daneDiety: Allowance;
  rok: string;
}

/** One salary that was paid for work abroad. */
export class DWyplataZagranica extends Dialog<DWyplataZagranicaProps> {
  static override defaultProps = { ...Dialog.defaultProps, title: 'Wypłata', commitButtonModifier: 'cta' };

  private readonly _form = createRef<BaseForm>();
  /** The day whose rate was asked for last. */
  private _askedFor = this.props.dane.dataWyplaty;

  private get isOtherYear(): boolean {
    const { dane, rok } = this.props;
    return Boolean(dane.dataWyplaty && !dane.dataWyplaty.startsWith(rok));
  }

  private readonly handleFormChange = (): void => {
    const { dane, daneDiety } = this.props;
    const { dataWyplaty } = dane;
    if (dataWyplaty && dataWyplaty !== this._askedFor) {
      this._askedFor = dataWyplaty;
      dane.kurs = 0;
      void this.getExchangeRate(daneDiety.waluta, dataWyplaty);
    }
    this._compute();
  };

  private _compute(): void {
    computeSalary(this.props.dane, this.props.daneDiety);
    this.forceUpdate();
  }

  private async getExchangeRate(currency: string, date: string): Promise<void> {
    const answer = await AppService.getNbpExchangeRate(currency, date, { previousDay: true });
    // Another day may have been chosen meanwhile.
    if (date !== this._askedFor || !this.dialogRef) return;
    if (typeof answer === 'string') Dialogs.alert(answer);
    else Object.assign(this.props.dane, { kurs: answer.rate, dataKurs: answer.date });
    this._compute();
  }

  override commit(): void {
    const { dane, daneDiety } = this.props;
    const form = this._form.current!;
    const isIncomplete = form.validate().length > 0;
    if (this.isOtherYear) form.showValidationErrors([new FormErrorVO(OTHER_YEAR, 'dataWyplaty')]);
    const hasTooManyDays = daysOf(dane) > DAYS_OF_YEAR;
    if (hasTooManyDays) form.showValidationErrors([new FormErrorVO(TOO_MANY_DAYS, 'liczbaDni')]);
    if (isIncomplete || this.isOtherYear || hasTooManyDays) return;
    // The rate did not come: without it there is no revenue, and nothing else on the page asks for it again.
    if (dane.dataWyplaty && !dane.kurs) {
      void this.getExchangeRate(daneDiety.waluta, dane.dataWyplaty);
      return;
    }
    if (!dane.przychodZl) {
      Dialogs.alert('Przychód z uwzględnieniem diet dla tej wypłaty wynosi 0,00 zł, dlatego nie należy go wpisywać.');
      return;
    }
    super.commit();
  }

  override renderContent(): ReactNode {
    const { dane, daneDiety, rok } = this.props;
    const { dataCzyLiczbaDni, dataRozpoczecia, dataZakonczenia, kurs, przychodZl } = dane;
    const { dieta, dieta2023, waluta } = daneDiety;
    const money = (amount: number) => `${ZelvoUtils.kwota(amount)}\u00a0${waluta}`;
    const free = [money(dieta), dieta2023 ? money(dieta2023) : '']
      .map((rate, index) => (rate ? ` - ${rate} * ${(index ? dane.liczbaDni2023 : dane.liczbaDni) || 0} * 0,3` : ''))
      .join('');
    // Rates of small currencies have more decimals than others.
    const writtenRate = DataFormatter.formatNumber(kurs, -1);
    const formula = przychodZl ? ` (${money(dane.kwotaWyplaty)}${free}) * ${writtenRate}` : '';
    const rate = kurs ? ` (kurs: ${writtenRate} z dnia ${DataFormatter.toUserDate(dane.dataKurs)})` : '';
    // The days are those between the dates: what is missing is said at the field that can be filled in.
    const needsDays = !dieta2023;
    const hasDays = dataCzyLiczbaDni || (dataRozpoczecia && dataZakonczenia);
    const calendar = { showTodayAction: false, calendarValue: new Date(Number(rok), 0, 1) };
    return (
      <BaseForm ref={this._form} data={dane} onChange={this.handleFormChange}>
        <DateInputField name="dataWyplaty" label="Data otrzymania wynagrodzenia" help={HELP.paid} required {...calendar} />
        {this.isOtherYear && <InlineNotifyItem type={InlineNotifyItem.TYPE_ERROR} content={OTHER_YEAR} />}
        {!dataCzyLiczbaDni && (
          <>
            <DateInputField
              name="dataRozpoczecia"
              label="Data pierwszego dnia rozliczanego okresu pracy"
              help={HELP.from}
              required={needsDays}
              {...calendar}
            />
            <DateInputField
              name="dataZakonczenia"
              label="Data ostatniego dnia rozliczanego okresu pracy"
              help={HELP.to}
              required={needsDays}
              {...calendar}
            />
          </>
        )}
        {dataRozpoczecia && dataZakonczenia && dataRozpoczecia > dataZakonczenia && (
          <InlineNotifyItem
            type={InlineNotifyItem.TYPE_ERROR}
            content="Data zakończenia pracy musi być późniejsza niż rozpoczęcia."
          />
        )}
        <ZelvoCurrencyField
          name="liczbaDni"
          label="Liczba dni"
          help={HELP.days}
          integer
          enabled={Boolean(dataCzyLiczbaDni)}
          required={needsDays && Boolean(hasDays)}
        />
        {dieta2023 && (
          <ZelvoCurrencyField
            name="liczbaDni2023"
            label="Liczba dni (od 29 listopada)"
            help={HELP.days}
            integer
            enabled={Boolean(dataCzyLiczbaDni)}
          />
        )}
        <CheckBoxField name="dataCzyLiczbaDni" label="Samodzielnie wpiszę liczbę dni" />
        <ZelvoCurrencyField name="kwotaWyplaty" label={`Kwota wypłaty w ${waluta} (brutto)`} required />
        <ZelvoCurrencyField
          name="przychodZl"
          label={`Obliczony przychód${rate}`}
          help={HELP.revenue + formula}
          enabled={false}
          forceShowZeros
        />
        <ZelvoCurrencyField name="koszt" label={`Koszty w ${waluta}`} help={HELP.cost} />
      </BaseForm>
    );
  }
}
