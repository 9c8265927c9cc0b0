import type { MenuItemVO } from '#ui/MenuItemVO';

/**
 * The entry of a menu, or of those that open from it. A newer record may have come since somebody saw the menu in which he
 * pressed: its commands would act on the older one.
 */
export function findEntry(menu: readonly MenuItemVO[], id: string | null): MenuItemVO | undefined {
  return menu.flatMap((entry) => [entry, ...(entry.children ?? [])]).find((entry) => entry.id === id);
}
