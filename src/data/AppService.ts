import { ActionCommands } from '#actions/ActionCommands';
import { BaseAppActions } from '#actions/BaseAppActions';
import { FaultVO } from '#lib/FaultVO';
import type { FaultFunction, ResultFunction } from '#lib/Operation';
import { LogUtil } from '#log/LogUtil';
import { BaseService } from '#net/BaseService';
import { BaseServiceDefaults } from '#net/BaseServiceDefaults';
import { request } from '#net/request';
import { BriskoBaseConfig } from '#settings/BriskoBaseConfig';
import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { HttpStatuses } from '#settings/HttpStatuses';
import { Version } from '#settings/Version';
import { T } from '#texts/T';
import { DataFormatter } from '#util/DataFormatter';
import type { PostCodeSummary } from '#util/formatPostCodes';
import { MD5Util } from '#util/MD5Util';
import { MemCache } from '#util/MemCache';
import { StringUtil } from '#util/StringUtil';
import { Utils } from '#util/Utils';
import { packMail, readStorage, type TicketFile } from './mailPackage';
import { type MailFault, sendMail } from './sendMail';

const { exchangeRates, vatWhiteList } = deployment.government;
const { MAX_RETRIES } = BaseServiceDefaults;
/** How many days without a table the exchange rate may go back: longer than any holidays. */
const RATE_DAYS_BACK = 14;

/** The central bank's average rate of one currency. */
export interface ExchangeRate {
  rate: number;
  /** The day of the table, "YYYY-MM-DD". */
  date: string;
}

/** A dictionary as its file holds it. */
export interface DictionaryFile {
  data: unknown;
  version?: number;
  collectionName: string;
}

/** Asks the outside services, and reads the files that came with the application. Each call answers one of its functions, once. */
export class AppService {
  // Files of the application

  /** The field models as text. */
  static typesModels(result: ResultFunction<string>, fault: FaultFunction | null = null): void {
    AppService.staticContent('models.csv', result, fault);
  }

  /** A help page or another file as text. */
  static staticContent(fileName: string, result: ResultFunction<string>, fault: FaultFunction | null = null): void {
    BaseService.loadLocal(`data/${fileName}`, result, fault, null, 'text', null, true);
  }

  /** Reads the named dictionaries one after another and answers with the last one. */
  static collectionsMultilistLocal(
    names: readonly string[],
    result: ResultFunction<DictionaryFile>,
    fault: FaultFunction | null = null,
  ): void {
    const [collectionName, ...others] = names;
    const onResult = (answer: any) => {
      if (others.length) {
        AppService.collectionsMultilistLocal(others, result, fault);
        return;
      }
      const version = Number.parseInt(answer?.version, 10);
      const data = answer?.[collectionName] ?? answer?.data;
      result({ data, ...(Number.isNaN(version) ? null : { version }), collectionName });
    };
    if (collectionName === 'defDruki') {
      request(BriskoBaseConfig.BRISKO_DEF_DRUKI_URL, onResult, fault, { absoluteUrl: true });
      return;
    }
    // A new catalogue comes with new dictionaries: the browser must not take the old ones from its cache.
    const version = Config.NATIVE_SHELL ? '' : `?v=${Version.getCurrentDrukiVersion()}`;
    BaseService.loadLocal(`data/${collectionName}.json${version}`, onResult, fault, null, 'json', null, true);
  }

  /** Dictionaries of the product server. */
  static collectionsMultilist(names: readonly string[], result: ResultFunction, fault: FaultFunction | null = null): void {
    const query = names.map(encodeURIComponent).join(',');
    const options = { waitTitle: '', autoWaitTime: AppService._getDefaultWaitTime(), retriedCount: MAX_RETRIES };
    request(`/collections/multilist?collections=${query}`, result, fault, options);
  }

  // Companies

