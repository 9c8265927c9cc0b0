import { UserManager } from '#data/UserManager';
import { FaultVO } from '#lib/FaultVO';
import { Operation } from '#lib/Operation';
import { BaseService } from '#net/BaseService';
import { BaseServiceDefaults } from '#net/BaseServiceDefaults';
import { Config } from '#settings/Config';
import { HttpStatuses } from '#settings/HttpStatuses';
import { KavelDriveManagerConfig } from '#settings/KavelDriveManagerConfig';
import { KavelDriveRoutes } from '#settings/KavelDriveRoutes';
import { KavelDriveSettings } from '#settings/KavelDriveSettings';
import { SettingsModel } from '#settings/SettingsModel';
import { Version } from '#settings/Version';
import { nowTime } from '#util/clock';
import { UIDUtil } from '#util/UIDUtil';
import type { KavelDriveResultVO } from './KavelDriveResultVO';
import { keepLogin } from './keepLogin';

interface DriveRequestOptions {
  /** Off: it is sent without the login. */
  needsBearer?: boolean;
  /** A refusal says that what was entered is wrong, not that the login is over. */
  isLogin?: boolean;
  /** The text of the wait window; without one nobody is kept waiting, or asked when the connection fails. */
  loadMessage?: string;
  /** The answer is an archive. */
  isArchive?: boolean;
}

const UNREADABLE =
  'Błąd podczas parsowania odpowiedzi z Dysku Zelvo. Sprawdź połączenie z internetem i spróbuj ponownie za chwilę.';

/** One request to the drive. */
export class DriveBaseOperation<R = KavelDriveResultVO> extends Operation<R> {
  /** The login in whose name it was sent. */
  private token: string | null = null;

  constructor(
    private readonly path: string,
    private readonly fields: Record<string, string | Blob> = {},
    private readonly options: DriveRequestOptions = {},
  ) {
    super();
  }

  override async execute(): Promise<void> {
    const { isArchive = false, loadMessage = '', needsBearer = true } = this.options;
    let answer: ArrayBuffer | string;
    this.token = KavelDriveSettings.accessToken;
    try {
      if (needsBearer) await refreshLogin();
      this.token = KavelDriveSettings.accessToken;
      answer = await BaseService.load(KavelDriveManagerConfig.BASE_URL + this.path, {
        data: this.buildForm(),
        absoluteUrl: true,
        headers: this.getDefaultHeaders(),
        responseType: isArchive ? 'arrayBuffer' : 'text',
        waitTitle: loadMessage,
        autoWaitTime: loadMessage ? 100 : 0,
        retriedCount: BaseServiceDefaults.MAX_RETRIES,
        silentFail: !loadMessage,
        mode: 'cors',
      });
    } catch (fault) {
      this.handleFault(fault as FaultVO);
      return;
    }
    if (answer instanceof ArrayBuffer) this.applyResult(answer as R);
    else this.handleResult(answer);
  }

  protected handleFault(fault: FaultVO): void {
    const { isLogin = false } = this.options;
    if (fault.status === HttpStatuses.UNAUTHORIZED && !isLogin) {
      // The user may have logged out, or in again, since the request was sent.
      if (this.token === KavelDriveSettings.accessToken) UserManager.i?.handleSessionLost();
      this.applyFault(new FaultVO(fault.status, 'Nie udało się zalogować na Dysk Zelvo', fault, false));
    } else if (fault.status === HttpStatuses.INTERNAL_SERVER_ERROR) {
      this.applyFault(new FaultVO(fault.status, 'Nieznany błąd odpowiedzi serwera.', fault, fault.showError));
    } else {
      const body = fault.data?.response;
      const message = body && (isLogin ? body.message : messageOf(body));
      this.applyFault(body ? new FaultVO(fault.status, message, body, fault.showError) : fault);
    }
  }

  private handleResult(text: string): void {
    if (!text) {
      this.applyFault(new FaultVO(1, 'Brak odpowiedzi operacji na Dysku Zelvo'));
      return;
    }
    const answer = parse(text);
    if (answer) this.applyResult(answer);
    else this.applyFault(new FaultVO(2, UNREADABLE, text));
  }

  private getDefaultHeaders(): Record<string, string> {
    const { needsBearer = true } = this.options;
    const type = SettingsModel.getProperty('KVD_TOKEN_TYPE');
    const isKnown = needsBearer && type && this.token;
    return { Accept: 'application/json', ...(isKnown && { Authorization: `${type} ${this.token}` }) };
  }

  private buildForm(): FormData {
    const lockToken: string | null = SettingsModel.getProperty('LOCK_TOKEN');
    const fields: Record<string, string | Blob> = {
      appName: Config.APP_TITLE_DRIVE,
      appType: 'mobi',
      appVersion: Version.getFullVersion(''),
      clientId: Config.CLIENT_ID,
      requestId: UIDUtil.createUID(),
      ...(lockToken && { lockToken }),
      ...this.fields,
    };
    const form = new FormData();
    for (const [name, value] of Object.entries(fields)) {
      if (value instanceof Blob) form.set(name, value, 'plik.zip');
      else form.set(name, value);
    }
    return form;
  }
}

let refreshing: Promise<void> | null = null;

/** Gets a new token when the one that is held has run out; requests that are sent together wait for the same. */
export async function refreshLogin(): Promise<void> {
  const { accessToken, tokenExpireTime } = KavelDriveSettings;
  if (!accessToken || !tokenExpireTime || tokenExpireTime > nowTime()) return;
  const fields = { refresh_token: SettingsModel.getProperty('KVD_REFRESH_TOKEN') ?? '' };
  const request = new DriveBaseOperation(KavelDriveRoutes.API_REFRESH, fields, { needsBearer: false, isLogin: true });
  refreshing ??= request
    .asyncExecute()
    .then(keepLogin)
    .finally(() => {
      refreshing = null;
    });
  await refreshing;
}

function parse(text: string): any {
  try {
    return JSON.parse(text);
  } catch (error) {
    console.error('DriveBaseOperation', error);
    return null;
  }
}

/** What the server says, with what is wrong with each field. */
function messageOf(body: { message?: string | null; errors?: Record<string, unknown> | null }): string {
  const message = String(body.message ?? '');
  const problems = Object.values(body.errors ?? {}).map((problem) => String(problem).toLowerCase().replaceAll('.', ''));
  return problems.length ? `${message.replaceAll('.', '')} (${problems.join(', ')}).` : message;
}
