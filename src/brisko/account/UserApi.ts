import { DBUser } from '#data/DBUser';
import { UserManager } from '#data/UserManager';
import { Stats } from '#log/Stats';
import { BaseService } from '#net/BaseService';
import { CommonApiUtil } from '#net/CommonApiUtil';
import { URLUtil } from '#net/URLUtil';
import { Config } from '#settings/Config';
import { UserApiState } from '#settings/UserApiState';
import { ZelvoModel } from '#settings/ZelvoModel';
import { UserStatEvents } from '../session/UserStatEvents';
import { loadPublisherLogin } from './publisherLogin';

/** The user's account: what it knows of him, and its own pages. */
export class UserApi {
  /** The users who work in the organisation are managed there. */
  static readonly accountWorkersUrl = '/user/uzytkownicy';

  /** Reads the drive user again, who may have got into another organisation since. */
  static async userRefresh(): Promise<DBUser> {
    await UserApiState.OAUTH_CLIENT?.authorize();
    const waitTitle = 'Aktualizacja danych...';
    const { result } = await ask(`${Config.BRISKO_DRIVE_URL}/api/user/get`, { waitTitle, appInfo: true });
    const user = new DBUser();
    user.deserializeFromServer(result);
    if (UserManager.i) UserManager.i.user = user;
    const { account } = ZelvoModel.instance ?? {};
    const id = Number(user.account_id) || 0;
    if (account && !(Number.parseInt(account.userID, 10) >= id)) account.userID = id > 0 ? String(id) : null;
    return user;
  }

  static async getUserInfo(): Promise<{ organization?: object }> {
    return ask(await UserApi.makeURL('/api/user/info'), { method: 'POST' });
  }

  /** Whether the user wants to hear of offers. */
  static getMarketing(): Promise<{ marketing?: boolean }> {
    return ask(`${Config.KONTO_URL}/api/user/get-user-marketing-rodo`, {});
  }

  /** He does. */
  static setMarketing(): Promise<{ marketing?: boolean }> {
    return ask(`${Config.KONTO_URL}/api/user/set-user-marketing-available`, { method: 'POST' });
  }

  static async settings(): Promise<void> {
    Stats.trackEvent(UserStatEvents.BRISKO_ACCOUNT_MANAGE_ACCOUNT);
    URLUtil.navigateToURL(await UserApi.makeURL('/user/settings'));
  }

  static async manageClients(): Promise<void> {
    Stats.trackEvent(UserStatEvents.MANAGE_CLIENTS);
    URLUtil.navigateToURL(await UserApi.makeURL('/user/klienci'));
  }

  /**
   * The address of a page of the account, which learns from it who comes and from which edition. Where it is to lead back stands
   * under the given name.
   */
  static async makeURL(path: string, returnTo = '', returnName = 'mobi_redirect'): Promise<string> {
    if (path !== '/logout') await loadPublisherLogin();
    const params: Record<string, string> = { ...UserApiState.GA4_PARAMS };
    if (UserApiState.USER) params.from_user = UserApiState.USER.email;
    if (returnTo) params[returnName] = returnTo;
    Config.PARTNER_CONFIG?.urlParams(params);
    return Config.KONTO_URL + path + URLUtil.formatQueryParams(params, true, ['pt', 'partner']);
  }
}

function ask(url: string, { appInfo = false, method = 'GET', waitTitle = 'Ładowanie danych...' }): Promise<any> {
  const headers = CommonApiUtil.getDefaultHeaders(appInfo);
  return BaseService.load(url, { absoluteUrl: true, credentials: 'include', headers, method, waitTitle });
}
