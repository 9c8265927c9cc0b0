import { DataService } from '#data/DataService';
import { StoredValue } from '#data/StoredValue';
import { unpack } from '#model/DBHelpers';
import { SettingsModel } from '#settings/SettingsModel';
import { LocalStorageProxy } from '#util/LocalStorageProxy';

/** What stands in the browser's store, by its keys without prefix. */
export type Entries = ReadonlyMap<string, string>;
/** An entry that the forms edition gets leaves the other one, or stays there as well. */
export type Fate = 'moved' | 'copied';
export type Choice = Map<string, Fate>;

/** The rest is the host page's, which all editions share. */
const SETTINGS = /^(settings|pages|logs)\./;
const DOCUMENTS = /^(temp|table|unsent|backup)\./;
/** Here the edition for yearly returns notes the profile that was open last; the forms edition adds the service and the account. */
export const TRACE = `settings.${SettingsModel.LAST_PROFILE_ID}`;
const FORMS_TRACE = `${TRACE}-local`;
const LOGIN = /^settings\.(KAVEL_DRIVE_USER|KVD_(TOKEN|ACCESS|REFRESH|ENABLED))/;
/** What no other edition needs of the one for yearly returns. */
const OF_RETURNS = /^(logs\.|settings\.(KVD_(LOCK_TOKEN2|ENCRYPTED|BASE_URL)|LOCK_TOKEN)$)/;

/** Both editions have been here. */
export const isShared = (entries: Entries) => entries.has(TRACE);

export function chooseSettings(entries: Entries): Choice {
  const keys = [...entries.keys()].filter((key) => SETTINGS.test(key));
  if (!isShared(entries)) return new Map(keys.map((key) => [key, 'moved']));
  if (!entries.has(FORMS_TRACE)) return new Map();
  // There was one login for both: it counts where the forms edition has known an account.
  const hasAccount = keys.some((key) => key.startsWith(`${TRACE}-drive-`));
  const isMeant = (key: string) => key !== TRACE && !OF_RETURNS.test(key) && (hasAccount || !LOGIN.test(key));
  return new Map(keys.filter(isMeant).map((key) => [key, key.startsWith(TRACE) ? 'moved' : 'copied']));
}

/**
 * What was surely made in the forms edition leaves the other one. Yearly returns stay there, and so does what cannot be read. Of other
 * forms nobody can tell: both editions have shown them, and both keep them.
 */
export function chooseDocuments(entries: Entries): Choice {
  const keys = [...entries.keys()].filter((key) => DOCUMENTS.test(key));
  if (!isShared(entries)) return new Map(keys.map((key) => [key, 'moved']));
  const choice: Choice = new Map();
  const choose = (wanted: readonly string[], fate: Fate | null) => {
    // What is in both is copied once.
    if (fate === 'moved' || (fate && entries.has(FORMS_TRACE)))
      for (const key of wanted) if (entries.has(key)) choice.set(key, fate);
  };
  for (const key of keys) {
    const [start, table, ...names] = key.split('.');
    const name = names.join('.');
    const partsOf = (...parts: string[]) => parts.map((part) => `temp.${part}.${name}`);
    if (start === 'table' && table === 'forms') choose([key], fateOfDocument(key, entries));
    else if (table === 'formXML') choose(partsOf('formXML', 'formJSON', 'formOwner'), fateOfTyped(name, entries));
    else if (table === 'formDelivery')
      choose(partsOf('formDelivery', 'formFiled', 'formRefusals'), fateOfDelivery(name, entries));
    else if (table === SettingsModel.LAST_TEMP_FORM_ID) choose([key], 'copied');
  }
  for (const key of keys.filter((key) => key.startsWith('table.profiles.'))) choose([key], fateOfProfile(key, entries, choice));
  return choice;
}

function fateOfDocument(key: string, entries: Entries): Fate | null {
  const [, , profileId, id] = key.split('.');
  const isOnDrive = [`table.drive_notes.${id}`, `unsent.table.drive_notes.${id}`].some((note) => entries.has(note));
  if (isOfForms(profileId, entries)) return isOnDrive ? 'copied' : 'moved';
  // Only the first start has to look into them.
  const document = entries.has(FORMS_TRACE) && tryTo(() => StoredValue.readMembers(entries.get(key)!));
  return document && !document.extraData ? 'copied' : null;
}

/** What is typed in a stored document is where that is. */
function fateOfTyped(name: string, entries: Entries): Fate | null {
  const stored = findDocument(name.split('.')[0], entries);
  if (stored) return fateOfDocument(stored, entries);
  const text = entries.get(`temp.formXML.${name}`)!;
  const copy = tryTo(() => unpack(text.startsWith(LocalStorageProxy.SEALED) ? LocalStorageProxy.guard!.open(text)! : text));
  if (!copy) return null;
  const { _profile_id: profileId, extraData } = copy;
  // A profile that this browser doesn't have lies on the drive of the forms edition, if that was ever here.
  const isHere = !profileId || ['table', 'unsent.table'].some((table) => entries.has(`${table}.profiles.${profileId}`));
  if ((!isHere && entries.has(FORMS_TRACE)) || isOfForms(profileId, entries)) return 'moved';
  return extraData ? null : 'copied';
}

function fateOfDelivery(id: string, entries: Entries): Fate | null {
  const delivery = tryTo(() => JSON.parse(entries.get(`temp.formDelivery.${id}`)!));
  if (delivery?.service === DataService.DB_DRIVE) return 'moved';
  const stored = findDocument(id, entries);
  return stored ? fateOfDocument(stored, entries) : null;
}

/** A profile goes along with its documents. */
function fateOfProfile(key: string, entries: Entries, choice: Choice): Fate | null {
  const id = key.split('.')[2];
  const documents = [...entries.keys()].filter((other) => other.includes(`table.forms.${id}.`));
  if (isOfForms(id, entries) && documents.every((document) => choice.get(document) === 'moved')) return 'moved';
  return documents.some((document) => choice.has(document)) ? 'copied' : null;
}

/** Returns lie in profiles of their years; the forms edition makes its own without one. */
function isOfForms(profileId: string, entries: Entries): boolean {
  const key = `table.profiles.${profileId}`;
  const profile = tryTo(() => StoredValue.readMembers((entries.get(key) ?? entries.get(`unsent.${key}`))!));
  return profile?.year?.['#text'] === 0;
}

function findDocument(id: string, entries: Entries): string | undefined {
  return [...entries.keys()].find((key) => key.startsWith('table.forms.') && key.endsWith(`.${id}`));
}

/** None of what is damaged. */
function tryTo(read: () => any): any {
  try {
    return read();
  } catch {
    return null;
  }
}
