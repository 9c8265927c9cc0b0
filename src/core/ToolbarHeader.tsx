import type { ReactNode } from 'react';
import { UIActions } from '#actions/UIActions';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { Box } from '#ui/Box';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';

export interface ToolbarHeaderProps {
  icon?: string | null;
  /** Stands in for the icon, also when it is null. */
  renderIcon?: ReactNode;
}

/** The left side of a page's toolbar: the way to the menu or, while the menu is there, the page's icon; then the title. */
export function ToolbarHeader(props: ToolbarHeaderProps & { showNavButton: boolean; children: ReactNode }) {
  const { children, icon, renderIcon, showNavButton } = props;
  return (
    <Box hSpacing={6} className="header-left">
      {showNavButton && (
        <Button modifier="toolbar" tooltip="Pokaż menu" onClick={() => UIActions.menuShow()}>
          <Icon modifier="white" icon={Icons.NAVICON} size={28} />
        </Button>
      )}
      {renderIcon === undefined
        ? icon && !showNavButton && Config.isTablet() && <Icon className="leftIcon" modifier="white" icon={icon} />
        : renderIcon}
      {children}
    </Box>
  );
}
