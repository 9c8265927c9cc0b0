import type { SimpleCollection } from '#data/SimpleCollection';
import { ArrayUtil } from '#util/ArrayUtil';
import { looselyEqual } from '#util/looselyEqual';

type Items = any[] | SimpleCollection;

/** Trees of items that name their parents. */
export class TreeUtil {
  /** The items without a parent; each item gets its children and its depth. One whose parent is missing is in no tree. */
  static convertToTree(
    items: Items,
    parentField = 'parent_id',
    childrenField = '_children',
    depthField = '_depth',
    map: (item: any) => any = (item) => item,
  ): any[] {
    const list = listOf(items);
    const place = (item: any, depth: number): any => {
      const children = list.filter((child) => child[parentField] && looselyEqual(child[parentField], item.id));
      if (children.length) item[childrenField] = children.map((child) => place(child, depth + 1));
      item[depthField] = depth;
      return map(item);
    };
    return list.filter((item) => !item[parentField]).map((root) => place(root, 0));
  }

  /** The nodes of trees, each before its children; with `expandedField`, children of closed nodes are left out. */
  static convertFromTree(roots: Items, childrenField = '_children', expandedField: string | null = null): any[] {
    return listOf(roots).flatMap((node) => {
      const isOpen = !expandedField || node[expandedField];
      return [node, ...(isOpen ? TreeUtil.convertFromTree(node[childrenField] ?? [], childrenField, expandedField) : [])];
    });
  }

  /** The item, its parent and so on up to the root. */
  static getPath(items: Items, item: any, parentField = 'parent_id', withItem = true): any[] {
    const path = [item];
    for (const node of path) {
      const parent = node[parentField] && ArrayUtil.getItemById(listOf(items), node[parentField]);
      // Items that are each other's parents would lead round for ever.
      if (parent && !path.includes(parent)) path.push(parent);
    }
    return withItem ? path : path.slice(1);
  }
}

function listOf(items: Items): any[] {
  return Array.isArray(items) ? items : items.source;
}
