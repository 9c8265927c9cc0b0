import type { ContentContext } from '#kreator/content/ContentContext';
import type { DaneDziecko } from '#pit/DaneDziecko';
import { ObliczPity } from '#pit/ObliczPity';
import { monthsOfOneChild } from '#pit/parentsOfOneChild';

/** Opens the page of a new child. */
export function addChild(page: ContentContext): void {
  page.kreator.ulgaDzieciAddDziecko((saved) => saved && recountChildren(page));
}

/** Opens the page of a child. */
export function editChild(page: ContentContext, child: DaneDziecko): void {
  page.kreator.ulgaDzieciEditDziecko(child, (saved) => saved && recountChildren(page));
}

/** What a child brings depends on the tax, which the server knows. */
export function recountChildren(page: ContentContext): void {
  const { dane, kreator } = page;
  // Only the limit for months of a single child has exceptions.
  if (!monthsOfOneChild(dane).length) dane.dzieckoNiepelnosprawneLimit = false;
  kreator.obliczAutomatycznie(() => {
    ObliczPity.obliczDodatkoweSkladkiZdrow(dane);
    page.refresh();
  });
}
