import type { ReactNode } from 'react';
import { ActionsTypes } from '#actions/ActionsTypes';
import { AppController } from '#actions/AppController';
import { FormActionVO } from '#actions/vo/FormActionVO';
import { OPPDef } from '#data/OPPDef';
import type { DBForm } from '#model/DBForm';
import { KreatorUtil } from '#pit/KreatorUtil';
import { Stale } from '#pit/Stale';
import { Icons } from '#settings/Icons';
import { Dialog } from '#ui/Dialog';
import { Icon } from '#ui/Icon';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { Markup } from '#ui/Markup';
import { Receipt } from './Receipt';

/** The official receipt has come. */
export class SendUPODialog extends Dialog<{ form: DBForm }> {
  static override defaultProps = {
    ...Dialog.defaultProps,
    modifier: 'message',
    title: 'Gratulacje!',
    cancelable: true,
    hasFooter: false,
  };

  /** The gateway had the same declaration already. */
  get isDuplicate(): boolean {
    return Boolean(this.props.form.meta_header.edekl?.statusOpis?.includes('duplikat'));
  }

  override renderContent(): ReactNode {
    const { form } = this.props;
    const { temp_kreatorOPP, zelvoReturn: dane } = form;
    // A return names an organisation before anybody has given it anything, and also when it is too late for that.
    const isGiven = temp_kreatorOPP && dane?.przekaz_opp && dane.suma_opp() > 0 && !KreatorUtil.isLateForOrganisation(dane);
    const thanks = isGiven && OPPDef.afterUPOMessage(temp_kreatorOPP, Stale.procentOPPTekst(dane.Rok!));
    return (
      <>
        <p className="received">
          <Icon icon={Icons.CHECK} size={32} />
          Odebraliśmy potwierdzenie wysyłki Twojej e-Deklaracji do urzędu skarbowego.
        </p>
        {this.isDuplicate && (
          <InlineNotifyItem type={InlineNotifyItem.TYPE_WARNING}>
            Taka sama deklaracja była już wysłana, więc urząd przyjął tę jako jej duplikat. Jeżeli w międzyczasie wysłałeś inną
            korektę, duplikat może się nie liczyć. Wyślij wtedy korektę jeszcze raz, ze zmienionym uzasadnieniem: nie będzie już
            duplikatem.
          </InlineNotifyItem>
        )}
        {thanks && <Markup html={thanks} />}
        <Receipt form={form} onAction={this.handleAction} />
      </>
    );
  }

  readonly handleAction = (action: string): void => {
    const { form } = this.props;
    // What opens a page of its own would open beneath the dialog.
    if (action === ActionsTypes.FORM_PREVIEW || action === ActionsTypes.PDF_MAIL) this.close();
    setTimeout(() => AppController.handleAction(new FormActionVO(action, form)), 100);
  };
}
