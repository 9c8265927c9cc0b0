import { beforeEach, expect, test, vi } from 'vitest';
import { ActionCommands } from '#actions/ActionCommands';
import { FaultVO } from '#lib/FaultVO';
import { DictionaryCollection } from './DictionaryCollection';
import { type DictionaryFile, DictionaryFiles } from './DictionaryFiles';
import { LoadCollectionOperation } from './LoadCollectionOperation';

/** The files that are being read, each with the functions that end its reading. */
const reads: { answer: (data: unknown) => void; fail: () => void }[] = [];
const notice = vi.fn<typeof ActionCommands.handleServiceFault>();

beforeEach(() => {
  reads.length = 0;
  notice.mockReset();
  vi.spyOn(ActionCommands, 'handleServiceFault').mockImplementation(notice);
  vi.spyOn(DictionaryFiles, 'read').mockImplementation(
    ([collectionName]) =>
      new Promise((resolve, reject) => {
        const answer = (data: unknown) => resolve({ data, collectionName } as DictionaryFile);
        reads.push({ answer, fail: () => reject(new FaultVO(404)) });
      }),
  );
});

const makeDictionary = () =>
  new DictionaryCollection('defProba', 'Próby', 'Znajdź', ({ source }) => {
    for (const item of source) item.ready = `${item.title}!`;
  });

/** Starts a load and tells how it ended. */
function load(dictionary: DictionaryCollection): { end?: unknown } {
  const outcome: { end?: unknown } = {};
  const ended = (end: unknown) => () => {
    outcome.end = end ?? dictionary.source.map(({ ready }) => ready);
  };
  new LoadCollectionOperation(dictionary, ended(undefined), (fault) => ended(fault.message)()).execute();
  return outcome;
}

test('however many ask, the file is read once and all find prepared entries', async () => {
  const dictionary = makeDictionary();
  const loads = [load(dictionary), load(dictionary)];
  reads[0].answer([{ title: 'a' }]);
  await expect.poll(() => dictionary.loaded).toBe(true);
  loads.push(load(dictionary));
  expect(loads.map(({ end }) => end)).toEqual([['a!'], ['a!'], ['a!']]);
  expect(reads).toHaveLength(1);
});

test.each([
  ['a missing file', () => reads[0].fail()],
  ['a file without a list', () => reads[0].answer({ error: 'x' })],
  ['an entry that cannot be prepared', () => reads[0].answer([{ title: 'a' }, null])],
])('%s ends every waiting load with a message, and a later load reads again', async (_name, fail) => {
  const dictionary = makeDictionary();
  const loads = [load(dictionary), load(dictionary)];
  fail();
  const message = 'Błąd wczytywania kolekcji danych próby';
  await expect.poll(() => loads.map(({ end }) => end)).toEqual([message, message]);
  expect(notice.mock.calls.map(([fault]) => fault.message)).toEqual([message]);

  const again = load(dictionary);
  reads[1].answer([{ title: 'b' }]);
  await expect.poll(() => again.end).toEqual(['b!']);
});
