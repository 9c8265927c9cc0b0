import type { ComponentType } from 'react';

/** Where the pages of the wizard are. They are fetched when the first wizard starts. */
export const pageLoaders = new Set([
  () => import('./pages/startPages'),
  () => import('#przychody/pages'),
  () => import('#ulgi/pages'),
  () => import('#podsumowanie/pages'),
  () => import('#opp/pages'),
  () => import('#edeklaracje/pages'),
  () => import('#edeklaracje/epit/pages'),
]);

type NamesIn<Module> = Module extends unknown ? keyof Module : never;
type SetItem<Items> = Items extends Set<infer Item> ? Item : never;

/** The class name of a page of the wizard. */
export type PageName = NamesIn<Awaited<ReturnType<SetItem<typeof pageLoaders>>>>;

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
