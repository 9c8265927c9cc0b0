import { host } from './host';

type Settings = Record<string, unknown>;

/** At first all services are looked for beside the page; a server that shows no pages has no address. */
const beside = globalThis.location ? new URL('.', location.href).href : '';

/** What the installation's own file says: `settings.js`, which the host page loads before the application. */
const { services = beside, editions: _ofHostPage, maker = {}, features = {}, ...others } = host.installation ?? {};

/** Where everything answers that has no address of its own. */
export const servicesAddress = services.replace(/\/$/, '');

export const productionServers = (others.servers as { production?: object } | undefined)?.production;

const own = { deployment: others, maker, features };

/** The settings of a file, with all that the installation says otherwise. */
export function installed<T extends object>(file: keyof typeof own, settings: T): T {
  return change(settings as Settings, own[file]) as T;
}

function change(settings: Settings, changes: Settings): Settings {
  const changed = { ...settings };
  for (const [name, value] of Object.entries(changes)) {
    const usual = settings[name];
    // Lists by number or symbol take what they have not had.
    if (usual === undefined && /^[a-z]+$/i.test(name)) console.error('settings.js', `There is no setting "${name}".`);
    changed[name] = isGroup(usual) && isGroup(value) ? change(usual, value) : value;
  }
  return changed;
}

const isGroup = (value: unknown): value is Settings => value?.constructor === Object;
