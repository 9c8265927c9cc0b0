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
export * from './start';
export * from './twojEpit';
export * from './yearly';

/** The relief for historic buildings as the law of the tax year calls it. */
export function ulgaNaZabytek(rok: string): string {
  return rok === '2022' ? 'Ulga na renowację, konserwację i nabycie zabytków' : 'Ulga na renowację i konserwację zabytków';
}

/** What names put together at run time find: at first the texts that end in a status, as all others would come to the first page. */
let table: Record<string, any> = faults;

/** The text under a name put together at run time, if there is one. */
export function ta(name: string): string | undefined {
  return Object.hasOwn(table, name) ? table[name] : undefined;
}

/** Lets `ta` find every text from then on, and gives them all. */
export async function fetchAllTexts(): Promise<Record<string, any>> {
  table = { ...(await import('./all?copy')), ta };
  return table;
}
