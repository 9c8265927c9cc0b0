import { type DBSchema, type IDBPDatabase, openDB } from 'idb';

interface Schema extends DBSchema {
  answers: { key: string; value: unknown };
}

const NAME = 'defDruki';

/** Keeps the catalogue of forms: without a network the next start needs it. It leaves people's returns their room. */
export async function keepCatalogue(answer: unknown): Promise<void> {
  const database = await open();
  await database.put('answers', answer, NAME).finally(() => database.close());
}

/** The catalogue as it came last; without any that of the service, however long it takes. */
export async function lastCatalogue(answer: Promise<unknown>): Promise<unknown> {
  try {
    const database = await open();
    return (await database.get('answers', NAME).finally(() => database.close())) ?? answer;
  } catch (error) {
    console.warn('lastCatalogue', error);
    return answer;
  }
}

function open(): Promise<IDBPDatabase<Schema>> {
  return openDB<Schema>('zelvo-answers', 1, { upgrade: (created) => void created.createObjectStore('answers') });
}
