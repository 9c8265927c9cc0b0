import { createHash } from 'node:crypto';
import { join } from 'node:path';
import { Hono } from 'hono';
import { LRUCache } from 'lru-cache';
import { now } from '#util/clock';
import { type XMLTree, XMLWriter } from '#util/XMLWriter';
import type { ServiceOptions } from '../options';
import { Deliveries, type Delivery } from './Deliveries';
import { hasValidSignature } from './hasValidSignature';
import { childOf, readXML } from './readXML';
import { findRefusal, incomeOf, personsOf, type Result, resultOf, STATUSES, TROUBLES } from './results';

const SOAP = 'http://www.w3.org/2003/05/soap-envelope';
const MESSAGES = 'https://bramka.e-deklaracje.mf.gov.pl/xsd';

/** Every identifier is remembered. */
const MAX_ID = 200;

/** What each action carries. */
const CONTENT = { sendUnsignDocument: 'document', sendDocument: 'document', requestUPO: 'refId' };
type Action = keyof typeof CONTENT;

interface Message {
  action: Action;
  content: string;
  /** No other message has it. */
  id: string;
}

/**
 * The government's gateway for e-declarations, by its own address and by the one that forwards to it. Like the true one it
 * answers with HTTP status 200 whatever a message holds. Nothing leaves this machine.
 */
export function gateway({ dataDir, day, testing }: ServiceOptions): Hono {
  const deliveries = new Deliveries(join(dataDir, 'gateway'));
  /** The latest declarations that met a trouble, by their digests, with the message that brought them. */
  const troubled = new LRUCache<string, string>({ max: 1000 });
  const moment = () => `${day}T${now().toLocaleTimeString('sv', { timeZone: 'Europe/Warsaw' })}`;

  const accept = (delivery: Pick<Delivery, 'message' | 'test' | 'signed' | 'genuine' | 'document'>): string => {
    const refusal = findRefusal(delivery, (one) => deliveries.hasReturn(one, delivery.test));
    return deliveries.add({ ...delivery, received: moment(), refusal });
  };

  // A browser sends a message again by itself when the line closes before the answer: it gets the first answer once more.
  const deliver = async ({ action, content, id }: Message, test: boolean): Promise<string> => {
    const document = Buffer.from(content, 'base64').toString();
    const income = incomeOf(document);
    const digest = digestOf(document);
    if (income === TROUBLES.refused && (troubled.get(digest) ?? id) === id) {
      troubled.set(digest, id);
      return print(action, { status: 100 });
    }
    if (income === TROUBLES.overloaded && !troubled.has(digest)) {
      troubled.set(digest, id);
      return 'Operation timed out after 30000 milliseconds';
    }
    const signed = action === 'sendDocument';
    const genuine = signed && (await hasValidSignature(document));
    try {
      // Nothing is waited for between these two: the same message may come twice at once.
      const refId = deliveries.findMessage(id) ?? accept({ message: id, test, signed, genuine, document });
      return print(action, { status: 301 }, { 'ns:refId': refId });
    } catch (error) {
      console.error('A declaration could not be kept, and was refused', error);
      return print(action, { status: 101, detail: '(usługi nie mogły go zapisać)' });
    }
  };

  const giveReceipt = (refId: string): string => {
    const delivery = deliveries.find(refId);
    if (!delivery) return print('requestUPO', { status: 300 });
    delivery.requests++;
    deliveries.save(delivery);
    if (delivery.requests === 1 && incomeOf(delivery.document) === TROUBLES.unreadable) return '<html><body>Proxy</body></html>';
    const result = resultOf(delivery);
    return print('requestUPO', result, result.status === 200 ? { 'ns:upo': receiptOf(delivery, moment()) } : {});
  };

  const service = new Hono().post('*', async (c) => {
    const message = readMessage(await c.req.text());
    const answer = !message
      ? print('sendDocument', { status: 100 })
      : message.action === 'requestUPO'
        ? giveReceipt(message.content)
        : await deliver(message, c.req.query('test') === '1');
    return c.body(answer, 200, { 'Content-Type': 'application/soap+xml; charset=utf-8' });
  });
  // Tests compare what is held here with what a person is told.
  if (testing) service.get('/_deliveries', (c) => c.json(deliveries.all().map((held) => ({ ...held, ...resultOf(held) }))));
  return service;
}

/** What a message asks for, or nothing when it is none of the gateway's. */
function readMessage(text: string): Message | undefined {
  try {
    const envelope = readXML(text);
    const request = childOf(envelope, 'Body').children[0];
    const action = request.name as Action;
    const header = childOf(envelope, 'Header');
    const id = childOf(header, 'MessageID').text;
    if (envelope.namespace !== SOAP || childOf(header, 'Action').text !== `urn:${action}` || id.length > MAX_ID) return;
    return { action, content: childOf(request, CONTENT[action]).text, id };
  } catch {
    // Neither XML nor of the shape of a message.
  }
}

function print(action: Action, { status, detail }: Result, content: XMLTree = {}): string {
  const statusOpis = [STATUSES[status], detail].filter(Boolean).join(' ');
  const response = { '@xmlns:ns': MESSAGES, ...content, 'ns:status': status, 'ns:statusOpis': statusOpis };
  const tree = { '@xmlns:soapenv': SOAP, 'soapenv:Body': { [`ns:${action}Response`]: response } };
  return XMLWriter.print({ root: 'soapenv:Envelope', tree }, false);
}

const digestOf = (document: string) => createHash('sha256').update(document).digest('hex');

/** The official receipt, a document of its own. */
function receiptOf({ document, received }: Delivery, signed: string): string {
  const digest = digestOf(document);
  const declaration = readXML(document);
  const header = childOf(declaration, 'Naglowek');
  const identifiers = personsOf(declaration).map(({ children: [{ name, text }] }, index) => [`${name}${index + 1}`, text]);
  const tree = {
    '@xmlns:xades': 'http://uri.etsi.org/01903/v1.3.2#',
    NazwaPodmiotuPrzyjmujacego: 'Ministerstwo Finansów',
    DataWplyniecia: received,
    SkrotZlozonejStruktury: digest,
    SkrotDokumentu: digest,
    NazwaStrukturyLogicznej: childOf(header, 'KodFormularza').attributes.kodSystemowy,
    KodUrzedu: childOf(header, 'KodUrzedu').text,
    ...Object.fromEntries(identifiers),
    StempelCzasu: Buffer.from(`${received} Zelvo`).toString('base64'),
    'xades:SigningTime': signed,
  };
  return XMLWriter.print({ root: 'Potwierdzenie', tree }, false);
}
