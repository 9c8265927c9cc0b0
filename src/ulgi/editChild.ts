import type { ContentContext } from '#kreator/content/ContentContext';
import type { DaneDziecko } from '#pit/DaneDziecko';
import { ObliczPity } from '#pit/ObliczPity';

/** Opens the page of a child. */
export function editChild(page: ContentContext, child: DaneDziecko): void {
  page.kreator.ulgaDzieciEditDziecko(child, (saved) => saved && recountChildren(page));
}

/** What a child brings depends on the tax, which the server knows. */
export function recountChildren(page: ContentContext): void {
  const { dane, kreator } = page;
  // Only the limit for a single child has exceptions.
  if (dane.dzieci.length > 1) dane.dzieckoNiepelnosprawneLimit = false;
  kreator.obliczAutomatycznie(() => {
    ObliczPity.obliczDodatkoweSkladkiZdrow(dane);
    page.refresh();
  });
}
