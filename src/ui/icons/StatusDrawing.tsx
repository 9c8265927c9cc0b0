import { Suspense, use } from 'react';
import { late } from './late';
import type { StatusIconId } from './statusSizes';

const fetchDrawings = late(() => import('./statusDrawings'));

/** What stands inside the icon of a state. */
export function StatusDrawing({ id }: { id: StatusIconId }) {
  return (
    <Suspense>
      <LateDrawing id={id} />
    </Suspense>
  );
}

function LateDrawing({ id }: { id: StatusIconId }) {
  return use(fetchDrawings()).statusDrawings?.[id];
}
