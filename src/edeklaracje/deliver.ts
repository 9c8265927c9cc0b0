import { ActionCommands } from '#actions/ActionCommands';
import { DataService } from '#data/DataService';
import { FaultVO } from '#lib/FaultVO';
import { BriskoStats } from '#log/BriskoStats';
import { GTMEvents } from '#log/GTMEvents';
import { StatActionNames } from '#log/StatActionNames';
import { StatEvents } from '#log/StatEvents';
import { EdeklaracjeHistoryRecord } from '#model/EdeklaracjeHistoryRecord';
import type { EdeklaracjeSettings } from '#model/EdeklaracjeSettings';
import { EdeklaracjeStatuses } from '#model/EdeklaracjeStatuses';
import { countFromFiled } from '#model/filed';
import { BaseService } from '#net/BaseService';
import { Config } from '#settings/Config';
import { now } from '#util/clock';
import { Journal } from '#util/Journal';
import { MD5Util } from '#util/MD5Util';
import { StringUtil } from '#util/StringUtil';
import { askGateway, isOverload } from './askGateway';
import { updateForm } from './formStatus';
import { declarationToSend, fileRead, type GatewayAnswer, sendDocumentXML } from './gatewayMessages';
import { OpenDeliveries, type OpenDelivery } from './OpenDeliveries';
import { sendOnce, sentAlready } from './sendOnce';
import { addDelivery, settleDelivery } from './settleDeliveries';
import { askToRepeat, tellThatUnanswered } from './unanswered';

const { getStatusType, STATUS_ERROR } = EdeklaracjeStatuses;
const { FORM_EDITOR_EDEKLARACJE_FAULT, FORM_EDITOR_EDEKLARACJE_START, FORM_EDITOR_EDEKLARACJE_TEST_START } = StatEvents;

const OFFLINE = 'Nie ma połączenia z internetem, więc deklaracja nie została wysłana. Wyślij ją, gdy połączenie wróci.';

/** Delivers the declaration of a form; ends when the form knows its reference, and fails when there is none. */
export function deliver(settings: EdeklaracjeSettings): Promise<void> {
  return sendOnce(settings.form!, () => deliverAlone(settings));
}

async function deliverAlone(settings: EdeklaracjeSettings): Promise<void> {
  const form = settings.form!;
  const earlier = OpenDeliveries.find(form);
  if (earlier?.refId) {
    // The gateway has it, and only the document does not tell so: there was no room to store it.
    await settleDelivery(earlier);
    throw sentAlready(form);
  }
  if (earlier && !(await askToRepeat())) throw new FaultVO(FaultVO.STATUS_CANCELLED);

  const record = makeRecord(settings);
  const digest = MD5Util.getMD5(unsigned(record.xml))!;
  // The relay takes each message once: who sends the same declaration again, from another device too, gets the first answer.
  const isRepeated = earlier?.digest === digest;
  const id = isRepeated ? earlier.message : messageId(settings, digest);
  const message = sendDocumentXML(settings, record, id);
  const delivery = OpenDeliveries.open(form, { test: settings.test, message: id, digest });
  // Whatever ends the browser from here on, the next start knows of it.
  await Journal.kept();
  const wasOffline = !navigator.onLine;
  let answer: GatewayAnswer = {};
  let fault: FaultVO | null = null;
  try {
    answer = fileRead(await askGateway(settings, message, 'Wysyłanie e-Deklaracji'));
  } catch (reason) {
    fault = reason as FaultVO;
  }
  const { refId, status, statusOpis = '' } = answer;
  if (refId) {
    Object.assign(record, { sendData: message, dateSend: now() });
    await accept(settings, record, { ...delivery, refId });
    return;
  }
  // What was sent without a connection has never left.
  const hasStayed = wasOffline && !navigator.onLine;
  if (fault ? hasStayed || isRefusal(fault) : status !== undefined && getStatusType(status) === STATUS_ERROR) {
    // Of a repeated message the gateway's answer is the first one.
    if (earlier && (fault || !isRepeated)) OpenDeliveries.keep(earlier);
    else OpenDeliveries.close(delivery);
    OpenDeliveries.noteRefusal(form);
    const reason = hasStayed ? OFFLINE : (fault?.message ?? statusOpis);
    throw new FaultVO(FaultVO.STATUS_INTERNAL_SERVER_ERROR, `Błąd wysyłania e-Deklaracji. ${reason}`);
  }
  if (fault && isOverload(fault)) {
    BriskoStats.trackFormEvent(FORM_EDITOR_EDEKLARACJE_FAULT, form, { [GTMEvents.ACTION_NAME]: settings.signMethod });
    throw new FaultVO(fault.status, `${fault.message} Spróbuj ponownie za chwilę.`);
  }
  tellThatUnanswered(delivery, form.title);
  throw new FaultVO(fault?.status ?? FaultVO.STATUS_NOT_ACCEPTABLE, '', null, false);
}

