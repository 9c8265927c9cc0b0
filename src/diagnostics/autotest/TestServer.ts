import { BaseService } from '#net/BaseService';
import { features } from '#settings/features';
import { BrowserUtil } from '#util/BrowserUtil';

const LOOPBACK = ['localhost', '127.0.0.1', '[::1]'];

/**
 * Where a test document comes from and its files go to. The address of the page names the server: anybody can make up such an
 * address, so it must be on this computer or the one that the installation names.
 */
export class TestServer {
  /** The name of the test document, which the files take over. */
  readonly fileName: string;
  private readonly _base: string;
  private readonly _folder: string;

  constructor(parameters: Record<string, unknown>) {
    const { flask_dir, flask_filename, flask_host, flask_port } = parameters;
    const { hostname, origin } = new URL(`${flask_host}:${flask_port}`);
    if (![...LOOPBACK, features.testServer].includes(hostname)) throw new Error(`Niedozwolony serwer testów: ${hostname}`);
    this._base = origin;
    this._folder = String(flask_dir);
    this.fileName = String(flask_filename);
  }

  /** The server that the address of the page names, if it names one. */
  static ofAddress(): TestServer | null {
    const parameters = BrowserUtil.getQueryParams(true);
    return parameters.flask_host ? new TestServer(parameters) : null;
  }

  download(): Promise<string> {
    return BaseService.load(this._addressOf('download', this._folder, this.fileName), {
      absoluteUrl: true,
      responseType: 'text',
    });
  }

  async upload(fileName: string, content: string): Promise<void> {
    const data = new FormData();
    data.append('file', new File([content], fileName, { type: 'text/xml' }));
    await BaseService.load(this._addressOf('upload', `${this._folder}/result`, `/${fileName}`), {
      absoluteUrl: true,
      responseType: 'text',
      data,
    });
  }

  private _addressOf(path: string, flask_dir: string, flask_filename: string): string {
    return `${this._base}/${path}?${new URLSearchParams({ flask_dir, flask_filename })}`;
  }
}