  /**
   * Looks a company up in the business register by any of its numbers. Where it belongs to several tax offices the user
   * chooses one, or without `chooseOffice` the first one holds.
   */
  static utilsGUS(
    nip: string | null,
    regon: string | null,
    krs: string | null,
    result: ResultFunction,
    fault: FaultFunction | null = null,
    chooseOffice = true,
    showError = true,
  ): void {
    const key = [nip, regon, krs].map((number) => number ?? 'null').join(',');
    const onResult = (company: any) => void answerWithOffice(company, chooseOffice, result);
    if (answerFromMemory('utilsGUS', key, onResult, fault)) return;
    const numbers = { nip, regon: regon && regon.length === 14 ? regon.replace(/00000$/, '') : regon, krs };
    const query = Object.entries(numbers)
      .filter(([, number]) => number)
      .map(([name, number]) => `${name}=${encodeURIComponent(number!)}`)
      .join('&');
    request(
      `/utils/gus?${query}`,
      (company) => {
        MemCache.setItem(`utilsGUS.result.${key}`, company);
        onResult(company);
      },
      (cause) => {
        const message = 'Nie udało się pobrać danych z GUS dla podanego numeru identyfikacyjnego';
        failLookup('utilsGUS', key, message, cause, fault, showError);
      },
      { waitTitle: 'Wczytywanie danych z GUS', autoWaitTime: 1000, retriedCount: MAX_RETRIES },
    );
  }

  /** The tax number of a company in the court register. */
  static getNipViaKrs(krs: string, result: ResultFunction<{ praw_nip: string }>, fault: FaultFunction | null = null): void {
    ask(`${Config.SECURE_PROD_BRISKO_URL}/gusapi/index.php?krs=${encodeURIComponent(krs)}`, result, fault);
  }

  /** What the white list says of a VAT payer on a day, or with an account whether the payer has named it. */
  static checkVatStatus(
    value: string,
    kind: 'nip' | 'regon',
    account: string | null,
    date: string,
    result: ResultFunction,
    fault: FaultFunction | null = null,
  ): void {
    const path = account ? ['check', kind, value, 'bank-account', account] : ['search', kind, value];
    ask(`${vatWhiteList}/api/${path.map(encodeURIComponent).join('/')}?date=${encodeURIComponent(date)}`, result, fault);
  }

  /** The VAT payers that have named an account. */
  static checkBankAccountWhiteList(
    account: string,
    date: string,
    result: ResultFunction,
    fault: FaultFunction | null = null,
  ): void {
    const number = encodeURIComponent(account);
    ask(`${vatWhiteList}/api/search/bank-account/${number}?date=${encodeURIComponent(date)}`, result, fault);
  }

  // Addresses and consents

  /** What a post code tells of an address; none when nothing has that code. */
  static utilsPostCode(code: string, result: ResultFunction<PostCodeSummary | null>, fault: FaultFunction | null = null): void {
    if (answerFromMemory('utilsPostCode', code, result, fault)) return;
    const url = `${Config.SECURE_PROD_BRISKO_URL}/services/Kody_pocztowe/pna.php?kody=${encodeURIComponent(code)}`;
    request(
      Utils.getLinkURL(url),
      (rows) => {
        const address = DataFormatter.formatPostCodes(rows);
        MemCache.setItem(`utilsPostCode.result.${code}`, address);
        result(address);
      },
      (cause) => {
        // Only the service can tell that a code is wrong; that it cannot be reached says nothing of the code.
        const message = isRefusal(cause) ? `Kod pocztowy ${code} jest nieprawidłowy` : cause.message;
        failLookup('utilsPostCode', code, message, cause, fault, true, false);
      },
      { absoluteUrl: true, autoWaitTime: 0 },
    );
  }

  /** Reads ("check") the consents that a mail address has given, or records them ("update"). */
  static loadRODOZgody(
    type: 'check' | 'update',
    mail: string,
    marketing: boolean,
    result: ResultFunction<{ data: string }>,
    fault: FaultFunction | null = null,
  ): void {
    let query = `mail=${StringUtil.encodeURIComponent(mail)}&type=${type}`;
    if (type === 'update') query += `&value=service${marketing ? ',marketing' : ''}&app=${Config.RODO_APP}`;
    query += `&ref=${MD5Util.getMD5(deployment.keys.consents + query)}`;
    request(`${Config.SECURE_URL}/services/rodo.php?${query}`, result, fault, { absoluteUrl: true, autoWaitTime: 0 });
  }

