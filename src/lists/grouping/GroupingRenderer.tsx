import type { CSSProperties } from 'react';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { ListItem } from '#ui/ListItem';
import { TablePart } from '../TablePart';
import type { GroupingVO } from './GroupingVO';

interface GroupingRendererProps {
  data: GroupingVO;
  /** Position in the list, from 0. */
  index: number;
  style?: CSSProperties;
  /** The user closes or opens the group. */
  onExpand: () => void;
}

/** Pixels by which a group stands further right than the one around it. */
const INDENT = 10;

/** The header of a group of items, which closes and opens it. */
export function GroupingRenderer({ data, index, onExpand, style }: GroupingRendererProps) {
  const { children, collapsed, def, depth, expanded, icon, label } = data;
  return (
    <ListItem
      className="listGroup GroupingRenderer"
      style={style}
      modifier="longdivider"
      role="row"
      aria-rowindex={index + 2}
      aria-expanded={def.collapsable ? expanded : undefined}
      tabIndex={-1}
      hoverable={false}
      focusable
      onClickInterval={0}
      onClick={def.collapsable ? onExpand : null}
    >
      <TablePart as="gridcell" className="listGroupContent" style={{ marginLeft: depth * INDENT }}>
        {def.collapsable && <Icon size={14} icon={collapsed ? Icons.CHEVRON_RIGHT : Icons.CHEVRON_DOWN} />}
        {icon && <Icon size={18} icon={icon} />}
        {label}
        {(def.showNum || collapsed) && ` (${children.length})`}
      </TablePart>
    </ListItem>
  );
}
