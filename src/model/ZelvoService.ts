import { strToU8, zipSync } from 'fflate';
import { ActionCommands } from '#actions/ActionCommands';
import { AppService, type ExchangeRate } from '#data/AppService';
import { type MailFault, sendMail } from '#data/sendMail';
import { ZelvoCollections } from '#data/ZelvoCollections';
import type { FaultFunction, ResultFunction } from '#lib/Operation';
import { request } from '#net/request';
import { BriskoBaseConfig } from '#settings/BriskoBaseConfig';
import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { SettingsModel } from '#settings/SettingsModel';
import { Version } from '#settings/Version';
import { format } from '#texts/format';
import { plainText } from '#texts/plainText';
import { T } from '#texts/T';
import { ArrayUtil } from '#util/ArrayUtil';
import { base64decode, base64encode } from '#util/conversions';
import { MD5Util } from '#util/MD5Util';
import { StringUtil } from '#util/StringUtil';
import { UIDUtil } from '#util/UIDUtil';
import { Utils } from '#util/Utils';
import { ValidationUtil } from '#util/ValidationUtil';
import { answerKey, keepAnswer, serveAnswer } from './answerCache';
import type { DBForm } from './DBForm';
import type { DBFormDef } from './DBFormDef';
import { FormGetXMLOperation } from './FormGetXMLOperation';
import { loadFromPortal } from './loadFromPortal';
import { _setDebugFormBranch, addPartnerParams, formOf, printXML, withCommonFields } from './productServer';

/** A form to be mailed. */
export interface FormMail {
  form: DBForm;
  /** The sender's address. */
  mail: string;
  receiverMail: string;
  /** The sender's remarks. */
  body: string;
  title?: string;
}

/** Asks the product server, and a few services beside it, for what the device does not do itself. */
export class ZelvoService {
  // Documents

  /** The PDF of a form file or of an e-declaration; `kind` is "invoice" for invoices. */
  static printPDF(
    xml: string,
    result: ResultFunction<ArrayBuffer>,
    fault: FaultFunction | null = null,
    symbol: string | null = null,
    isEdeklaracja = false,
    kind: string | null = null,
  ): void {
    const key = answerKey('printPDF', xml);
    if (!Config.IS_ANDROID && serveAnswer(key, result)) return;
    const footer = Config.isBrisko() && kind === 'invoice' ? T.printFooterInvoiceText : T.printFooterText;
    const setting = (name: string) => SettingsModel.getProperty(name);
    const data = formOf(
      ['file', base64encode(xml)],
      ['inputType', 'b64'],
      ['footerText', format(footer, Config.DISPLAY_APP_NAME, symbol)],
      ...(isEdeklaracja ? [['inputType', 'exml'] as [string, string]] : []),
      ['printBold', setting(SettingsModel.TEXT_INPUT_FONT_WEIGHT) === 'bold'],
      ['printUppercase', setting(SettingsModel.UPPERCASE_AT_PRINT)],
      ['printZeros', setting(SettingsModel.SHOW_ZEROS_IN_DECLARATIONS)],
      ['printSlownieProste', setting(SettingsModel.SLOWNIE_PROSTE)],
    );
    const onResult = (pdf: ArrayBuffer) => {
      if (isPDF(pdf)) keepAnswer(key, pdf);
      result(pdf);
    };
    request('/print/pdf', onResult, fault, {
      data: withCommonFields(data),
      responseType: 'arrayBuffer',
      waitTitle: 'Wczytywanie',
      autoWaitTime: 100,
      timeoutDialog: true,
    });
  }

  static printXML = printXML;

  /** The form file that the server makes of a file chosen for import. */
  static importXML(fileName: string, text: string, result: ResultFunction<string>, fault: FaultFunction | null = null): void {
    request('/import/xml', result, fault, {
      data: formOf(['file', base64encode(text)], ['inputType', 'b64'], ['fileName', fileName]),
      responseType: 'text',
      waitTitle: 'Wczytywanie XML',
      autoWaitTime: 5000,
      timeoutDialog: true,
    });
  }

