import { type ComponentType, lazy, Suspense, useState } from 'react';

/** A part that can be fetched before it is drawn; it is then there at once. */
export type LatePart<P> = ComponentType<P> & { fetch: () => Promise<void> };

interface Source {
  /** The part itself, once it was fetched ahead. */
  Known: ComponentType<any> | null;
  Lazy: ComponentType<any>;
}

/** A part that is fetched when it is first drawn. Where that fails there is nothing, until it is drawn anew. */
export function latePart<P extends object>(fetchPart: () => Promise<ComponentType<P>>): LatePart<P> {
  const begin = () => lazy<ComponentType<any>>(async () => ({ default: await fetchPart().catch(giveUp) }));
  const source: Source = { Known: null, Lazy: begin() };
  const giveUp = () => {
    source.Lazy = begin();
    return () => null;
  };
  const fetch = async () => {
    source.Known = await fetchPart();
  };
  return Object.assign((props: P) => <Part {...{ props, source }} />, { fetch });
}

function Part({ props, source }: { props: object; source: Source }) {
  // Whatever it began with stays, and so does its state.
  const [Known] = useState(() => source.Known);
  if (Known) return <Known {...props} />;
  return (
    <Suspense>
      <source.Lazy {...props} />
    </Suspense>
  );
}
