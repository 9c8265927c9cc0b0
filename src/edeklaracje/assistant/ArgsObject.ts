import { Config } from '#settings/Config';
import { SettingsModel } from '#settings/SettingsModel';
import { base64encode } from '#util/conversions';
import { UIDUtil } from '#util/UIDUtil';

/** The command line by which the assistant is told what to do. */
export class ArgsObject {
  /** By this the server knows what the assistant has sent it. */
  readonly onlineID = UIDUtil.createUID();
  /** Closes what the assistant sends: a new one for each reading. */
  readonly onlineCryptKey = hexOf(crypto.getRandomValues(new Uint8Array(24)));
  readonly args: unknown[];

  constructor(
    readonly functionArg: string,
    ...args: unknown[]
  ) {
    this.args = args;
  }

  /** Reads from the state's portal, or plays that it does. */
  static ofPortal(...args: unknown[]): ArgsObject {
    return new ArgsObject(SettingsModel.getProperty(SettingsModel.TEP_MOCK) ? 'epit_mock' : 'epit', ...args);
  }

  /** For a request over the open line. */
  getLine(): string {
    return this.write('old', [this.functionArg, '']);
  }

  /** The address that starts the assistant with this line. */
  getURL(id = this.onlineID): string {
    return `kavelid://args=${base64encode(this.write('online_old', [this.onlineCryptKey, this.functionArg, id]))}`;
  }

  private write(mode: string, head: string[]): string {
    const first = Config.IS_KAVELID_TESTING ? `${mode}_test` : mode;
    return [first, ...[...head, ...this.args].map(quote)].join(' ');
  }
}

function hexOf(bytes: Uint8Array): string {
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}

/** A word of the command line. A backslash before the closing quote would take it in: the last ones are written twice. */
function quote(value: unknown): string {
  const text = String(value || '').replaceAll('"', '');
  return `"${text}${/\\*$/.exec(text)![0]}"`;
}
