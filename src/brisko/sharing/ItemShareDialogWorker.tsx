import { createRef, type ReactNode } from 'react';
import { BindableObject } from '#data/BindableObject';
import type { DBItemShare } from '#data/DBItemShare';
import type { DBUser } from '#data/DBUser';
import { DriveManager } from '#data/DriveManager';
import { BaseForm } from '#fields/BaseForm';
import { CheckBoxField } from '#fields/CheckBoxField';
import { FieldHeaderField } from '#fields/FieldHeaderField';
import { FieldTypes } from '#fields/FieldTypes';
import { TextInputField } from '#fields/TextInputField';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { Dialogs } from '#ui/Dialogs';
import { Icon } from '#ui/Icon';
import { ViewComponent } from '#ui/ViewComponent';
import { UserApi } from '../account/UserApi';

interface ItemShareDialogWorkerProps {
  template: DBItemShare;
  workers: DBUser[];
  onAdd: (shares: DBItemShare[]) => void;
  onCancel: () => void;
}

interface ItemShareDialogWorkerState {
  workers: DBUser[];
  /** Anybody may be named by his address; null until it is known whether the user works in an organisation. */
  asksForMail: boolean | null;
}

/** Chooses with whom to share: colleagues from a list, or anybody by mail address. */
export class ItemShareDialogWorker extends ViewComponent<ItemShareDialogWorkerProps, ItemShareDialogWorkerState> {
  private readonly form = createRef<BaseForm>();
  private readonly entered = Object.assign(new BindableObject(), { mail: '' }) as BindableObject & Record<string, any>;

  override getInitialState() {
    const { workers } = this.props;
    return { workers, asksForMail: workers.length ? false : null };
  }

  override async componentDidMount(): Promise<void> {
    const info = await UserApi.getUserInfo().catch(() => null);
    if (this.disposed || this.state.asksForMail !== null) return;
    this.setState({ asksForMail: !Object.keys(info?.organization ?? {}).length });
  }

  private readonly submit = (): void => {
    const { asksForMail, workers } = this.state;
    if (!workers.length && !asksForMail) {
      this.askForMail();
      return;
    }
    const chosen = workers.filter(({ id }) => this.entered[`worker_${id}`]).map(({ email }) => email);
    if (workers.length && !chosen.length) void Dialogs.alert(T.driveProfileAddWorkerShareRequired);
    else if (!this.form.current!.validate().length)
      this.props.onAdd((workers.length ? chosen : [this.entered.mail]).map(this.shareWith));
  };

  private readonly shareWith = (mail: string | null): DBItemShare => {
    const share = this.props.template.localClone();
    Object.assign(share, { user_mail: mail, message: T.driveDefaultWorkerShareMessage });
    if (Config.isX59()) Object.assign(share, { is_operator: true, type: 'operator', message: null });
    return share;
  };

  private readonly askForMail = (): void => this.setState({ workers: [], asksForMail: true });

  override render(): ReactNode {
    const { asksForMail, workers } = this.state;
    const isX59 = Config.isX59();
    return (
      <div className="ItemShareDialogWorker">
        {isX59 ? (
          <FieldHeaderField label="Udostępnij pracownikom" />
        ) : (
          <FieldHeaderField label={`Udostępnij użytkownikom programu ${Config.APP_TITLE}`} help={T.driveProfileShareWorkerInfo} />
        )}
        <p>{this.describe()}</p>
        <BaseForm ref={this.form} data={this.entered}>
          {workers.map((worker) => (
            <CheckBoxField key={worker.id} name={`worker_${worker.id}`} label={worker.getFullTitle()!} />
          ))}
          {asksForMail && <TextInputField name="mail" label="Adres e-mail:" type={FieldTypes.MAIL} required />}
        </BaseForm>
        {asksForMail === false && !isX59 && (
          <Button modifier="quiet" className="add-user" onClick={this.askForMail}>
            Udostępnij innemu użytkownikowi
          </Button>
        )}
        <div className="buttonsBottomGroupRight">
          <Button modifier="light" onClick={this.props.onCancel}>
            {T.cancel}
          </Button>
          <Button modifier="cta" onClick={this.submit}>
            <Icon icon={Icons.SHARE} modifier="white" />
            Udostępnij
          </Button>
        </div>
      </div>
    );
  }

  private describe(): ReactNode {
    const user = DriveManager.getUser();
    const owner = user?.organization?.owner;
    if (this.state.workers.length) return Config.isX59() ? T.driveShareAddWorkersInfo : T.driveShareAddUsersInfo;
    if (!owner) return 'Podaj adres e-mail użytkownika, któremu chciałbyś udostępnić ten profil.';
    if (owner.email !== user.email) {
      return (
        <>
          Podaj adres e-mail użytkownika, którego chciałbyś dodać do organizacji zarządzanej przez użytkownika{' '}
          <b>{owner.name || owner.email}</b> oraz któremu chciałbyś udostępnić ten profil.
        </>
      );
    }
    return (
      <>
        Podaj adres e-mail użytkownika, który zostanie dodany do Twojego konta oraz otrzyma dostęp do tego profilu. Możesz również
        przejść do swojego konta w celu{' '}
        <a href={Config.KONTO_URL + UserApi.accountWorkersUrl} target="_blank" rel="noreferrer">
          zarządzania użytkownikami
        </a>
        .
      </>
    );
  }
}
