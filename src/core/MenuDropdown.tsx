import { Icons } from '#settings/Icons';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import type { MenuItemVO } from '#ui/MenuItemVO';
import { SimpleMenuItem } from '#ui/SimpleMenuItem';

interface MenuDropdownProps {
  /** The entry on the button; without one nothing is shown. */
  selectedItem?: MenuItemVO | null;
  /** An entry whose children are the choices; or the choices themselves. */
  item?: MenuItemVO | null;
  dataProvider?: MenuItemVO[] | null;
  onChange?: (item: MenuItemVO) => void;
  enabled?: boolean;
  /** Size of the arrow. */
  iconSize?: number;
  className?: string;
}

/** A button that shows the chosen menu entry and offers the others. */
export function MenuDropdown(props: MenuDropdownProps) {
  const { className, dataProvider, enabled, iconSize = 18, item, onChange, selectedItem } = props;
  if (!selectedItem) return null;
  const choices = (item?.hasChildren ? item.children : dataProvider) ?? [];
  const hasChoice = choices.length > 1;
  const { icon, iconSize: size, title, tooltip } = selectedItem;
  const button = (
    <Button modifier="quiet" disabled={enabled === false} aria-haspopup={hasChoice ? 'menu' : undefined}>
      {icon && <Icon className="icon" tooltip={tooltip} {...{ icon, size }} />}
      {title}
      {hasChoice && <Icon className="rightIcon" icon={Icons.ARROW_DROPDOWN} size={iconSize} />}
    </Button>
  );
  return (
    <SimpleMenuItem
      className={className ? `MenuDropdown ${className}` : 'MenuDropdown'}
      menuButton
      iconOnly
      icon={Icons.ARROW_DROPDOWN}
      iconComponent={button}
      dataProvider={hasChoice ? choices : []}
      enabled={enabled}
      onClick={(chosen) => chosen && onChange?.(chosen)}
    />
  );
}
