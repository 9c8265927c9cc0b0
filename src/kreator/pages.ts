import type { ComponentType } from 'react';
import type { PageName } from './PageName';
import { type Pages, pageLoaders } from './pageLoaders';

type PageClass = ComponentType<any>;

const pages = new Map<string, PageClass>();

/** Makes pages known to the wizards under the names of their classes. */
export function registerPages(classes: Pages): void {
  for (const [name, page] of Object.entries(classes)) pages.set(name, page);
}

/** Fetches what has not come yet; rejects when some of it does not come now either. */
export async function loadPages(): Promise<void> {
  await Promise.all(
    [...pageLoaders].map(async (load) => {
      registerPages(await load());
      pageLoaders.delete(load);
    }),
  );
}

/** The page or dialog of that name; whoever shows one has waited for `loadPages`. */
export function pageClass(name: PageName): PageClass {
  return pages.get(name)!;
}