  /**
   * The e-declaration of a form; with `withSettings` also the settings for its sending, null when the answer has none. Only
   * answers without settings are kept, and served again with `useCache`.
   */
  static edekGenerate(
    form: DBForm,
    result: (xml: string, settings?: Record<string, any> | null) => void,
    fault: FaultFunction | null = null,
    useCache = true,
    withSettings = false,
    showWait = true,
  ): void {
    const onFile = (file: string) => {
      const key = answerKey('edekGenerate', file);
      if (useCache && !withSettings && serveAnswer(key, result)) return;
      const onXML = (xml: string) => {
        if (ValidationUtil.isXML(xml)) keepAnswer(key, xml);
        result(xml);
      };
      requestEdeklaracja(formOf(['file', file]), withSettings, withSettings ? result : onXML, fault, showWait);
    };
    new FormGetXMLOperation(form, false, false, onFile, fault).execute();
    // Notices tell how the sending goes on.
    void globalThis.Notification?.requestPermission();
  }

  /** The e-declaration of a form as the drive keeps it; with `withSettings` also the settings for its sending. */
  static edekGenerateDrive(
    form: DBForm,
    result: (xml: string, settings?: Record<string, any> | null) => void,
    fault: FaultFunction | null = null,
    withSettings = false,
  ): void {
    const data = formOf(['file', JSON.stringify(form.serialize(true, true))], ['inputType', 'drive']);
    requestEdeklaracja(data, withSettings, result, fault);
  }

  /**
   * Has a return computed, given its data as XML; the result is a form file and whether it was kept from before. With
   * `silent` nobody waits for it.
   */
  static zelvoGenerate(
    xml: string,
    saveForm: boolean,
    result: (file: string, fromCache: boolean) => void,
    fault: FaultFunction | null = null,
    silent = false,
  ): void {
    const key = answerKey('zelvoGenerate', xml);
    if (serveAnswer(key, (file) => result(file, true))) return;
    const data = formOf(['xml', xml], ['saveForm', saveForm ? '1' : '0']);
    _setDebugFormBranch(data);
    addPartnerParams(data);
    const onResult = (file: string) => {
      // Kept unread, as reading it takes its time: whoever finds it broken has it forgotten.
      if (file.includes('com.kavel.data.DBForm')) keepAnswer(key, file);
      result(file, false);
    };
    request('/zelvo/generate', onResult, fault, {
      data,
      responseType: 'text',
      waitTitle: 'Przetwarzanie',
      autoWaitTime: silent ? 0 : AppService._getDefaultWaitTime(),
      // The wizard asks whether to try again, and offers to keep the return.
      silentFail: true,
    });
  }

  /** The package of a form definition. */
  static downloadFormDef(formDef: DBFormDef, result: ResultFunction<ArrayBuffer>, fault: FaultFunction | null = null): void {
    const url = BriskoBaseConfig.getBriskoFormURL({ id: formDef.id, db_version: formDef.db_version ?? '' });
    request(url, result, fault, { absoluteUrl: true, responseType: 'arrayBuffer', showFaultDialog: false, autoWaitTime: 0 });
  }

  // Public-benefit organisations

  /** So many organisations in random order, by KRS number; with `banner` the address of one's banner and where it leads. */
  static zelvoRandomOPP(count: number, banner: boolean, result: ResultFunction, fault: FaultFunction | null = null): void {
    askForOrganisations(`num=${count}`, banner, (ids) => result(Array.isArray(ids) ? ids.slice(0, count) : ids), fault);
  }

  /** All organisations in random order. */
  static newZelvoRandomOPP(result: ResultFunction, fault: FaultFunction | null = null, banner = false): void {
    askForOrganisations('', banner, result, fault);
  }

  /** Whether an organisation may be chosen: status 0, or a message that tells why not. */
  static zelvoCheckOPP(
    krs: string,
    result: ResultFunction<{ status: number; msg: string }>,
    fault: FaultFunction | null = null,
  ): void {
    request(Utils.getLinkURL(`/zelvo/checkOPP?opp=${encodeURIComponent(krs)}`), result, fault, {
      showFaultDialog: false,
      waitTitle: 'Sprawdzanie numeru KRS',
      autoWaitTime: AppService._getDefaultWaitTime(),
      timeoutDialog: true,
    });
  }

  static loadOPP(krs: string, groupId: string | null, result: ResultFunction, fault: FaultFunction | null = null): void {
    AppService.loadOPP(krs, groupId, result, fault);
  }

  static loadGOV(commune: string, result: ResultFunction, fault: FaultFunction | null = null): void {
    AppService.loadGOV(commune, result, fault);
  }

  static getNbpExchangeRate(
    code: string,
    date: string,
    previousDay: boolean,
    result: (answer: ExchangeRate | string) => void,
  ): void {
    AppService.getNbpExchangeRate(code, date, previousDay, result);
  }

  // Mails

