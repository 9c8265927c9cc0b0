import { createRef, type ReactNode } from 'react';
import { RODO } from '#core/RODO';
import { DriveManager } from '#data/DriveManager';
import { MailSettings } from '#model/MailSettings';
import { ZelvoService } from '#model/ZelvoService';
import { Icons } from '#settings/Icons';
import { S } from '#settings/S';
import { SettingsModel } from '#settings/SettingsModel';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/Dialog';
import { Dialogs } from '#ui/Dialogs';
import { Icon } from '#ui/Icon';
import { MessageStyle } from '#ui/MessageStyle';

/** Puts the user's address on the waiting list of a form that cannot be sent yet. */
export class SubscribeNewsletterDialog extends Dialog<{ formId: string }> {
  static override defaultProps = { ...Dialog.defaultProps, hasFooter: false, title: 'Powiadom mnie o dostępności' };

  private readonly _consents = createRef<RODO>();
  private readonly _settings = Object.assign(new MailSettings(), {
    mail: SettingsModel.getProperty(SettingsModel.USER_EMAIL) || DriveManager.getUserEmail() || '',
  });

  override renderContent(): ReactNode {
    return (
      <>
        <p className="subscribe-newsletter-desc">
          Ta funkcja nie jest jeszcze dostępna, lecz pracujemy nad nią. Zostaw nam maila, a powiadomimy Cię, gdy zostanie
          udostępniona.
        </p>
        <RODO ref={this._consents} data={this._settings} required requiredDane labelMail="Twój adres e-mail" />
        <div className="center-align">
          <Button onClick={this._onSend}>
            <Icon icon={Icons.EMAIL} size={S.iconSizeSmall} />
            Powiadom mnie
          </Button>
        </div>
      </>
    );
  }

  private readonly _onSend = async (): Promise<void> => {
    const answer = await this._join();
    if (!answer) return;
    if (answer === 'OK') {
      Dialogs.showNotify('Dodano Twój adres e-mail do listy, powiadomimy Cię jak ta funkcja zostanie udostępniona', {
        style: MessageStyle.STYLE_MESSAGE,
      });
    } else {
      Dialogs.showNotify(answer, { style: MessageStyle.STYLE_ERROR });
    }
    this.close();
  };

  /** "OK", or what is wrong; nothing as long as the form says it. */
  private async _join(): Promise<string | null> {
    try {
      if (!(await this._consents.current!.validateAndCheck())) return null;
      return await ZelvoService.sendEdeklWaitMail(this.props.formId, this._settings.mail);
    } catch (fault: any) {
      console.error('SubscribeNewsletterDialog', fault?.message, fault?.status);
      return 'Wystąpił błąd, spróbuj ponownie później';
    }
  }
}