  // Public-benefit organisations

  /** The details of an organisation, by the group it belongs to or by its KRS number. */
  static loadOPP(krs: string, groupId: string | null, result: ResultFunction, fault: FaultFunction | null = null): void {
    loadFromDirectory(groupId ? `gid/${encodeURIComponent(groupId)}` : `krs/${encodeURIComponent(krs)}`, result, fault);
  }

  /** A commune with its own organisations. */
  static loadGOV(commune: string, result: ResultFunction, fault: FaultFunction | null = null): void {
    loadFromDirectory(`govep/${encodeURIComponent(commune)}`, result, fault);
  }

  // Form descriptions and exchange rates

  /** The texts that describe a form. */
  static getFormDesc(id: string, result: ResultFunction, fault: FaultFunction | null = null): void {
    ask(`${deployment.servers.production.account}/api/getFormDesc/${encodeURIComponent(id)}/`, result, fault);
  }

  /** The table of average rates of a day. */
  static getNbpRatingExchange(date: string, result: ResultFunction, fault: FaultFunction | null = null): void {
    ask(`${Config.KONTO_URL}/api/nbp/rating/${encodeURIComponent(date)}`, result, fault);
  }

  /** The average, buying and selling rates of a day. */
  static getNbpRatingForCalc(date: string, result: ResultFunction, fault: FaultFunction | null = null): void {
    ask(`${Config.KONTO_URL}/api/nbp/rating-calculator-data/${encodeURIComponent(date)}`, result, fault);
  }

  /**
   * The average rate of a day ("YYYY-MM-DD") or, where there is no table, of the last day before it that has one; with
   * `previousDay` the search starts a day earlier. The answer is the rate, or a text that tells why there is none.
   */
  static getNbpExchangeRate(
    code: string,
    date: string,
    previousDay: boolean,
    callback: (answer: ExchangeRate | string) => void,
    daysLeft = RATE_DAYS_BACK,
  ): void {
    const day = previousDay ? dayBefore(date) : date;
    const path = `/api/exchangerates/rates/a/${encodeURIComponent(code)}/${encodeURIComponent(day)}/?format=json`;
    request(
      exchangeRates + path,
      ({ rates: [{ mid, effectiveDate }] }) => callback({ rate: mid, date: effectiveDate }),
      ({ message }) => {
        if (message.includes('Brak danych') && daysLeft) {
          AppService.getNbpExchangeRate(code, day, true, callback, daysLeft - 1);
        } else if (message.includes('Invalid date range')) callback('Została podana data z błędnego zakresu');
        else callback('Wystąpił błąd przy pobieraniu kursu - prosimy spróbować później lub wpisać kurs samodzielnie');
      },
      { absoluteUrl: true, showFaultDialog: false, waitTitle: 'Wczytywanie kursu...', autoWaitTime: 100 },
    );
  }

  // Mails to the service and to the user

  /**
   * Sends a support ticket with the settings and logs of this device; with `includeAll` also with every stored record, the
   * given files and the log of this run. `_documents` means nothing.
   */
  static utilsSendError(
    sender: string,
    title: string,
    message: string,
    _documents: unknown,
    includeAll = false,
    recipient: string | null = null,
    result: ResultFunction<'OK'> | null = null,
    fault: MailFault = null,
    files: readonly TicketFile[] | null = null,
  ): void {
    LogUtil.saveLogs();
    const header = {
      mail: recipient ?? T.serviceMail,
      appName: Config.APP_NAME,
      ext: 'zip',
      title,
      body: `Wiadomość od klienta:<br><br>${message}<br><br>${Utils.getTechSupportData().join('<br>')}`,
      sender,
    };
    const storage = JSON.stringify(readStorage(includeAll ? () => true : isTicketKey));
    const data = packMail(header, storage, includeAll ? (files ?? []) : [], includeAll ? LogUtil.renderLogs2() : null);
    const patience = AppService._getDefaultWaitTime();
    sendMail(Config.SECURE_MAIL_TEMPLATE_TICKET, data, patience, result, fault, 'Wysyłanie zgłoszenia');
  }

