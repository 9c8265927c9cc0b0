import { late } from '#lib/late';
import { fetchOperations } from './fetchOperations';

/** What menus offer on documents, with the operations behind it: what needs no connection is to work without one. */
export const fetchActions = late(async () => {
  const [{ documentActions }] = await Promise.all([import('./documentActions'), fetchOperations()]);
  return documentActions;
});
