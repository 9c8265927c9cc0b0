import type { ReactNode } from 'react';
import { Config } from '#settings/Config';
import type { MenuItemVO } from '#ui/MenuItemVO';
import { ItemDefinitions } from './ItemDefinitions';

interface ListRightPanelProps {
  selectedItems: readonly any[];
  onMenuAction: (entry: MenuItemVO, item: any) => void;
}

/** The panel of the selected item beside its list, where there is room for it. */
export function ListRightPanel({ onMenuAction, selectedItems }: ListRightPanelProps): ReactNode {
  if (Config.isMobile()) return null;
  return ItemDefinitions.getPageRenderer(selectedItems, onMenuAction, Config.isTablet());
}
