import { FaultVO } from '#lib/FaultVO';
import type { EdeklaracjeHistoryRecord } from '#model/EdeklaracjeHistoryRecord';
import type { EdeklaracjeSettings } from '#model/EdeklaracjeSettings';
import { base64encode } from '#util/conversions';
import { MathUtil } from '#util/MathUtil';
import { UIDUtil } from '#util/UIDUtil';
import { type XMLTree, XMLWriter } from '#util/XMLWriter';

/** The names that messages carry. Where messages go is for `deployment` to say. */
const GATEWAY = 'https://bramka.e-deklaracje.mf.gov.pl';
const AUTHORISATION = 'http://e-deklaracje.mf.gov.pl/Repozytorium/Definicje/Podpis/';
const ENVELOPE = 'http://www.w3.org/2003/05/soap-envelope';
const ADDRESSING = 'http://www.w3.org/2005/08/addressing';

/** The state of a declaration that the gateway has taken in and not looked at. */
export const DELIVERED = 301;

/** What an answer of the gateway says; what it does not say is missing. */
export interface GatewayAnswer {
  status?: number;
  statusOpis?: string;
  /** The reference of a declaration that was taken in. */
  refId?: string;
}

/** The declaration of a form as it goes out. */
export function declarationToSend(settings: EdeklaracjeSettings): string {
  // Never one that was sent before: it may be another return by now.
  const xml = settings.form!.generatedEdekXML;
  if (!xml) {
    const message = 'Nie ma przygotowanej e-Deklaracji. Wróć do podsumowania i przejdź do wysyłki jeszcze raz.';
    throw new FaultVO(FaultVO.STATUS_BAD_REQUEST, message);
  }
  return settings.sendEpodpis ? xml : authorise(xml, settings);
}

/** The message that delivers the declaration of a record; a message that goes out again keeps its identifier. */
export function sendDocumentXML(
  { sendEpodpis }: EdeklaracjeSettings,
  { xml }: EdeklaracjeHistoryRecord,
  id = UIDUtil.createUID(),
): string {
  return writeMessage(sendEpodpis ? 'sendDocument' : 'sendUnsignDocument', { 'ns1:document': base64encode(xml) }, id);
}

/** The message that asks for the receipt of an earlier delivery. */
export function documentUPOXML({ id }: EdeklaracjeHistoryRecord): string {
  return writeMessage('requestUPO', { 'ns1:refId': id });
}

/** Puts the data that stand in for a signature at the end of a declaration, in place of those that it may have. */
function authorise(xml: string, settings: EdeklaracjeSettings): string {
  const { dataUrodzenia, kwotaPoprzedniRok, nazwisko, NIP, PESEL, pierwszeImie } = settings;
  const [nip, pesel, ...names] = [NIP, PESEL, pierwszeImie, nazwisko].map((text) => text?.trim());
  if (!nip && !pesel) {
    throw new FaultVO(FaultVO.STATUS_BAD_REQUEST, 'Brak NIP/PESEL podatnika - nie można wysłać e-Deklaracji');
  }
  const data = print('podp:DaneAutoryzujace', {
    '@xmlns:podp': AUTHORISATION,
    ...(nip ? { 'podp:NIP': nip } : { 'podp:PESEL': pesel }),
    'podp:ImiePierwsze': names[0],
    'podp:Nazwisko': names[1],
    'podp:DataUrodzenia': dataUrodzenia,
    'podp:Kwota': MathUtil.round(kwotaPoprzedniRok).toFixed(2),
  });
  const declaration = xml.replace(/<podp:DaneAutoryzujace[\s\S]*<\/podp:DaneAutoryzujace>/, '');
  const end = declaration.lastIndexOf('</');
  return declaration.slice(0, end) + data + declaration.slice(end);
}

function writeMessage(action: string, content: XMLTree, id = UIDUtil.createUID()): string {
  const envelope = print('soapenv:Envelope', {
    '@xmlns:soapenv': ENVELOPE,
    '@xmlns:wsa': ADDRESSING,
    'soapenv:Header': {
      'wsa:To': GATEWAY,
      'wsa:MessageID': `urn:uuid:${id}`,
      'wsa:Action': `urn:${action}`,
    },
    'soapenv:Body': { [`ns1:${action}`]: { '@xmlns:ns1': `${GATEWAY}/xsd`, ...content } },
  });
  return `<?xml version="1.0" encoding="UTF-8"?>${envelope}`;
}

/** An element on one line, without the head of a document. */
function print(root: string, tree: XMLTree): string {
  return XMLWriter.print({ root, tree }, false).replace(/^<\?.*?\?>/, '');
}

/** What an answer says. One that comes from somebody in between, or is empty, says nothing. */
export function fileRead(text: string): GatewayAnswer {
  const find = (name: string, content: string) => new RegExp(`<(?:ns:)?${name}>(${content})</(?:ns:)?${name}>`).exec(text)?.[1];
  const status = find('status', '\\d+');
  return {
    ...(status && { status: Number(status) }),
    statusOpis: find('statusOpis', '[^<]+'),
    refId: find('refId', '[^<]+'),
  };
}

/** The text of the first element of that name, its prefix included; empty when there is none. */
export function odczytajStatus(name: string, text: string): string {
  return new RegExp(`<${name}>([^<]+)</${name}>`).exec(text)?.[1].trim() ?? '';
}

/** How a receipt names the first or the second taxpayer. */
export function NIP_PESEL(number: 1 | 2, text: string): string {
  const [nip, pesel] = ['NIP', 'PESEL'].map((name) => odczytajStatus(name + number, text));
  return nip ? `NIP ${nip}` : pesel && `Numer PESEL ${pesel}`;
}
