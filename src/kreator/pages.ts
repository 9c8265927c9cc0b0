import type { ComponentType } from 'react';
import type { PageName } from '#app/wizardPages';

export type { PageName };

/** Bring the pages of the wizard, each of them those of a feature; called when the first wizard starts. The application adds them. */
export const pageLoaders = new Set<() => Promise<Record<string, ComponentType<any>>>>();

const pages = new Map<string, ComponentType<any>>();

/** Makes pages known under the names of their classes. */
export function registerPages(classes: Record<string, ComponentType<any>>): void {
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

/** The page of that name; whoever shows one has waited for `loadPages`. */
export function pageClass(name: PageName): ComponentType<any> {
  return pages.get(name)!;
}
