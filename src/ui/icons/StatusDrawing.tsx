import { latePart } from '../latePart';
import type { StatusIconId } from './statusSizes';

/** What stands inside the icon of a state. */
export const StatusDrawing = latePart<{ id: StatusIconId }>(async () => {
  const { statusDrawings } = await import('./statusDrawings');
  return ({ id }) => statusDrawings[id];
});