/** What a declaration says: each device, and each new try, signs the same one otherwise. */
function unsigned(xml: string): string {
  const rest = xml.replace(/<([\w-]+:)?Signature[\s>].*<\/\1Signature>/s, '');
  // A signature may also stand around the declaration.
  return /<\w/.test(rest) ? rest : xml;
}

/** The same for the same declaration, until something has come of it. */
function messageId({ form, test }: EdeklaracjeSettings, digest: string): string {
  const answers = [form!.edeklaracjeHistory?.length ?? 0, OpenDeliveries.countRefusals(form!)];
  const id = MD5Util.getMD5([form!.id, test, digest, ...answers].join())!.toUpperCase();
  return id.replace(/(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
}

function makeRecord(settings: EdeklaracjeSettings): EdeklaracjeHistoryRecord {
  const { test } = settings;
  const record = Object.assign(new EdeklaracjeHistoryRecord(), { test, xml: declarationToSend(settings) });
  record.addLog('Wczytywanie formularza');
  record.addLog('Podpisywanie kwotą przychodu za poprzedni rok');
  record.addLog(`Wysyłanie danych do serwera ${test ? 'testowego ' : ''}Ministerstwa Finansów`);
  return record;
}

/** Somebody on the way has said no. A connection that fails, or a foreign page, does not say whether the declaration has arrived. */
function isRefusal({ data, status }: FaultVO): boolean {
  return status >= 400 && status < 500 && ![408, 418].includes(status) && !data?.resp?.ok;
}

async function accept(
  settings: EdeklaracjeSettings,
  record: EdeklaracjeHistoryRecord,
  delivery: OpenDelivery & { refId: string },
): Promise<void> {
  const form = settings.form!;
  // First of all: the page may be left at any moment.
  OpenDeliveries.keep(delivery);
  // Another window may have filed a return since the summary came: the receipt tells what is left beside that one.
  if (form.extraData) countFromFiled(form);
  addDelivery(form, record, delivery.refId);
  const isShared = delivery.service === DataService.DB_DRIVE;
  if (isShared) OpenDeliveries.keepFiled(form);
  try {
    // Somebody else may have stored the form meanwhile.
    if (isShared) {
      await settleDelivery(delivery, settings);
    } else {
      await updateForm(settings);
      OpenDeliveries.close(delivery);
    }
  } catch {
    // Another window may have stored the form meanwhile. Without room for it, the next start tries again.
    await settleDelivery(delivery).catch((fault) => ActionCommands.handleServiceFault(fault));
  }
  try {
    sendMail(settings, record);
    const event = form.temp_edeklaracjaSentTest ? FORM_EDITOR_EDEKLARACJE_TEST_START : FORM_EDITOR_EDEKLARACJE_START;
    BriskoStats.trackFormEvent(event, form, { [GTMEvents.ACTION_NAME]: StatActionNames.SEND });
  } catch (error) {
    // The gateway has the declaration, whatever fails from here on.
    console.error('deliver', error);
  }
}

/** Has the receipt mailed once it is there. */
function sendMail({ form, mail, test }: EdeklaracjeSettings, { id }: EdeklaracjeHistoryRecord): void {
  if (!mail) return;
  const { extraData, temp_emailSymbol, temp_emailTitle } = form!;
  const path = [
    StringUtil.encodeURIComponent(mail),
    id,
    StringUtil.encodeURIComponent(temp_emailSymbol),
    test ? '1' : '0',
    StringUtil.encodeURIComponent(temp_emailTitle),
    Config.XML_EXTENSION,
    extraData?.id ?? '0',
  ].join('/');
  const address = `${Config.SECURE_PROD_URL}/brisko/upo/${path}`;
  BaseService.load(address, {
    responseType: 'text',
    absoluteUrl: true,
    waitTitle: 'Wysyłanie wiadomości',
    autoWaitTime: 2000,
    timeoutDialog: true,
  }).catch(ActionCommands.handleServiceFault);
}
