import { latePart } from '../latePart';
import { firstDrawings } from './firstDrawings';
import type { Drawing } from './plainIcons';

const first: Partial<Record<Drawing, string>> = firstDrawings;

/** The outlines that the first page does without, all at once. */
const Other = latePart<{ name: Drawing }>(async () => {
  const { drawings } = await import('./drawings');
  return ({ name }) => <path d={(drawings as Partial<Record<Drawing, string>>)[name]} />;
});

/** The outline of an icon inside its picture. */
export function Outline({ name }: { name: Drawing }) {
  return first[name] ? <path d={first[name]} /> : <Other name={name} />;
}
