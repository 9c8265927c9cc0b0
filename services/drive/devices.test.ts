import { expect, test } from 'vitest';
import { afterChange, type DriveNote } from '#data/DriveNote';
import type { Diff, LocalRecord } from '#drive/sync/decide';
import { type Device, type Drive, type Package, Synchronisation, type Unreadable } from '#drive/sync/Synchronisation';
import { compare, type Held, hasChangedSince, isRemoved, toDownload } from './compare';
import { dice } from './dice';

/**
 * What users have written, each time a letter of its own: none may be missing that nobody has removed. A filed text has half a
 * letter, and a quarter more with its receipt. Who only looks at a text leaves a quarter, which nobody misses.
 */
type Text = readonly number[];
const FILED = 0.5;
const RECEIVED = 0.75;
const SEEN = 0.25;
/** No device can read a text with it. */
const DAMAGED = -1;

const wordsOf = (text: Text) => text.filter(Number.isInteger).join();
const isFiled = (text: Text) => text.some((letter) => letter % 1 === FILED);
const withoutLooks = (text: Text) => text.filter((letter) => letter % 1 !== SEEN);
/** Names what somebody has entered: a look changes nothing about it. */
const entriesOf = (text: Text) => withoutLooks(text).join();

/** Which of two texts has all that the other one says. */
function reconcile(mine: Text, theirs: Text): 'mine' | 'theirs' | 'both' {
  if (wordsOf(mine) !== wordsOf(theirs)) return 'both';
  if (mine.every((letter) => theirs.includes(letter))) return 'theirs';
  return theirs.every((letter) => mine.includes(letter)) ? 'mine' : 'both';
}

/** What is being typed, and outlasts the page. */
interface Copy {
  text: Text;
  /** What was stored when it was opened. */
  origin: string;
}

interface Document {
  text: Text;
  deleted: boolean;
  modified: number;
  note: DriveNote | null;
}

/** Devices of one account and everything that may happen between them and the drive. */
class Play {
  readonly held = new Map<string, Held & { text: Text }>();
  readonly written: number[] = [];
  readonly removed = new Set<number>();
  readonly devices: PlayedDevice[];
  /** Requests under way. Each is answered when its turn comes, or never. */
  readonly requests: (() => void)[] = [];
  readonly roll: (limit: number) => number;
  time = 1_700_000_000;
  isCalm = false;
  private count = 0;

  constructor(seed: number) {
    this.roll = dice(seed);
    this.devices = [0, 1, 2].map(() => new PlayedDevice(this));
  }

  next(): number {
    return ++this.count;
  }

  async run(steps: number): Promise<void> {
    for (let step = 0; step < steps; step++) {
      this.time += this.roll(100) / 4;
      const { devices, requests, roll } = this;
      if (requests.length && roll(2)) requests.splice(roll(requests.length), 1)[0]();
      else devices[roll(devices.length)].live();
      await settled();
    }
    this.isCalm = true;
    for (let round = 0; round < 4; round++) {
      for (const device of this.devices) {
        device.close();
        device.saveAll();
        await this.synchronise(device);
      }
    }
  }

  async synchronise(device: PlayedDevice): Promise<void> {
    const passes = device.synchronise();
    while (device.isBusy) {
      while (this.requests.length) this.requests.shift()!();
      await settled();
    }
    await passes;
  }

  /** The work of a request on the drive, whose answer or whose question may get lost on the way. */
  request<T>(work: () => T): Promise<T> {
    return new Promise((resolve, reject) => {
      this.requests.push(() => {
        const luck = this.isCalm ? 9 : this.roll(10);
        if (luck === 0) reject(new Error('lost'));
        else if (luck === 1) {
          work();
          reject(new Error('answer lost'));
        } else resolve(work());
      });
    });
  }
}

const settled = () => new Promise(setImmediate);

class PlayedDevice implements Device<Text> {
  documents = new Map<string, Document>();
  readonly copies = new Map<string, Copy>();
  isBusy = false;
  readonly unreadable = new Map<string, Unreadable>();
  /** Keeps in the browser only what the drive lacks. */
  private readonly keepsLittle: boolean;
  private readonly clock: number;
  private page = 0;

  constructor(private readonly play: Play) {
    this.keepsLittle = play.roll(2) === 1;
    this.clock = play.roll(3) ? 0 : play.roll(20_000) - 10_000;
  }

