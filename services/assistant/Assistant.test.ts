/*
 * Talks to a running Assistant as the application's page does: over a WebSocket with an Origin
 * header, sending binary requests and reading JSON answers. One assistant, on a free port and with
 * its key in a temporary folder, serves both tests. The second test sets mishaps over plain HTTP
 * and uses up both.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { strToU8, zipSync } from 'fflate';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { WebSocket } from 'ws';
import { hasValidSignature } from '../gateway/hasValidSignature';
import { Assistant, type Mishap } from './Assistant';
import { Signer } from './Signer';

const PAGE = 'http://localhost:8080';
const folder = mkdtempSync(join(tmpdir(), 'zelvo-assistant-'));
let address: string;

beforeAll(async () => {
  const signer = await Signer.open(folder);
  address = await Assistant.start({ port: 0, signer, accepts: (origin) => origin === PAGE, testing: true });
});

afterAll(() => rmSync(folder, { recursive: true }));

function connect(origin = PAGE): Promise<WebSocket> {
  const socket = new WebSocket(address, { origin });
  return new Promise((resolve, reject) => socket.on('open', () => resolve(socket)).on('error', reject));
}

/** The request for a signature as the application sends it. */
function requestFor(xml: string, id: string): Buffer {
  const args = Buffer.from('old "websocket_sign" "" "pkcssha256" ""').toString('base64');
  const archive = zipSync({ [`${id}.xml`]: strToU8(xml) }, { level: 0 });
  // The identifier stands twice, as the file's name in the archive and between the markers: for
  // 0A1B the text before the archive ends in !request_id!0A1B_KONIEC_ARGS_.
  return Buffer.concat([Buffer.from(`${args}!request_id!${id}_KONIEC_ARGS_`), archive]);
}

/**
 * Settles on a closed line as well, so that a request without an answer doesn't hang the test.
 */
const answerOf = (socket: WebSocket) =>
  new Promise<any>((resolve) => socket.once('message', (text) => resolve(JSON.parse(String(text)))).once('close', resolve));

test('a document comes back signed, under the identifier of its request', async () => {
  const socket = await connect();
  socket.send(requestFor('<a>żółć</a>', '0A1B'));
  const { OutFileContent, ...answer } = await answerOf(socket);
  expect(answer).toEqual({ ExitCode: 0, OutData: 'OK', RequestId: '0A1B' });
  expect(await hasValidSignature(OutFileContent)).toBe(true);
});

test('it goes wrong as it is told, and signs nothing for other pages', async () => {
  const mishaps: Mishap[] = [{ reply: { ExitCode: 2148532334, OutData: 'cancelled' } }, { reply: { ExitCode: 426 }, away: 300 }];
  const tell = (headers = {}) => fetch(address.replace('ws', 'http'), { method: 'PUT', body: JSON.stringify(mishaps), headers });
  // A request with an Origin header, such as a page sends, is refused and leaves the list as it
  // was.
  expect((await tell({ origin: PAGE })).status).toBe(404);
  expect((await tell()).status).toBe(204);
  const socket = await connect();
  socket.send(requestFor('<a/>', '1'));
  expect(await answerOf(socket)).toMatchObject({ ExitCode: 2148532334, OutFileContent: null, RequestId: '1' });
  socket.send(requestFor('<a/>', '2'));
  expect(await answerOf(socket)).toMatchObject({ ExitCode: 426, RequestId: '2' });
  // The second mishap sent the assistant away for 300 ms: until they are over even its own page
  // gets 401, so the next line tries again until it is let in.
  await expect(connect()).rejects.toThrow('401');
  await expect.poll(() => connect().then(() => 'back')).toBe('back');
  // The assistant is back by now, so this 401 is due to the origin.
  await expect(connect('https://strona.example')).rejects.toThrow('401');
});
