import { createRef, type ReactNode } from 'react';
import { AppService } from '#data/AppService';
import { BindableObject } from '#data/BindableObject';
import { BaseForm } from '#fields/BaseForm';
import { FieldTypes } from '#fields/FieldTypes';
import { TextAreaField } from '#fields/TextAreaField';
import { TextInputField } from '#fields/TextInputField';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { SettingsModel } from '#settings/SettingsModel';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Dialogs } from '#ui/Dialogs';
import { MessageStyle } from '#ui/MessageStyle';
import { plainText } from '#util/plainText';
import { ToolDialog } from './ToolDialog';

interface SuggestAddressChangeProps {
  /** The office as the program knows it. */
  office: { title: string; adres?: string | null };
}

/** Reports to the service that an office has moved, or is called otherwise. */
export class SuggestAddressChange extends ToolDialog<SuggestAddressChangeProps> {
  static override defaultProps = {
    ...ToolDialog.defaultProps,
    title: 'Zgłoś zmianę danych urzędu',
    icon: Icons.ZGLOS_SUGESTIE,
  };

  private readonly _form = createRef<BaseForm>();
  private readonly _report = Object.assign(new BindableObject(), {
    dane: [this.props.office.title, this.props.office.adres && `Adres: ${this.props.office.adres}`].filter(Boolean).join('\n'),
    mail: SettingsModel.getProperty(SettingsModel.USER_EMAIL) ?? '',
  });
  private _isSending = false;

  protected override get holdsText(): boolean {
    return true;
  }

  override renderContent(): ReactNode {
    return (
      <>
        <p>Podaj aktualne dane urzędu lub instytucji:</p>
        <BaseForm ref={this._form} data={this._report}>
          <TextAreaField name="dane" errLabel="Dane urzędu" required />
          <TextInputField name="mail" type={FieldTypes.MAIL} label="Wpisz swój adres e-mail:" required />
        </BaseForm>
      </>
    );
  }

  override renderFooter(): ReactNode {
    return (
      <Button modifier="quiet" onClick={this.commit}>
        Wyślij sugestię
      </Button>
    );
  }

  /** A report that could not be sent stays, to be sent again. */
  override async commit(): Promise<void> {
    if (this._isSending || this._form.current!.validate().length) return;
    this._isSending = true;
    try {
      await this._send();
      this.forceClose();
      Dialogs.alert('Twoja sugestia została wysłana do nas i zostanie rozpatrzona tak szybko, jak to będzie możliwe', {
        title: 'Dziękujemy',
        style: MessageStyle.STYLE_MESSAGE,
      });
    } catch {
      Dialogs.alert('Wysyłka nie jest możliwa w podanym czasie, spróbuj później', {
        title: 'Błąd wysyłki',
        style: MessageStyle.STYLE_ERROR,
      });
    }
    this._isSending = false;
  }

  private _send(): Promise<void> {
    const { office } = this.props;
    const { dane, mail } = this._report;
    const lines = [
      `Mail zgłaszającego: ${mail}`,
      'Temat: zmiana danych urzędu',
      `Stare dane: ${office.adres ?? ''}`,
      `Nowe dane: ${plainText(dane)}`,
    ];
    return AppService.utilsSendError({
      sender: mail,
      title: `Sugestia zmiany danych urzędu ${office.title}`,
      message: lines.join('<br><br>'),
      recipient: Config.DEBUG ? T.serviceDebugMail : T.serviceMail,
    });
  }
}
