import { createRef, type ReactNode } from 'react';
import { BaseForm } from '#fields/BaseForm';
import { SelectRadioField } from '#fields/SelectRadioField';
import type { KreatorController } from '#kreator/KreatorController';
import { DBFormDef } from '#model/DBFormDef';
import { ViewComponent } from '#ui/ViewComponent';
import { KavelIDInstallBox } from '../assistant/KavelIDInstallBox';
import { KavelIDManager } from '../assistant/KavelIDManager';
import { EdeklaracjeSendContent } from '../EdeklaracjeSendContent';
import { ReceiptMail } from '../ReceiptMail';
import type { SendingHost } from './SendingHost';
import { SignMethod } from './SignMethod';

interface EdeklaracjeSendSettingsStepProps extends SendingHost {
  kreator?: KreatorController;
  onMethod: (method: SignMethod) => void;
  /** The gateway has taken in a declaration without a signature. */
  onSent: () => void;
}

const METHODS = [
  { id: SignMethod.INCOME, label: 'wysyłam bez e-podpisu' },
  { id: SignMethod.SIGNATURE, label: 'wysyłam z e-podpisem' },
];

/** Second step: whether a signature or last year's income authorises the declaration, and what the choice needs. */
export class EdeklaracjeSendSettingsStep extends ViewComponent<EdeklaracjeSendSettingsStepProps, { isMissing: boolean }> {
  private readonly _unsigned = createRef<EdeklaracjeSendContent>();
  private readonly _mail = createRef<ReceiptMail>();

  override getInitialState() {
    return { isMissing: false };
  }

  override componentMounted(): void {
    const { settings } = this.props;
    void KavelIDManager.i.connect().then((isThere) => this.disposed || this.setState({ isMissing: !isThere }));
    // Who comes back finds his choice.
    this._choose(settings!.signMethod ?? this._suggest());
  }

  /** Sends without a signature, once the entries are right. */
  async sendEdeklaracja(): Promise<void> {
    const { setWorking } = this.props;
    setWorking(true);
    await this._unsigned.current!.commit();
    setWorking(false);
  }

  /** Whether a signed declaration may go on. */
  validateSendEdaklaracjaWithSigned(): Promise<boolean> {
    return this._mail.current!.check();
  }

  override render(): ReactNode {
    const { form, kreator, onSent, settings } = this.props;
    const method = settings!.signMethod;
    return (
      <div className="EdeklaracjeSendSettingsStep">
        {!this._isSignedOnly() && (
          <BaseForm data={settings!} onChange={(_field, _name, value) => this._choose(value)}>
            <SelectRadioField name="signMethod" label="Metoda podpisu" dataProvider={METHODS} horizontal required />
          </BaseForm>
        )}
        {method === SignMethod.INCOME && (
          <EdeklaracjeSendContent ref={this._unsigned} {...{ form, kreator, settings }} dontShowXmlButton onComplete={onSent} />
        )}
        {method === SignMethod.SIGNATURE && (
          <div className="EdeklaracjaSendWithSigned">
            <h3>{`Wysyłka formularza ${form.temp_formDef?.temp_symbolSimple}  do systemu e-Deklaracje z e-podpisem`}</h3>
            <p>Został wygenerowany plik XML. Przejdź dalej, aby podpisać i wysłać plik XML do systemu e-Deklaracje.</p>
            {this.state.isMissing && <KavelIDInstallBox ePodpis />}
            <ReceiptMail ref={this._mail} form={form} settings={settings!} />
          </div>
        )}
      </div>
    );
  }

  private _suggest(): SignMethod {
    return !this._isSignedOnly() && this.props.settings!.isValidOsobaFizyczna() ? SignMethod.INCOME : SignMethod.SIGNATURE;
  }

  private _choose(method: SignMethod): void {
    this.props.settings!.signMethod = method;
    this.props.onMethod(method);
    this.forceUpdate();
  }

  private _isSignedOnly(): boolean {
    return this.props.form.getSendType() === DBFormDef.SEND_INTERNET_SIGNED;
  }
}
