import type { SimpleCollection } from '#data/SimpleCollection';
import { FormUtil, type Option } from '#ui/FormUtil';

/** What an input offers: a collection, or plain options. */
export type Options = SimpleCollection | Option[];

const made = new WeakMap<Options, SimpleCollection>();

/** The collection behind an input; plain options give the same one each time. */
export function optionsOf(options: Options | null | undefined): SimpleCollection | null {
  if (!options) return null;
  if (!made.has(options)) made.set(options, FormUtil.getCollectionFromOptions(options));
  return made.get(options)!;
}
