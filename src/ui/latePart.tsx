import { type ComponentType, lazy, Suspense } from 'react';

/** A part that is fetched when it is first drawn. Where that fails there is nothing, until it is drawn anew. */
export function latePart<P extends object>(fetchPart: () => Promise<ComponentType<P>>): ComponentType<P> {
  const begin = () => lazy<ComponentType<any>>(async () => ({ default: await fetchPart().catch(giveUp) }));
  let Part = begin();
  const giveUp = () => {
    Part = begin();
    return () => null;
  };
  return (props) => (
    <Suspense>
      <Part {...props} />
    </Suspense>
  );
}
