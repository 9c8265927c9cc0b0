import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { json } from 'node:stream/consumers';
import { type WebSocket, WebSocketServer } from 'ws';
import { type AssistantRequest, readRequest } from './readRequest';
import type { Signer } from './Signer';
import { writeDownload } from './writeDownload';

interface AssistantOptions {
  port: number;
  signer: Signer;
  /** Whether a page of this address may have something signed. */
  accepts: (origin: string) => boolean;
  /** Opens the switch with which tests make it misbehave. */
  testing: boolean;
}

interface Reply {
  /** 0 when all went well, else a number of Windows. */
  ExitCode: number;
  OutData: string | null;
  OutFileContent: string | null;
}

/** How one request goes wrong. */
export interface Mishap {
  /** Answer this instead of working. */
  reply?: Partial<Reply>;
  /** Milliseconds before the answer. */
  delay?: number;
  /** Then the line is cut, and for so many milliseconds nobody answers. */
  away?: number;
}

const MAX_SIZE = 20 * 1024 * 1024;

/** The signing program on the user's computer, with which the application speaks over a line of its own. */
export class Assistant {
  private mishaps: Mishap[] = [];
  private backAt = 0;

  private constructor(private readonly options: AssistantOptions) {}

  /** Listens, and gives the address. */
  static async start(options: AssistantOptions): Promise<string> {
    const assistant = new Assistant(options);
    const server = createServer((request, response) => assistant.takeMishaps(request, response));
    const verifyClient = ({ origin }: { origin: string }) => options.accepts(origin) && Date.now() >= assistant.backAt;
    const sockets = new WebSocketServer({ server, maxPayload: MAX_SIZE, verifyClient });
    sockets.on('connection', (socket) => {
      socket.on('message', (message: Buffer, isBinary) => assistant.answer(socket, message, isBinary));
      socket.on('error', (error) => console.error('Assistant', error.message));
    });
    await new Promise<void>((listening, failed) => {
      // Errors of the server come by the sockets' server as well.
      sockets.on('error', failed);
      server.listen(options.port, '127.0.0.1', listening);
    });
    return `ws://127.0.0.1:${(server.address() as AddressInfo).port}`;
  }

  private async answer(socket: WebSocket, message: Buffer, isBinary: boolean): Promise<void> {
    try {
      const request = readRequest(message, isBinary);
      const { away, delay = 0, reply } = this.mishaps.shift() ?? {};
      await new Promise((done) => setTimeout(done, delay));
      const answer = reply ?? (away === undefined ? await this.work(request) : null);
      if (answer)
        socket.send(JSON.stringify({ ExitCode: 0, OutData: null, OutFileContent: null, ...answer, RequestId: request.id }));
      if (away === undefined) return;
      this.backAt = Date.now() + away;
      socket.close();
    } catch (error) {
      console.error('Assistant', error);
    }
  }

  private async work({ args: [name, , ...args], file }: AssistantRequest): Promise<Reply> {
    if (name === 'websocket_sign' && file) {
      return { ExitCode: 0, OutData: 'OK', OutFileContent: await this.options.signer.sign(file) };
    }
    // Debug builds may ask for a reading that is played: here each one is.
    if (name === 'epit' || name === 'epit_mock') return { ExitCode: 0, OutData: null, OutFileContent: writeDownload(args) };
    return { ExitCode: 1, OutData: `Nieznana funkcja ${name}`, OutFileContent: null };
  }

  /** PUT replaces the list of mishaps, one for each request to come. */
  private async takeMishaps(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const isAllowed = this.options.testing && request.method === 'PUT' && !request.headers.origin;
    if (isAllowed) this.mishaps = (await json(request)) as Mishap[];
    response.writeHead(isAllowed ? 204 : 404).end();
  }
}
