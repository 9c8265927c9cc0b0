import { type ComponentType, Suspense, use, useState } from 'react';
import { late } from '#lib/late';

/** A part that can be fetched before it is drawn; it is then there at once. */
export type LatePart<P> = ComponentType<P> & { fetch: () => Promise<unknown> };

interface Source {
  /** The part itself, once it has come. */
  Known: ComponentType<any> | null;
  /** The same promise as long as the part is on its way, or has to wait for somebody to act. */
  ask: () => Promise<ComponentType<any>>;
}

const Nothing = () => null;

/** A part that is fetched when it is first drawn. Where that fails there is nothing, until it is drawn anew after somebody has acted. */
export function latePart<P extends object>(fetchPart: () => Promise<ComponentType<P>>): LatePart<P> {
  const fetch = late(async () => {
    source.Known = await fetchPart();
    return source.Known;
  });
  let asked: Promise<unknown> | null = null;
  let drawn: Promise<ComponentType<any>>;
  const ask = () => {
    const part = fetch();
    if (part !== asked) drawn = part.catch(() => Nothing);
    asked = part;
    return drawn;
  };
  const source: Source = { Known: null, ask };
  return Object.assign((props: P) => <Part {...{ props, source }} />, { fetch });
}

function Part({ props, source }: { props: object; source: Source }) {
  // Whatever it began with stays, and so does its state.
  const [Known] = useState(() => source.Known);
  if (Known) return <Known {...props} />;
  return (
    <Suspense>
      <Awaited {...{ props, source }} />
    </Suspense>
  );
}

function Awaited({ props, source }: { props: object; source: Source }) {
  const Fetched = use(source.ask());
  return <Fetched {...props} />;
}