  live(): void {
    const { roll } = this.play;
    const all = [...this.documents];
    const [id, document] = all[roll(all.length)] ?? [];
    const luck = roll(16);
    if (luck === 0) this.close();
    else if (luck < 4 && !this.isBusy) void this.synchronise();
    else if (luck < 7) this.saveAll();
    else if (luck < 9 || !document) this.type(`id${this.play.next()}`, { text: [], origin: '' });
    else if (document.deleted) return;
    else if (luck < 12) this.type(id!, { text: document.text, origin: entriesOf(document.text) });
    else if (luck === 12) this.look(id!);
    else if (luck < 15) this.file(id!, document);
    else {
      for (const letter of document.text) this.play.removed.add(letter);
      this.change(id!, { ...document, deleted: true });
    }
  }

  /** Nobody changes what is filed, as long as he knows. */
  type(id: string, opened: Copy): void {
    const { text, origin } = this.copies.get(id) ?? opened;
    if (isFiled(text)) return;
    this.copies.set(id, { text: [...text, this.write()], origin });
  }

  /** The wizard notes what it has shown. */
  look(id: string): void {
    const document = this.documents.get(id)!;
    if (!isFiled(document.text)) this.change(id, { ...document, text: [...document.text, this.play.next() + SEEN] });
  }

  private write(kind = 0): number {
    const letter = this.play.next() + kind;
    this.play.written.push(letter);
    return letter;
  }

  /** Stores what was typed, beside what has been stored meanwhile, and not in the place of what was removed. */
  saveAll(): void {
    for (const [id, { text, origin }] of this.copies) {
      const stored = this.documents.get(id);
      const isOther = stored && (stored.deleted || entriesOf(stored.text) !== origin);
      this.change(isOther ? `id${this.play.next()}` : id, { text, deleted: false, modified: this.now(), note: null }, origin);
    }
    this.copies.clear();
  }

  /** Files a text, or hears of its receipt: each device does so by itself. */
  file(id: string, document: Document): void {
    const { text } = document;
    const receipts = text.filter((letter) => letter % 1 === FILED).map((letter) => letter - FILED + RECEIVED);
    const news = isFiled(text) ? receipts.filter((letter) => !text.includes(letter)) : [this.write(FILED)];
    if (news.length) this.change(id, { ...document, text: [...text, ...news], modified: this.now() });
  }

  private change(id: string, document: Document, origin = ''): void {
    const before = this.documents.get(id);
    const entries = before ? entriesOf(before.text) : origin;
    this.documents.set(id, { ...document, note: afterChange(before?.note ?? null, 'jan', entries) });
  }

  private now(): number {
    return Math.floor(this.play.time + this.clock);
  }

  /** The page is left, or the browser killed: what the drive lacks and what was typed is on the disk. */
  close(): void {
    this.page++;
    this.isBusy = false;
    for (const [id, { deleted, note }] of this.documents) {
      if ((deleted || this.keepsLittle) && note && !note.changes) this.documents.delete(id);
    }
  }

  async synchronise(): Promise<void> {
    this.isBusy = true;
    const page = this.page;
    const synchronisation = new Synchronisation<Text>(this, this.connect(page), this.unreadable);
    try {
      while (await synchronisation.pass());
    } catch {
      // The next one does it.
    }
    if (page === this.page) this.isBusy = false;
  }

  /** The drive as one page sees it: a closed one hears no answer. */
  private connect(page: number): Drive {
    const { play } = this;
    const request = <T>(work: () => T) =>
      new Promise<T>((resolve, reject) => {
        const onlyHere = (then: () => void) => page === this.page && then();
        play.request(work).then(
          (answer) => onlyHere(() => resolve(answer)),
          (fault) => onlyHere(() => reject(fault)),
        );
      });
    const { held } = play;
    return {
      compare: (list) => request(() => compare(held, list) as Diff),
      fetch: (diff) =>
        request(() => {
          const found = Object.keys(diff).filter((id) => held.get(id)?.deleted === false);
          return new Map(found.map((id) => [id, encode(held.get(id)!.text)]));
        }),
      send: (packages) => request(() => this.store(packages)),
      remove: (id, { cloudDate }) =>
        request(() => {
          const record = held.get(id);
          if (record && !hasChangedSince(record, cloudDate)) Object.assign(record, { deleted: true, dateMod: Number(cloudDate) });
        }),
    };
  }

  private store(packages: ReadonlyMap<string, Package>): Diff {
    const { held } = this.play;
    const newer = [...packages].filter(([id, { entry }]) => hasChangedSince(held.get(id), entry.cloudDate));
    if (newer.length) return Object.fromEntries(newer.map(([id]) => [id, toDownload(held.get(id)!)])) as Diff;
    for (const [id, { entry, content }] of packages) {
      if (isRemoved(held.get(id), entry)) continue;
      held.set(id, { dateMod: entry.datemod, deleted: false, size: 1, entry, text: decode(content) });
    }
    return {};
  }

