import type { CSSProperties } from 'react';
import type { MenuItemVO } from '#ui/MenuItemVO';
import { SimpleMenuItem } from '#ui/SimpleMenuItem';

interface MenuItemRendererProps {
  data: MenuItemVO;
  /** The entry may open those below it. */
  collapsable?: boolean;
  hoverable?: boolean;
  onExpand?: (entry: MenuItemVO) => void;
  onSelect?: (entry: MenuItemVO) => void;
  style?: CSSProperties;
}

/** The row of a menu entry in a list. */
export function MenuItemRenderer({ collapsable = true, data, hoverable = true, ...props }: MenuItemRendererProps) {
  const { onExpand, onSelect, style } = props;
  return (
    <div style={style}>
      <SimpleMenuItem
        item={data}
        icon={data.icon}
        iconSize={data.iconSize}
        depth={data.depth}
        expandable={collapsable}
        tappable={hoverable}
        onExpand={onExpand}
        onClick={onSelect}
      />
    </div>
  );
}
