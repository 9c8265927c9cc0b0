import * as all from './all';
import { named } from './named';

/** Lets `ta` find every text. Fetched apart: the first page shows few of them. */
export function nameEveryText(): typeof all {
  for (const [name, text] of Object.entries(all)) if (typeof text === 'string') named[name] = text;
  return all;
}
