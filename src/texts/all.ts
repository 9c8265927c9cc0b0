import * as faults from './faults';

export * from './accounts';
export * from './common';
export * from './consents';
export * from './documents';
export * from './drive';
export * from './edeklaracje';
export * from './editions';
export * from './faults';
export * from './invoices';
export * from './kreator';
export * from './links';
export * from './opp';
export * from './pit11';
export * from './projects';
export * from './twojEpit';
export * from './yearly';

/** The relief for historic buildings as the law of the tax year calls it. */
export function ulgaNaZabytek(rok: string): string {
  return rok === '2022' ? 'Ulga na renowację, konserwację i nabycie zabytków' : 'Ulga na renowację i konserwację zabytków';
}

/**
 * The text under a name put together at run time, if there is one: such names end in a status, or in a year (`yearlyText`).
 * Whoever looked up any name would bring all texts to the first page.
 */
export function ta(name: string): string | undefined {
  const texts: Record<string, string> = { ...faults };
  return Object.hasOwn(texts, name) ? texts[name] : undefined;
}
