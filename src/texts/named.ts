import * as faults from './faults';

/** Texts by name, for names put together at run time: those of faults from the start, all others once `everyText` has come. */
export const named: Record<string, string> = { ...faults };