  // What synchronising asks of the device

  list(): LocalRecord[] {
    return [...this.documents.keys()].map((id) => this.find(id)!);
  }

  find(id: string): LocalRecord | undefined {
    const document = this.documents.get(id);
    if (!document) return;
    const { deleted, note, text } = document;
    return { id, title: id, isLocked: false, deleted, note, state: String(text) };
  }

  writeNote(id: string, note: Omit<DriveNote, 'account'>): void {
    const document = this.documents.get(id)!;
    document.note = { account: 'jan', steps: note.changes ? document.note?.steps : undefined, ...note };
  }

  async open(_id: string, content: Uint8Array): Promise<Text | null> {
    const text = decode(content);
    return text.includes(DAMAGED) ? null : text;
  }

  digest(content: Uint8Array): string {
    return decode(content).join();
  }

  entriesOf(text: Text): string {
    return entriesOf(text);
  }

  place(id: string, text: Text): void {
    this.documents.set(id, { text, deleted: false, modified: this.now(), note: null });
  }

  reconcile(id: string, there: Text): 'mine' | 'theirs' | 'both' {
    const { note, text: here } = this.documents.get(id)!;
    const [mine, theirs] = isFiled(here) === isFiled(there) ? [here, there] : [here, there].map(withoutLooks);
    const filed = withoutLooks(mine).filter((letter) => !Number.isInteger(letter));
    if (note?.changes === 0) {
      if (filed.every((letter) => theirs.includes(letter))) return 'theirs';
    } else if ([note?.base, ...(note?.steps ?? [])].includes(entriesOf(there))) return 'mine';
    else if (note?.base === entriesOf(here)) return 'theirs';
    return reconcile(mine, theirs);
  }

  setAside(id: string): void {
    const document = this.documents.get(id)!;
    const filing = document.text.find((letter) => letter % 1 === FILED);
    const filedId = filing && `${id}-${filing}`;
    const other = filedId && this.documents.get(filedId);
    const outcome = other && !other.deleted && reconcile(document.text, other.text);
    if (outcome !== 'theirs') this.change(filedId && outcome !== 'both' ? filedId : `id${this.play.next()}`, { ...document });
  }

  drop(id: string): void {
    this.documents.get(id)!.deleted = true;
  }

  async pack(id: string): Promise<Package | null> {
    const { text, modified } = this.documents.get(id)!;
    return {
      content: encode(text),
      base: entriesOf(text),
      entry: { action: 'upload', datemod: modified, checksum: text.join() },
    };
  }
}

const encode = (text: Text) => new TextEncoder().encode(text.join());
const decode = (content: Uint8Array) => new TextDecoder().decode(content).split(',').map(Number);

function alive(documents: Iterable<[string, { text: Text; deleted: boolean }]>): [string, Text][] {
  const all = [...documents].filter(([, { deleted }]) => !deleted);
  return all.map(([id, { text }]): [string, Text] => [id, text]).sort(([a], [b]) => (a < b ? -1 : 1));
}

/** Three devices change, remove, close and synchronise as it comes, then come to rest. */
async function play(seed: number): Promise<string | undefined> {
  const played = new Play(seed);
  await played.run(200);
  const there = alive(played.held);
  for (const device of played.devices) {
    const [here, drive] = [alive(device.documents), there].map((all) => all.map(([id, text]) => `${id}: ${text}`));
    const different = [...here.filter((one) => !drive.includes(one)), '/', ...drive.filter((one) => !here.includes(one))];
    if (different.length > 1) return `seed ${seed}: device and drive differ, ${different}`;
  }
  const kept = new Set(there.flatMap(([, text]) => text));
  const written = played.written.filter((letter) => !played.removed.has(letter));
  const lost = written.filter((letter) => !kept.has(letter));
  if (lost.length) return `seed ${seed}: lost ${lost}`;
  // Who files a return on two devices that cannot hear of each other has filed it twice, and keeps both. Each filing has one document.
  const filed = there.flatMap(([, text]) => text.filter((letter) => letter % 1 === FILED));
  if (filed.length > new Set(filed).size)
    return `seed ${seed}: one filing has several documents, ${there.map(([id, text]) => `${id}: ${text}`)}`;
}

test('whatever happens to three devices, they end up with the same documents, and nobody’s work is lost', async () => {
  const problems: string[] = [];
  for (let seed = 0; seed < 1000; seed++) {
    const problem = await play(seed);
    if (problem) problems.push(problem);
  }
  expect(problems).toEqual([]);
});

