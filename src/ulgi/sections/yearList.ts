import { SimpleCollection } from '#data/SimpleCollection';

/** Years to choose from, the newest first; others may be typed unless `selectRequired`. */
export function yearList(last: string | number, first: number, selectRequired = true): SimpleCollection {
  const years = Array.from({ length: Number(last) - first + 1 }, (_, index) => Number(last) - index);
  const list = new SimpleCollection(
    years.map((id) => ({ id, title: String(id) })),
    'Wybierz rok',
  );
  return Object.assign(list, { searchInString: true, selectRequired });
}
