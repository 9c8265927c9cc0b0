import * as faults from './faults';

export * from './accounts';
export * from './common';
export * from './consents';
export * from './documents';
export * from './drive';
export * from './edeklaracje';
export * from './editions';
export * from './faults';
export * from './kreator';
export * from './links';
export * from './opp';
export * from './twojEpit';
export * from './yearly';

/** The relief for historic buildings as the law of the tax year calls it. */
export function ulgaNaZabytek(rok: string): string {
  return rok === '2022' ? 'Ulga na renowację, konserwację i nabycie zabytków' : 'Ulga na renowację i konserwację zabytków';
}

/** The text under a name put together at run time, if there is one: such names end in a status. */
export function ta(name: string): string | undefined {
  const texts: Record<string, string> = { ...faults };
  return Object.hasOwn(texts, name) ? texts[name] : undefined;
}
