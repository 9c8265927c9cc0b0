import { type DBSchema, type IDBPDatabase, openDB } from 'idb';

interface Schema extends DBSchema {
  answers: { key: string; value: unknown };
}

const NAME = 'defDruki';

/** The catalogue of forms as it came last: without a network the next start needs it. It leaves people's returns their room. */
export class CatalogueCopy {
  static async read(): Promise<unknown> {
    const database = await open();
    return database.get('answers', NAME).finally(() => database.close());
  }

  static async write(answer: unknown): Promise<void> {
    const database = await open();
    await database.put('answers', answer, NAME).finally(() => database.close());
  }
}

function open(): Promise<IDBPDatabase<Schema>> {
  return openDB<Schema>('zelvo-answers', 1, { upgrade: (created) => void created.createObjectStore('answers') });
}
