import { FaultVO } from '#lib/FaultVO';
import { deployment } from '#settings/deployment';
import { T } from '#texts/T';
import { AsyncUtil } from '#util/AsyncUtil';
import { UIDUtil } from '#util/UIDUtil';
import { KavelIdResponse } from './KavelIdResponse';
import { writeRequest } from './writeRequest';

interface Request {
  args: string;
  file?: string;
  /** How often the assistant has had no time for it. */
  postponed: number;
  /** The line that it was sent over. */
  socket: WebSocket | null;
  resolve: (response: KavelIdResponse) => void;
  reject: (fault: FaultVO) => void;
}

/** The assistant brings itself up to date and starts again. */
const UPDATING = 426;
const ATTEMPTS = 5;
/** An assistant that is up to date by now has no reason to put a request off once more. */
const MAX_POSTPONED = 3;
const NOT_UPDATED = 'Aplikacja Kavel [ID] nie może się zaktualizować. Zainstaluj ją ponownie i spróbuj jeszcze raz.';
/** Milliseconds in which a line opens or does not. */
const PATIENCE = 5000;

/** The conversation with the signing assistant: owns the line, and gives each reply to whoever has asked. */
export class KavelIDManager {
  /** Milliseconds between two attempts to reach an assistant that starts again. */
  static RETRY_AFTER = 2000;
  private static _i: KavelIDManager | null = null;

  private _socket: WebSocket | null = null;
  private _opening: Promise<boolean> | null = null;
  private _returning: Promise<boolean> | null = null;
  private readonly _requests = new Map<string, Request>();

  static get i(): KavelIDManager {
    KavelIDManager._i ??= new KavelIDManager();
    return KavelIDManager._i;
  }

  isConnected(): boolean {
    return this._socket?.readyState === WebSocket.OPEN;
  }

  /** Whether the assistant is there. */
  connect(): Promise<boolean> {
    if (this.isConnected()) return Promise.resolve(true);
    this._opening ??= this._open()
      // A page that may not speak with this computer.
      .catch(() => false)
      .finally(() => {
        this._opening = null;
      });
    return this._opening;
  }

  /** Sends a request over the open line; whoever gives up waiting tells so by the signal. */
  ask(args: string, file?: string, signal?: AbortSignal): Promise<KavelIdResponse> {
    const id = UIDUtil.createUID();
    return new Promise((resolve, reject) => {
      this._requests.set(id, { args, file, postponed: 0, socket: null, resolve, reject });
      signal?.addEventListener('abort', () => this._reject(id, new FaultVO(0, 'Operacja anulowana przez użytkownika')));
      this._send(id);
    });
  }

  private _open(): Promise<boolean> {
    const address = document.documentElement.dataset.assistant ?? deployment.assistant.address;
    return new Promise((resolve) => {
      const socket = new WebSocket(address);
      const patience = setTimeout(() => socket.close(), PATIENCE);
      socket.onopen = () => {
        clearTimeout(patience);
        this._socket = socket;
        resolve(true);
      };
      socket.onmessage = ({ data }) => this._receive(data);
      // A line that the page's policy forbids is never closed.
      socket.onerror = () => resolve(false);
      socket.onclose = () => {
        this._lose(socket);
        resolve(false);
      };
    });
  }

  private _send(id: string): void {
    const request = this._requests.get(id);
    if (!request) return;
    try {
      const message = writeRequest(id, request.args, request.file);
      if (!this.isConnected()) throw new Error(T.kavelIDAsystentCloseConnection);
      request.socket = this._socket;
      this._socket!.send(message);
    } catch (error) {
      this._reject(id, new FaultVO(FaultVO.STATUS_BAD_REQUEST, (error as Error).message));
    }
  }

  private async _receive(text: string): Promise<void> {
    let response: KavelIdResponse;
    try {
      response = new KavelIdResponse(text);
    } catch (error) {
      console.error('KavelIDManager', error);
      return;
    }
    const { exitCode, outFileContent, requestId } = response;
    // What it holds is somebody's return, and the key that signs his declaration: that stays out of the log.
    console.log('KavelIDManager', requestId, exitCode, outFileContent?.length ?? 0);
    const request = this._requests.get(requestId);
    if (exitCode !== UPDATING) {
      this._requests.delete(requestId);
      request?.resolve(response);
    } else if (request) {
      // It goes out again, so the end of the present line is not its own.
      request.socket = null;
      if (++request.postponed > MAX_POSTPONED) this._reject(requestId, new FaultVO(500, NOT_UPDATED));
      else if (await this._comeBack()) this._send(requestId);
      else this._reject(requestId, new FaultVO(500, 'Nie można połączyć się ponownie z aplikacją Kavel [ID]'));
    }
  }

  /** Waits for the assistant to start again, once for all who were told so. */
  private _comeBack(): Promise<boolean> {
    const tryAgain = async () => {
      this._socket = null;
      for (let attempt = 1; attempt <= ATTEMPTS; attempt++) {
        await AsyncUtil.asyncSetTimeout(KavelIDManager.RETRY_AFTER);
        console.log('KavelIDManager', `attempt ${attempt} of ${ATTEMPTS}`);
        if (await this.connect()) return true;
      }
      return false;
    };
    this._returning ??= tryAgain().finally(() => {
      this._returning = null;
    });
    return this._returning;
  }

  /** With a line go the requests that were sent over it. */
  private _lose(socket: WebSocket): void {
    if (this._socket === socket) this._socket = null;
    for (const [id, request] of this._requests) {
      if (request.socket === socket) {
        this._reject(id, new FaultVO(FaultVO.STATUS_BAD_REQUEST, T.kavelIDAsystentCloseConnection));
      }
    }
  }

  private _reject(id: string, fault: FaultVO): void {
    const request = this._requests.get(id);
    this._requests.delete(id);
    request?.reject(fault);
  }
}