  /** Mails the user a link to the desktop program. */
  static utilsSendLink(
    settings: { mail: string; url2Desktop: string },
    result: ResultFunction<'OK'> | null = null,
    fault: MailFault = null,
  ): void {
    const body = `<a href="${settings.url2Desktop.replaceAll('"', '%22')}">Program brisko desktop</a>`;
    const data = packMail({ mail: settings.mail, appName: Config.APP_NAME, ext: 'zip', body });
    sendMail(Config.SECURE_MAIL_TEMPLATE_LINK, data, AppService._getDefaultWaitTime(), result, fault);
  }

  /** Everything that is stored on this device, but no key to an account, as JSON text. */
  static downloadStorage(): string {
    return JSON.stringify(readStorage(() => true));
  }

  /** Milliseconds before the wait window opens: people with small screens look for it sooner. */
  static _getDefaultWaitTime(): number {
    return Config.NATIVE_SHELL || !Config.isTablet() ? 1000 : 2000;
  }
}

/** A question to an outside service whose failure the request layer tells the user. */
function ask(url: string, result: ResultFunction, fault: FaultFunction | null): void {
  request(url, result, fault, { absoluteUrl: true, showFaultDialog: false, waitTitle: 'Wczytywanie...' });
}

function loadFromDirectory(path: string, result: ResultFunction, fault: FaultFunction | null): void {
  const url = Utils.getLinkURL(`${deployment.organisations.directory}/api/${path}`);
  request(url, result, fault, { absoluteUrl: true, autoWaitTime: 0, retriedCount: MAX_RETRIES });
}

/** Answers as the service did when it was asked the same before. */
function answerFromMemory(lookup: string, key: string, result: ResultFunction, fault: FaultFunction | null): boolean {
  const [answer, refusal] = ['result', 'fault'].map((kind) => MemCache.getItem(`${lookup}.${kind}.${key}`));
  if (answer) result(answer);
  else if (refusal) fault?.(refusal);
  return Boolean(answer || refusal);
}

/** The service has answered that there is nothing; anything else may go better next time. */
function isRefusal({ status }: FaultVO): boolean {
  const passing: number[] = [HttpStatuses.NOT_ACCEPTABLE, HttpStatuses.REQUEST_TIMEOUT, HttpStatuses.IM_A_TEAPOT, 429];
  return status >= 400 && status < 500 && !passing.includes(status);
}

function failLookup(
  lookup: string,
  key: string,
  message: string,
  cause: FaultVO,
  onFault: FaultFunction | null,
  showError: boolean,
  showDetails = true,
): void {
  const fault = new FaultVO(1, message, cause);
  if (isRefusal(cause)) MemCache.setItem(`${lookup}.fault.${key}`, fault);
  onFault?.(fault);
  ActionCommands.handleServiceFault(fault, showError, showDetails);
}

/** Hands a company on with one tax office. It is a copy: what a screen makes of it does not come back with the next answer. */
async function answerWithOffice(company: any, chooseOffice: boolean, result: ResultFunction): Promise<void> {
  if (!company?.KodUrzedu) {
    result({ ...company });
    return;
  }
  const codes: string[] = String(company.KodUrzedu).split(',');
  const code = codes.length > 1 && chooseOffice ? await BaseAppActions.wybierzUrzadSkarbowy(codes).catch(() => '') : codes[0];
  result({ ...company, KodUrzedu: code, KodUrzeduVAT: code });
}

function dayBefore(date: string): string {
  const day = DataFormatter.fromDatabaseDate(date);
  day?.setDate(day.getDate() - 1);
  return day ? DataFormatter.getDefaultDateOnlyView(day) : date;
}

/** A draft of a return stays out of tickets that need no records. */
function isTicketKey(key: string): boolean {
  return /^(settings|temp|logs)\./.test(key) && !key.startsWith('temp.form');
}
