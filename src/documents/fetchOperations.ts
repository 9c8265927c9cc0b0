import { late } from '#lib/late';

export type Operations = typeof import('./operations');

/** What is done with documents. The first page does without it; it comes with the first document that is opened. */
export const fetchOperations = late(() => import('./operations'));
