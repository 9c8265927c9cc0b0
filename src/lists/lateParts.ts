import { latePart } from '#ui/latePart';

/** Parts of lists that the first page does without. */
export const RowStart = latePart(async () => (await import('./RowStart')).RowStart);
export const ValueCell = latePart(async () => (await import('./ValueCell')).ValueCell);
