import { host } from './host';

type Settings = Record<string, unknown>;

/** At first all services are looked for beside the page; a server that shows no pages has no address. */
const beside = globalThis.location ? new URL('.', location.href).href : '';

/** What the installation's own file says: `settings.js`, which the host page loads before the application. */
const said = checked<NonNullable<typeof host.installation>>('installation', {}, host.installation ?? {});
const { cookiePartners = {}, editions = {}, features = {}, maker = {}, services = beside, ...others } = said;

// The host page does without what it cannot read, and leaves it to the application to tell.
for (const [name, groups] of Object.entries({ cookiePartners, editions })) {
  for (const [inner, group] of Object.entries(checked(name, {}, groups))) checked(inner, {}, group);
}

/** Where everything answers that has no address of its own. */
export const servicesAddress = checked('services', '', services).replace(/\/$/, '');

const own = { deployment: others, maker, features };

/** The settings of a file, with all that the installation says otherwise. */
export function installed<T extends object>(file: keyof typeof own, settings: T): T {
  return change(settings as Settings, checked(file, {}, own[file])) as T;
}

/** Servers with those that the installation names for production. */
export function productionServers<T extends object>(usual: T): T {
  const { production } = Object(others.servers);
  return change(usual as Settings, production ?? {}) as T;
}

function change(settings: Settings, changes: Settings): Settings {
  const changed = { ...settings };
  for (const [name, value] of Object.entries(changes)) {
    const usual = settings[name];
    // Lists by number or symbol take what they have not had.
    if (usual === undefined && /^[a-z]+$/i.test(name)) console.error('settings.js', `There is no setting "${name}".`);
    checked(name, usual, value);
    changed[name] = isGroup(usual) && isGroup(value) ? change(usual, value) : value;
  }
  return changed;
}

/** A value of the kind that the setting usually has. The host page shows the fault: whoever installs the application is to find it. */
function checked<T>(name: string, usual: T, value: unknown): T {
  const kind = kindOf(usual);
  if (kind && kind !== kindOf(value)) throw new Error(`settings.js: „${name}” ma być ${kind}.`);
  return value as T;
}

/** Nothing for what is told from other kinds by nobody. */
function kindOf(value: unknown): string | null {
  if (isGroup(value)) return 'obiektem, czyli { … }';
  if (Array.isArray(value)) return 'listą, czyli [ … ]';
  return typeof value === 'string' || typeof value === 'number' ? 'tekstem' : null;
}

function isGroup(value: unknown): value is Settings {
  return value?.constructor === Object;
}
