import { MenuItemVO } from '#ui/MenuItemVO';

/** An entry whose children open beside it; those whose condition does not hold are left out. */
export function submenu(id: string, title: string, icon: string | null, children: (MenuItemVO | false)[]): MenuItemVO {
  const menu = new MenuItemVO(id, title, icon);
  MenuItemVO.setMenuItemPopoverPosition(menu);
  menu.children = children.filter((child) => child !== false);
  return menu;
}
