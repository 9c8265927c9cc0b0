import { ArrayUtil } from '#util/ArrayUtil';
import { MathUtil } from '#util/MathUtil';
import type { ColumnDefVO } from '../ColumnDefVO';
import { type GroupingDef, GroupingVO } from './GroupingVO';
import { TreeUtil } from './TreeUtil';

/** Groups and totals of the items of a list. */
export class CollectionUtil {
  /** The totals of the columns that have one, by their members. */
  static calculateSummaryData(columns: readonly ColumnDefVO[], items: readonly any[]): Record<string, unknown> {
    const sum = (name: string) => MathUtil.round(ArrayUtil.summary(items, name));
    return Object.fromEntries(
      columns
        .filter(({ summary }) => summary)
        .map(({ dataField, summaryFunction }) => [dataField, summaryFunction ? summaryFunction(items) : sum(dataField)]),
    );
  }

  /**
   * The items in groups, and these in groups of their own where there are several definitions. Groups in the cache are
   * taken again, so they stay closed or open.
   */
  static groupByMulti(items: readonly any[], defs: readonly GroupingDef[], cache = new Map<string, GroupingVO>()): GroupingVO[] {
    return group(items, defs, cache, 0, '');
  }

  /** The rows of groups of one level: headers, where they are wanted, and the items of open groups. */
  static filterGroupsList(groups: readonly GroupingVO[]): any[] {
    return groups.flatMap((group, index) => {
      const { children, collapsed, def, displayFirstGroup, label } = group;
      const hasHeader =
        (index > 0 || (def.firstGroup && displayFirstGroup)) &&
        (groups.length > 1 || def.oneGroup) &&
        (label || def.showWithoutLabel);
      return [...(hasHeader ? [group] : []), ...(collapsed ? [] : children)];
    });
  }

  /** The rows of groups within groups; `isCollapsed` closes and opens them first. */
  static filterGroupsTree(groups: GroupingVO[], isCollapsed?: (group: GroupingVO) => boolean): any[] {
    if (isCollapsed) {
      for (const node of TreeUtil.convertFromTree(groups, 'children')) {
        if (node instanceof GroupingVO) node.collapsed = isCollapsed(node);
      }
    }
    const rows = TreeUtil.convertFromTree(groups, 'children', 'expanded');
    return rows.filter((row) => !(row instanceof GroupingVO) || row.label || row.def.showWithoutLabel);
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
