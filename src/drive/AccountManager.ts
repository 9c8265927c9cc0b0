import { ActionCommands } from '#actions/ActionCommands';
import { reload } from '#core/reload';
import { DriveManager } from '#data/DriveManager';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { late } from '#lib/late';
import type { Operation } from '#lib/Operation';
import { DBHelpers } from '#model/DBHelpers';
import { Config } from '#settings/Config';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { KavelDriveStatus } from '#settings/KavelDriveStatus';
import { Dialogs } from '#ui/Dialogs';
import { format } from '#util/format';
import { otherWindows } from '#util/otherWindows';
import { ownWindow } from '#util/ownWindow';
import { KavelDriveActions } from './KavelDriveActions';
import type { KavelDriveLoginRegisterVO } from './KavelDriveLoginRegisterVO';

type Operations = typeof import('./operations');

/** What this tab tells when it has begun anew. */
const NOTICE = 'notice';
const HAS_LEFT = 'Zakończono pracę na koncie ${p0}.';
const IS_KEPT = ' To, co nie było tu zapisane, czeka na ponowne zalogowanie się na to konto.';

export const fetchOperations = late(() => import('./operations'));

/**
 * What the user can do with his account on the drive, whatever the drive keeps. The doing is fetched when it is needed. Whoever
 * starts something need not wait for it: the user is told of its end.
 */
export abstract class AccountManager extends DriveManager {
  /** Somebody has logged in in another window. */
  private isLoginHeard = false;

  constructor() {
    super();
    KavelDriveStatus.account = KavelDriveSettings.account;
    window.addEventListener('storage', this.hearOtherWindows);
    document.addEventListener('visibilitychange', this.followLogin);
    AppDispatcher.addEventListener(AppEvent.APP_SHOWN, tellWhoHasLeft, this);
    AppDispatcher.addEventListener(AppEvent.APP_SHOWN, this.followLogin, this);
  }

  /** Whoever logs out, or in, does so in all windows. */
  private readonly hearOtherWindows = otherWindows((key, newValue) => {
    const { account } = KavelDriveStatus;
    const isRemoved = account !== null && newValue === null && key === `settings.${KavelDriveSettings.USER_MAIL}`;
    if (isRemoved) {
      DBHelpers.releaseTempEditForms(account);
      KavelDriveStatus.account = null;
    }
    if (isRemoved || KavelDriveStatus.isOver()) this.beginAnew();
    else if (newValue && key === `settings.${KavelDriveSettings.ACCESS_TOKEN}`) {
      this.isLoginHeard = true;
      this.followLogin();
    }
  });

  /** Who has logged out here need not be told so by the next thing that another window stores. */
  ignoreOtherWindows(): void {
    window.removeEventListener('storage', this.hearOtherWindows);
  }

  /** Once there is somebody who can be told, or asked for the password of encrypted data. */
  private readonly followLogin = () => {
    if (!this.isLoginHeard || !Config.APP_SHOWN || document.hidden) return;
    this.isLoginHeard = false;
    if (!this.isAuthenticated) void this.run((all) => new all.DriveHandleOtherLogin(this));
  };

  /** This window holds the work of somebody who is gone. What was typed here waits for him, or is offered at once if it is nobody's. */
  beginAnew(): void {
    const { account } = KavelDriveStatus;
    const isOffered = DBHelpers.listTempEditForms().some(({ window }) => window === ownWindow());
    this.isAuthenticated = false;
    sessionStorage.setItem(NOTICE, account ? format(HAS_LEFT, account) + (isOffered ? '' : IS_KEPT) : '');
    history.replaceState(null, '', '#/');
    reload();
  }

  /** The drive has let the user in; `userLogIn` when he has just asked for it, `notify` with the words that welcome him. */
  abstract takeLogin(userLogIn: boolean, notify?: boolean | string): void | Promise<void>;

  /** Where somebody goes on who has just logged in. */
  abstract getStartPage(): string;

  /** The user is logged in no more. */
  endLogin(payload?: object): void {
    this.isAuthenticated = false;
    AppDispatcher.dispatchEvent(new AppEvent(AppEvent.APP_USER_UNLOGGED, null, payload));
  }

  /** Opens the form to log in; `source` names the place that asks. */
  override login(source = '', data?: KavelDriveLoginRegisterVO): Promise<void> {
    return this.run((all) => new all.DriveHandleLoginRegisterReset(this, KavelDriveActions.LOGIN, source, data));
  }

  override register(source = ''): Promise<void> {
    return this.run((all) => new all.DriveHandleLoginRegisterReset(this, KavelDriveActions.REGISTER, source));
  }

  override resetPassword(): Promise<void> {
    return this.run((all) => new all.DriveHandleLoginRegisterReset(this, KavelDriveActions.RESET_PASS, 'resetPassword'));
  }

  override logout(): Promise<void> {
    return this.run((all) => new all.DriveHandleLogout(this));
  }

  override changePassword(): Promise<void> {
    return this.run((all) => new all.DriveHandleChangePassword(this));
  }

  override deleteAccount(): Promise<void> {
    return this.run((all) => new all.DriveHandleDeleteAccount(this));
  }

  /** Sends the mail again that confirms a new account. */
  sendActivationLink(mail: string): Promise<void> {
    return this.run((all) => new all.DriveHandleSendActivationLink(mail));
  }

  protected async run(create: (operations: Operations) => Operation): Promise<void> {
    const operations = await fetchOperations().catch(ActionCommands.handleServiceFault);
    // An operation tells of its faults itself.
    if (operations)
      await create(operations)
        .asyncExecute()
        .catch((fault) => console.warn(this.constructor.name, fault));
  }
}

function tellWhoHasLeft(): void {
  const notice = sessionStorage.getItem(NOTICE);
  sessionStorage.removeItem(NOTICE);
  // He may come back to this tab much later.
  if (notice) Dialogs.showNotify(notice, { time: 0 });
}