  /** Has an address told when a form can be sent by internet. */
  static sendEdeklWaitMail(
    formDefId: string,
    mail: string,
    result: ResultFunction<string>,
    fault: FaultFunction | null = null,
  ): void {
    const address = encodeURIComponent(mail).replaceAll('%40', '@');
    const path = format(Config.API_EDEKL_MAIL_WAIT, encodeURIComponent(formDefId), address);
    request(Config.SECURE_URL + path, result, fault, {
      absoluteUrl: true,
      responseType: 'text',
      waitTitle: 'Wysyłanie wiadomości',
      autoWaitTime: AppService._getDefaultWaitTime(),
      timeoutDialog: true,
    });
  }

  /** Mails a form as a PDF or as a form file. */
  static utilsSendMail(
    settings: FormMail,
    kind: 'pdf' | 'xml' = 'pdf',
    result: ResultFunction<'OK'> | null = null,
    fault: MailFault = null,
  ): void {
    settings.title = settings.form.temp_emailSymbol;
    const name = StringUtil.getSafeFileName(settings.title);
    const onFile = (file: string) => {
      if (kind === 'xml') mailFile(settings, `${name}.${Config.XML_EXTENSION}`, strToU8(file), result, fault);
      else ZelvoService.printPDF(file, (pdf) => mailFile(settings, `${name}.pdf`, new Uint8Array(pdf), result, fault), fault);
    };
    new FormGetXMLOperation(settings.form, false, false, onFile, fault).execute();
  }

  static utilsSendLink(
    settings: { mail: string; url2Desktop: string },
    result: ResultFunction<'OK'> | null = null,
    fault: MailFault = null,
  ): void {
    AppService.utilsSendLink(settings, result, fault);
  }

  /** Sends a mail with a text of the sender's own. */
  static utilsSendCustomMail(
    { title = '', body, mail, receiverMail, senderTitle }: Omit<FormMail, 'form'> & { senderTitle: string },
    result: ResultFunction<'OK'> | null = null,
    fault: MailFault = null,
  ): void {
    const data = formOf(
      ['mailId', MD5Util.getMD5(UIDUtil.createUID())],
      ['action', 'send_mail1'],
      ['temat', base64encode(title)],
      ['opis', base64encode(body)],
      ['kontakt', base64encode(receiverMail)],
      ['kontakt_mail', base64encode(mail)],
      ['wersja', Version.getFullVersion()],
      ['id', MD5Util.getMD5(base64encode(mail) + deployment.keys.ownMail + base64encode(body))],
      ['program', Config.APP_NAME],
      ['nadawca', base64encode(senderTitle)],
    );
    sendMail('/mail/zbieram_wysylam_test2.php', data, AppService._getDefaultWaitTime(), result, fault);
  }

  // The tax administration's portal

  static pfrStatus(result: ResultFunction, fault: FaultFunction | null = null): void {
    request('/pfr/status', result, fault, { autoWaitTime: 0 });
  }

  static pfrLoad = loadFromPortal;

  static pfrVerify(input: unknown, output: unknown, result: ResultFunction, fault: FaultFunction | null = null): void {
    const data = formOf(['inputData', JSON.stringify(input)], ['resultData', JSON.stringify(output)]);
    request('/pfr/verify', result, fault, { data });
  }

  // Reading of scanned forms. These addresses follow the server's own without a slash.

  static ocrInit(formId: string, result: ResultFunction, fault: FaultFunction | null = null): void {
    request(`1/ocr/init?formId=${encodeURIComponent(formId)}`, result, fault);
  }

  static ocrSendPage(id: string, page: string, number: number, result: ResultFunction, fault: FaultFunction | null = null): void {
    request('1/ocr/sendPage', result, fault, { data: formOf(['id', id], ['data', page], ['page', number]), autoWaitTime: 0 });
  }

  static ocrComplete(id: string, result: ResultFunction, fault: FaultFunction | null = null): void {
    request(`1/ocr/complete?id=${encodeURIComponent(id)}`, result, fault);
  }

  // Tools

  static utilsLocale(dictionaries: string, result: ResultFunction, fault: FaultFunction | null = null): void {
    request(`/utils/locale?dicts=${encodeURIComponent(dictionaries)}`, result, fault);
  }

  static utilsSaveFile(
    content: string,
    folder: string,
    fileName: string,
    result: ResultFunction,
    fault: FaultFunction | null = null,
  ): void {
    const data = formOf(['file', base64encode(content)], ['exportDir', folder], ['fileName', fileName]);
    request('/utils/saveFile', result, fault, { data, waitTitle: 'Zapisywanie pliku', autoWaitTime: 100, timeoutDialog: true });
  }

