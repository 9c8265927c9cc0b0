import { Suspense, use } from 'react';
import { firstDrawings } from './firstDrawings';
import type { Drawing } from './plainIcons';

type Drawings = Partial<Record<Drawing, string>>;

const first: Drawings = firstDrawings;
let others: Promise<Drawings> | null = null;

/** Fetches the outlines that the first page does without, all at once; when that fails, the next icon tries again. */
function fetchOthers(): Promise<Drawings> {
  others ??= import('./drawings').then(
    ({ drawings }) => drawings,
    () => {
      others = null;
      return {};
    },
  );
  return others;
}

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
  return <path d={use(fetchOthers())[name]} />;
}
