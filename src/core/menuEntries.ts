import { SaveAndCloseNewFormActionVO } from '#actions/vo/SaveAndCloseNewFormActionVO';
import { MenuItemVO } from '#ui/MenuItemVO';

/** An entry that opens a route. */
export function routeEntry(id: string, title: string, icon: string, route: string): MenuItemVO {
  return Object.assign(new MenuItemVO(id, title, icon, route), { url: route });
}

/** An entry that opens a route also where a menu sends its command. */
export function pageEntry(id: string, title: string, icon: string, route: string): MenuItemVO {
  return Object.assign(routeEntry(id, title, icon, route), { action: new SaveAndCloseNewFormActionVO(route) });
}
