import type { BindableObject } from '#data/BindableObject';
import { SimpleCollection } from '#data/SimpleCollection';
import { beginByItself } from '#model/isChanged';
import { Dialogs } from '#ui/Dialogs';
import type { KreatorController } from './KreatorController';

interface Entry extends BindableObject {
  /** Added, but its page was not confirmed yet. */
  _temporary?: boolean;
  /** It was being added when the browser went: its page opens with what was typed then. */
  _isResumed?: boolean;
}

/** A list of the return whose entries have a page each. */
export interface EntryList<T extends Entry> {
  items: SimpleCollection<T>;
  /** The urls of the entries' steps without the number, which is the entry's place in the list. */
  url: string;
  /** Records that the pages of the entries edit, too. */
  beside?: BindableObject[];
  /** Brings in line what depends on the other entries. */
  recount?: () => void;
}

/** Told whether the entry was confirmed, and what its page hands over. */
export type EntryEnd = (commit: boolean, data?: any) => void;

/** Adds an entry and opens its page; a cancel takes the entry away again. */
export function addEntry<T extends Entry>(
  kreator: KreatorController,
  list: EntryList<T>,
  entry: T,
  after: EntryEnd | null = null,
): void {
  appendEntry(list.items, entry);
  editEntry(kreator, list, entry, after);
}

/** Opens the page of an entry; a cancel restores what was there. */
export function editEntry<T extends Entry>(
  kreator: KreatorController,
  list: EntryList<T>,
  entry: T,
  after: EntryEnd | null = null,
): void {
  openEntry(kreator, list, entry, (commit, data) => {
    settle(kreator, list);
    after?.(commit, data);
  });
}

/** Removes an entry after a question. */
export async function removeEntry<T extends Entry>(
  kreator: KreatorController,
  list: EntryList<T>,
  entry: T,
  question: string,
  after: (() => void) | null = null,
): Promise<void> {
  if (!(await Dialogs.confirm(question))) return;
  list.items.removeItem(entry, false);
  settle(kreator, list);
  after?.();
}

export function appendEntry<T extends Entry>(items: SimpleCollection<T>, entry: T): void {
  entry._temporary = true;
  items.addItem(entry, false);
}

/** Opens the page of an entry and, at its end, keeps the entry, takes it away or restores it. */
export function openEntry<T extends Entry>(
  kreator: KreatorController,
  { beside = [], items, url }: EntryList<T>,
  entry: T,
  onEnd: (commit: boolean, data: any, extra: any) => void,
): void {
  const isNew = entry._temporary;
  const endOfCancel = beginByItself(kreator.realForm);
  const restores = [entry, ...beside].map(remember);
  // Half an entry is better than none after a crash.
  kreator.addListeners(entry);
  kreator.goToStepUrl(url + (items.source.indexOf(entry) + 1), true, (commit, data, extra) => {
    kreator.removeListeners(entry);
    entry._isResumed = false;
    if (!commit) for (const restore of restores) restore();
    if (isNew && !commit) items.removeItem(entry, false);
    else if (isNew) entry._temporary = false;
    if (!kreator.disposed) onEnd(commit, data, extra);
    // Whatever was typed there is gone again.
    if (!commit) endOfCancel();
  });
}

function settle<T extends Entry>(kreator: KreatorController, { items, recount }: EntryList<T>): void {
  recount?.();
  items.notifyChange();
  kreator.onRecountSimple();
}

/** Gives the way back to a record as it is now: with its lists, and without the members that a page adds. */
function remember(entry: BindableObject): () => void {
  const members: Record<string, any> = { ...entry };
  const lists = Object.values(members).filter((value) => value instanceof SimpleCollection);
  const items = lists.map(({ source }) => source.map((item) => item?.clone?.(false) ?? { ...item }));
  return () => {
    for (const name of Object.keys(entry)) if (!Object.hasOwn(members, name)) delete (entry as any)[name];
    Object.assign(entry, members);
    for (const [index, list] of lists.entries()) list.source = items[index];
  };
}