  static utilsDecodeAMF(content: string, result: ResultFunction<string>, fault: FaultFunction | null = null): void {
    const data = formOf(['data', content], ['returnType', 'file']);
    request('/utils/decodeAMF', result, fault, { data, responseType: 'text', showFaultDialog: false, autoWaitTime: 0 });
  }

  static utilsPing(): void {
    request('/utils/ping', null, null, { waitTitle: 'Wczytywanie', autoWaitTime: 1000, timeoutDialog: true });
  }

  /** Saves the fillable PDF of a form. */
  static printActivePDF(id: string, title: string, fault: FaultFunction | null = null): void {
    const save = (pdf: ArrayBuffer) => void ActionCommands.downloadFile(pdf, StringUtil.getSafeFileName(title));
    const data = formOf(['footer[v]', format(T.printFooterText, Config.APP_TITLE, title)]);
    const url = Config.SECURE_URL + Config.API_ACTIVE_PDF + encodeURIComponent(id);
    request(url, save, fault, { data, absoluteUrl: true, responseType: 'arrayBuffer' });
  }

  /** How many days tax offices take for a refund. */
  static loadMapaZwrotu(type: string, code: string, result: ResultFunction<string>, fault: FaultFunction | null = null): void {
    if (Config.APP_ENV === 'DEV') {
      result('36');
      return;
    }
    const path = format(Config.API_MAPA_ZWROTU, encodeURIComponent(type), encodeURIComponent(code));
    const options = { absoluteUrl: true, responseType: 'text', showFaultDialog: false, autoWaitTime: 0 } as const;
    request(Config.PUBLIC_URL + path, result, fault, options);
  }
}

function isPDF(bytes: ArrayBuffer): boolean {
  return new TextDecoder('latin1').decode(bytes.slice(0, 1024)).includes('%PDF-');
}

function requestEdeklaracja(
  data: FormData,
  withSettings: boolean,
  result: (xml: string, settings?: Record<string, any> | null) => void,
  fault: FaultFunction | null,
  showWait = true,
): void {
  const onAnswer = (answer: string) => (withSettings ? result(...readEdeklaracja(answer)) : result(answer));
  request(`/print/${withSettings ? 'edekjson' : 'edekxml'}`, onAnswer, fault, {
    data: withCommonFields(data),
    responseType: 'text',
    waitTitle: 'Generowanie e-Deklaracji',
    autoWaitTime: 100,
    showAutoWaitTimeout: showWait,
    timeoutDialog: true,
  });
}

/** The e-declaration and the settings of an answer; one that is no JSON is taken for the e-declaration. */
function readEdeklaracja(answer: string): [xml: string, settings: Record<string, any> | null] {
  try {
    const { xml, settings } = JSON.parse(answer);
    return [base64decode(xml), settings ?? null];
  } catch (error) {
    console.error('ZelvoService.edekGenerate', 'invalid edek JSON', error);
    return [answer, null];
  }
}

function askForOrganisations(query: string, banner: boolean, result: ResultFunction, fault: FaultFunction | null): void {
  if (Config.OPP_LOCAL_SORT) {
    result(ArrayUtil.shuffle(ZelvoCollections.instance.defOPP.map(({ id }) => id)));
    return;
  }
  const parameters = [query, banner ? 'banner=1' : ''].filter(Boolean).join('&');
  request(Utils.getLinkURL(`/zelvo/randomOPP?${parameters}`), result, fault, {
    showFaultDialog: false,
    waitTitle: 'Wczytywanie',
    autoWaitTime: 1,
    timeoutDialog: !banner,
  });
}

function mailFile(
  { mail, receiverMail, title, body }: FormMail,
  name: string,
  content: Uint8Array,
  result: ResultFunction<'OK'> | null,
  fault: MailFault,
): void {
  const remarks = plainText(body);
  const header = {
    sender: mail,
    mail: receiverMail,
    appName: Config.APP_NAME,
    ext: 'zip',
    title,
    body: remarks && Config.isBrisko() ? `Autor dodał do niego następujące uwagi: ${remarks}` : remarks,
  };
  const template = name.endsWith('.zelvo') ? Config.SECURE_MAIL_TEMPLATE_XML : Config.SECURE_MAIL_TEMPLATE_EDEK;
  const data = zipSync({ [name]: content, '_json.data': strToU8(JSON.stringify(header)) }, { level: 0 });
  sendMail(template, data, 2000, result, fault);
}
