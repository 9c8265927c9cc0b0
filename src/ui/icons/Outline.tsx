import { Suspense, use } from 'react';
import { firstDrawings } from './firstDrawings';
import { late } from './late';
import type { Drawing } from './plainIcons';

type Drawings = Partial<Record<Drawing, string>>;

const first: Drawings = firstDrawings;
/** The outlines that the first page does without, all at once. */
const fetchOthers = late(() => import('./drawings'));

/** The outline of an icon inside its picture. */
export function Outline({ name }: { name: Drawing }) {
  if (first[name]) return <path d={first[name]} />;
  return (
    <Suspense>
      <LateOutline name={name} />
    </Suspense>
  );
}

function LateOutline({ name }: { name: Drawing }) {
  const drawings: Drawings | undefined = use(fetchOthers()).drawings;
  return <path d={drawings?.[name]} />;
}
