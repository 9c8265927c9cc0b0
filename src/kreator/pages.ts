import type { ComponentType, ReactNode } from 'react';
import { BaseKreatorPage } from './BaseKreatorPage';
import type { PageName } from './PageName';
import { type Pages, pageLoaders } from './pageLoaders';

type PageClass = ComponentType<any>;

const pages = new Map<string, PageClass>();
const missing = new Map<string, PageClass>();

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

/** The page or dialog of that name, if there is one. */
export function findPage(name: PageName): PageClass | undefined {
  return pages.get(name);
}

/** The page of that name; where there is none, one that says so and leads on. */
export function pageClass(name: PageName): PageClass {
  const page = pages.get(name) ?? missing.get(name);
  if (page) return page;
  class MissingPage extends BaseKreatorPage {
    /** A step leads on, but an entry without data is not to be saved. */
    override renderForwardButton = !this.props.modal;
    override renderContent(): ReactNode {
      return 'Tej strony nie ma jeszcze w kreatorze.';
    }
  }
  missing.set(name, MissingPage);
  return MissingPage;
}