test.each([
  ['as it was before', [1], 'a: 1,2.5,2.75'],
  ['with other changes', [1, 7], 'a: 1,7 / a-2.5: 1,2.5,2.75'],
])('a filed return outlasts another program, which puts it on the drive %s, and stays one', async (_name, text, expected) => {
  const played = new Play(1);
  played.isCalm = true;
  const { devices } = played;
  devices[0].documents.set('a', { text: [1, 2.5], deleted: false, modified: 100, note: null });
  for (const device of devices) await played.synchronise(device);
  // One of them has heard of the receipt.
  devices[1].file('a', devices[1].documents.get('a')!);
  played.held.set('a', { ...played.held.get('a')!, dateMod: 200, text, entry: { checksum: text.join() } });
  for (const device of [...devices, ...devices]) await played.synchronise(device);
  const held = alive(played.held).map(([id, words]) => `${id}: ${words}`);
  expect(held.join(' / ')).toBe(expected);
});

test('a return that was only looked at on one device is the one that another device has filed', async () => {
  const played = new Play(1);
  played.isCalm = true;
  const [first, second] = played.devices;
  first.documents.set('a', { text: [1], deleted: false, modified: 100, note: null });
  await played.run(0);
  second.look('a');
  first.file('a', first.documents.get('a')!);
  await played.run(0);
  for (const { documents } of played.devices) {
    expect(alive(documents).map(([id, text]) => [id, wordsOf(text), isFiled(text)])).toEqual([['a', '1', true]]);
  }
});

test.each([
  ['question', 0],
  ['answer', 1],
])(
  'what was typed while the %s got lost stays one return, although another device has looked at it since',
  async (_name, lost) => {
    const played = new Play(1);
    played.isCalm = true;
    const [first, second] = played.devices;
    first.documents.set('a', { text: [100], deleted: false, modified: 100, note: null });
    await played.run(0);
    first.type('a', { text: [100], origin: '100' });
    first.saveAll();
    // The drive still tells what it has.
    const luck = [9, lost];
    Object.assign(played, { isCalm: false, roll: () => luck.shift()! });
    await played.synchronise(first);
    played.isCalm = true;
    await played.synchronise(second);
    second.look('a');
    await played.synchronise(second);
    await played.run(0);
    const held = alive(played.held).map(([id, text]) => `${id}: ${wordsOf(text)}`);
    expect(held).toEqual(['a: 100,1']);
  },
);

test('a copy that the drive has damaged is told of, and gives way to a change where there is a good one', async () => {
  const played = new Play(1);
  played.isCalm = true;
  const [first, second] = played.devices;
  for (const id of ['a', 'b']) first.documents.set(id, { text: [100], deleted: false, modified: 100, note: null });
  await played.run(0);
  const { entry } = played.held.get('a')!;
  played.held.set('a', { ...played.held.get('a')!, dateMod: 300, text: [DAMAGED], entry: { ...entry, checksum: 'x' } });
  second.type('b', { text: [100], origin: '100' });
  second.saveAll();
  await played.synchronise(second);
  await played.synchronise(first);
  expect([[...first.unreadable.keys()], alive(first.documents).join(' / ')]).toEqual([['a'], 'a,100 / b,100,1']);
  first.type('a', { text: [100], origin: '100' });
  first.saveAll();
  await played.run(0);
  expect([[...first.unreadable.keys()], alive(second.documents).join(' / ')]).toEqual([[], 'a,100,2 / b,100,1']);
});

test('a good copy is fetched, although it came in the same second as one that could not be read', async () => {
  const played = new Play(1);
  played.isCalm = true;
  const [first, second] = played.devices;
  first.documents.set('a', { text: [100], deleted: false, modified: 100, note: null });
  await played.synchronise(first);
  const good = played.held.get('a')!;
  played.held.set('a', { ...good, text: [DAMAGED], entry: { checksum: 'x' } });
  await played.synchronise(second);
  played.held.set('a', good);
  await played.synchronise(second);
  expect(alive(second.documents).join()).toBe('a,100');
});

test('what another window has stored while a document was sent is sent as well, also where its count was lost', async () => {
  const played = new Play(1);
  played.isCalm = true;
  const [device] = played.devices;
  device.documents.set('a', { text: [100], deleted: false, modified: 100, note: null });
  const passes = device.synchronise();
  for (let request = 0; device.isBusy; request++) {
    while (device.isBusy && !played.requests.length) await settled();
    if (request === 1) device.documents.set('a', { ...device.documents.get('a')!, text: [100, 101] });
    played.requests.shift()?.();
    await settled();
  }
  await passes;
  await played.synchronise(device);
  expect(alive(played.held).join()).toBe('a,100,101');
});
