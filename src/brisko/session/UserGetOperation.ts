import type { DBUser } from '#data/DBUser';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import type { FaultVO } from '#lib/FaultVO';
import { Operation } from '#lib/Operation';
import { Stats } from '#log/Stats';
import { UserApiState } from '#settings/UserApiState';
import { Dialogs } from '#ui/Dialogs';
import { BrowserUtil } from '#util/BrowserUtil';
import { parseBoolean } from '#util/conversions';
import { UserApi } from '../account/UserApi';
import { handleFault } from '../api/handleFault';
import { UserStatEvents } from './UserStatEvents';

const REFUSED = 'Przepraszamy, wystąpił błąd podczas autoryzacji użytkownika. Prosimy zalogować się ponownie.';
/** What comes first at the start is not to cover it. */
const TELL_AFTER = 2000;

/** Tells who is signed in; nobody when the server does not say it. */
export class UserGetOperation extends Operation<DBUser | null> {
  override async execute(): Promise<void> {
    const client = UserApiState.OAUTH_CLIENT;
    // A link may ask for a new login.
    if (parseBoolean(BrowserUtil.getQueryParams(true).auto_login)) client?.clear();
    if (!client?.hasToken()) {
      this.applyResult(null);
      return;
    }
    Stats.trackEvent(UserStatEvents.BRISKO_ACCOUNT_LOGIN_START);
    try {
      await client.authorize();
    } catch (fault) {
      this.fail(fault);
      Dialogs.showNotify(REFUSED, { time: 10_000 });
      throw fault;
    }
    try {
      const user = await UserApi.userRefresh();
      UserApiState.USER = user;
      AppDispatcher.dispatchEvent(new AppEvent(AppEvent.APP_USER_GET, user, user));
      Stats.trackEvent(UserStatEvents.BRISKO_ACCOUNT_LOGIN_SUCCESS);
      this.applyResult(user);
    } catch (fault) {
      this.fail(fault);
      setTimeout(() => handleFault(fault as FaultVO), TELL_AFTER);
      this.applyResult(null);
    }
  }

  private fail(fault: unknown): void {
    console.error(this.name, fault);
    Stats.trackEvent(UserStatEvents.BRISKO_ACCOUNT_LOGIN_ERROR);
  }
}
