type Method = 'set' | 'get' | 'remove';
type Callback = (data: unknown) => void;

/** Keeps values in the storage of another site, through a hidden page of that site. */
class CrossDomainStorageClient {
  private frame: HTMLIFrameElement | null = null;
  private origin = '';
  private isLoaded = false;
  /** Messages from before the page was there. */
  private readonly queue: object[] = [];
  private readonly waiting = new Map<string, Callback[]>();

  /** Opens the storage page at `url`; false when there is none to open, or one is open already. */
  init(options?: { url?: string }): boolean {
    if (!options?.url) {
      console.error('Cannot started without url');
      return false;
    }
    if (this.frame) {
      console.warn('Already initialized');
      return false;
    }
    this.origin = new URL(options.url, location.href).origin;
    this.frame = Object.assign(document.createElement('iframe'), { hidden: true, src: options.url });
    this.frame.addEventListener('load', () => {
      this.isLoaded = true;
      for (const message of this.queue.splice(0)) this.post(message);
    });
    window.addEventListener('message', this.handleMessage);
    document.body.append(this.frame);
    return true;
  }

  /** Stores a value, for so many milliseconds when `expires` is given. */
  set(key: string, data: unknown, expires?: number | null, callback?: Callback): void {
    this.send('set', key, callback, { data: parse(data), expires: expires ? Date.now() + expires : null });
  }

  get(key: string, callback?: Callback): void {
    this.send('get', key, callback);
  }

  remove(key: string, callback?: Callback): void {
    this.send('remove', key, callback);
  }

  private send(method: Method, key: string, callback?: Callback, content?: object): void {
    if (!this.frame) {
      console.error('Initialize iframe first');
      return;
    }
    const id = `${method} ${key}`;
    if (callback) this.waiting.set(id, [...(this.waiting.get(id) ?? []), callback]);
    const message = { method, key, ...content };
    if (this.isLoaded) this.post(message);
    else this.queue.push(message);
  }

  private post(message: object): void {
    this.frame!.contentWindow?.postMessage(JSON.stringify(message), this.origin);
  }

  /** Everybody who waits for this answer gets it, once. */
  private readonly handleMessage = ({ data, origin, source }: MessageEvent): void => {
    if (origin !== this.origin || source !== this.frame!.contentWindow) return;
    const answer = parse(data) as { type?: Method; key?: string; data?: unknown } | null;
    const id = `${answer?.type} ${answer?.key}`;
    const callbacks = this.waiting.get(id) ?? [];
    this.waiting.delete(id);
    for (const callback of callbacks) callback(answer!.data);
  };
}

/** JSON text as the value that it stands for, anything else as it is. */
function parse(data: unknown): unknown {
  if (typeof data !== 'string') return data;
  try {
    return JSON.parse(data);
  } catch {
    return data;
  }
}

/** For the pages of the product's sites, which load this file by itself. */
export const crossDomainStorageClient = new CrossDomainStorageClient();
Object.assign(window, { crossDomainStorageClient });
