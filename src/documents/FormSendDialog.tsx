import { createRef, type ReactNode } from 'react';
import { ActionsTypes } from '#actions/ActionsTypes';
import { BaseModalPage, type BaseModalPageProps } from '#core/BaseModalPage';
import { edition } from '#core/edition';
import { RODO } from '#core/RODO';
import { DriveManager } from '#data/DriveManager';
import type { FaultVO } from '#lib/FaultVO';
import type { DBForm } from '#model/DBForm';
import { MailSettings } from '#model/MailSettings';
import { type FormMail, ZelvoService } from '#model/ZelvoService';
import { Icons } from '#settings/Icons';
import { SettingsModel } from '#settings/SettingsModel';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Dialogs } from '#ui/Dialogs';
import { Icon } from '#ui/Icon';
import { ListItem } from '#ui/ListItem';
import { MessageStyle } from '#ui/MessageStyle';
import { format as fill } from '#util/format';
import { noteOutput } from './noteOutput';

interface FormSendDialogProps {
  form: DBForm;
  format: 'pdf' | 'xml';
  /** To the customer service, and not to an address of the user's choice. */
  toService?: boolean;
}

const { RECEIVER_EMAIL, USER_EMAIL } = SettingsModel;

/** The page that mails a document. */
export class FormSendDialog extends BaseModalPage<FormSendDialogProps, { isSending: boolean }> {
  private readonly _consents = createRef<RODO>();
  private _settings!: MailSettings;

  override getInitialState() {
    return { isSending: false };
  }

  override init(props: FormSendDialogProps & BaseModalPageProps): void {
    super.init(props);
    const { form, format, toService } = props;
    this.title = toService
      ? 'Wysyłka pliku w formacie XML do serwisu obsługi klienta'
      : `Wysyłka ${edition.texts.ofDocument} w formacie ${format.toUpperCase()} na adres e-mail`;
    this._settings = Object.assign(new MailSettings(form), {
      mail: DriveManager.getUserEmail() || SettingsModel.getProperty(USER_EMAIL) || '',
      // Some forms hold the address of the person whom they are for.
      receiverMail: toService ? T.serviceMail : ((form.getMainSubform() as any)?.[RECEIVER_EMAIL] ?? ''),
    });
  }

  override renderContent(): ReactNode {
    const { form, toService } = this.props;
    const header = toService ? 'Wysyłany plik' : edition.texts.sentDocument;
    return (
      <div className="center-content">
        <div className="FormSendContent">
          <p className="sendContent-header">{header}</p>
          <ListItem className="HomeDeklaracjeListItem" modifier="nodivider" hoverable={false}>
            <div className="left">
              <Icon icon={form.getIcon()} size={24} />
            </div>
            <div className="center">{form.title}</div>
          </ListItem>
          <RODO ref={this._consents} data={this._settings} required requiredDane={!toService} receiver={!toService} body />
          <div className="sendButton">
            <Button className="mainButton" disabled={this.state.isSending} onClick={this._send}>
              {toService ? 'Wyślij zgłoszenie' : 'Wyślij e-mail'}
              <Icon className="rightIcon" modifier="white" icon={Icons.CHEVRON_RIGHT} size={16} />
            </Button>
          </div>
        </div>
      </div>
    );
  }

  private readonly _send = async (): Promise<void> => {
    const { form, format, toService } = this.props;
    const settings = this._settings as FormMail & MailSettings;
    this.setState({ isSending: true });
    try {
      if (!(await this._consents.current!.validateAndCheck())) return;
      SettingsModel.setProperty(USER_EMAIL, settings.mail);
      await ZelvoService.utilsSendMail(settings, format);
    } catch (fault) {
      const what = toService ? 'pliku' : 'deklaracji';
      const address = [settings.receiverMail, (fault as FaultVO).message].filter(Boolean).join('. ');
      Dialogs.showNotify(fill(T.formSendMailFault, address, what), { style: MessageStyle.STYLE_ERROR });
      return;
    } finally {
      if (!this.disposed) this.setState({ isSending: false });
    }
    Dialogs.showNotify(fill(T.formSendMailComplete, settings.receiverMail));
    this.close();
    if (!toService) await noteOutput(form, format === 'pdf' ? ActionsTypes.PDF_MAIL : ActionsTypes.XML_MAIL);
  };
}
