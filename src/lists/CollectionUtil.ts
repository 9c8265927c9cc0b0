import { SimpleCollection } from '#data/SimpleCollection';
import { ArrayUtil } from '#util/ArrayUtil';
import type { ColumnDefVO } from './ColumnDefVO';
import { type GroupingDef, GroupingVO } from './GroupingVO';
import { TreeUtil } from './TreeUtil';

/** Groups and totals of the items of a list. */
export class CollectionUtil {
  /** The totals of the columns that have one, by their members. */
  static calculateSummaryData(columns: readonly ColumnDefVO[], items: readonly any[]): Record<string, unknown> {
    const totals = columns.map((column) => [column.dataField, column.countSummary(items)]);
    return Object.fromEntries(totals.filter(([, total]) => total !== undefined));
  }

  /**
   * The items in groups, and these in groups of their own where there are several definitions. Groups in the cache are
   * taken again, so they stay closed or open.
   */
  static groupByMulti(
    { source }: { source: readonly any[] },
    defs: readonly GroupingDef[],
    cache = new Map<string, GroupingVO>(),
  ): GroupingVO[] {
    return group(source, defs, cache, 0, '');
  }

  /** The rows of groups of one level: headers, where they are wanted, and the items of open groups. */
  static filterGroupsList(groups: readonly GroupingVO[]): SimpleCollection {
    const rows = groups.flatMap((group, index) => {
      const { children, collapsed, def, displayFirstGroup, label } = group;
      const hasHeader =
        (index > 0 || (def.firstGroup && displayFirstGroup)) &&
        (groups.length > 1 || def.oneGroup) &&
        (label || def.showWithoutLabel);
      return [...(hasHeader ? [group] : []), ...(collapsed ? [] : children)];
    });
    return new SimpleCollection(rows);
  }

  /** The rows of groups within groups; `isCollapsed` closes and opens them first. */
  static filterGroupsTree(groups: GroupingVO[], isCollapsed?: (group: GroupingVO) => boolean): SimpleCollection {
    if (isCollapsed) {
      for (const node of TreeUtil.convertFromTree(groups, 'children')) {
        if (node instanceof GroupingVO) node.collapsed = isCollapsed(node);
      }
    }
    const rows = TreeUtil.convertFromTree(groups, 'children', 'expanded');
    return new SimpleCollection(rows.filter((row) => !(row instanceof GroupingVO) || row.label || row.def.showWithoutLabel));
  }
}

function group(
  items: readonly any[],
  [def, ...inner]: readonly GroupingDef[],
  cache: Map<string, GroupingVO>,
  depth: number,
  parentId: string,
): GroupingVO[] {
  const groups = new Map<string, GroupingVO>();
  for (const item of items) {
    const key = (def.getKey ? def.getKey(item) : item[def.field]) ?? '';
    const id = `${parentId}${def.field}-${key}-${depth}`;
    if (!groups.has(id)) groups.set(id, openGroup(id, key, def, depth, cache));
    item._depth = depth;
    groups.get(id)!.children.push(item);
  }
  const sorted = [...groups.values()].sort(ArrayUtil.sortBy('key'));
  if (inner.length) {
    for (const outer of sorted) outer.children = group(outer.children, inner, cache, depth + 1, `${outer.id}_`);
  }
  return sorted;
}

function openGroup(id: string, key: unknown, def: GroupingDef, depth: number, cache: Map<string, GroupingVO>): GroupingVO {
  const known = def.dataProvider?.getItemById(key);
  const result = new GroupingVO(id, key, def, depth);
  result.collapsed = cache.get(id)?.collapsed ?? Boolean(def.collapsable && def.startCollapsed);
  result.label = known ? known.labelMulti : String(key);
  result.icon = (known ?? def).icon ?? null;
  result.displayFirstGroup = known ? (known.displayFirstGroup ?? true) : Boolean(def.firstGroup);
  cache.set(id, result);
  return result;
}
