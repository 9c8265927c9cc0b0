import { expect, test } from 'vitest';
import { CollectionUtil } from './CollectionUtil';
import { TreeUtil } from './TreeUtil';

test('items that name their parents make a tree and a way up', () => {
  const items: any[] = [{ id: 1 }, { id: 2, parent_id: '1', expanded: false }, { id: 3, parent_id: 2 }, { id: 4, parent_id: 9 }];
  const ids = (nodes: any[]) => nodes.map(({ id }) => id);
  const tree = TreeUtil.convertToTree(items);
  expect(ids(tree)).toEqual([1]);
  expect(items.map(({ _depth }) => _depth)).toEqual([0, 1, 2, undefined]);
  expect(ids(TreeUtil.convertFromTree(tree))).toEqual([1, 2, 3]);
  expect(ids(TreeUtil.convertFromTree([{ ...tree[0], expanded: true }], '_children', 'expanded'))).toEqual([1, 2]);
  expect(ids(TreeUtil.getPath(items, items[2]))).toEqual([3, 2, 1]);
  items[0].parent_id = 3;
  expect(ids(TreeUtil.getPath(items, items[2], 'parent_id', false))).toEqual([2, 1]);
});

test('groups within groups are sorted, and closed ones stay closed when grouped anew', () => {
  const items = ['b', 'A', 'a', 'B'].map((kind, id) => ({ id, kind, year: id % 2 }));
  const defs = [{ field: 'year' }, { field: 'kind' }];
  const cache = new Map();
  const regroup = () => CollectionUtil.groupByMulti(items, defs, cache);
  const labels = (rows: any[]) => rows.map(({ id, label }) => label ?? id);
  expect(labels(CollectionUtil.filterGroupsTree(regroup()))).toEqual(['0', 'a', 2, 'b', 0, '1', 'A', 1, 'B', 3]);
  CollectionUtil.filterGroupsTree(regroup(), ({ key }) => key === 0 || key === 'A');
  expect(labels(CollectionUtil.filterGroupsTree(regroup()))).toEqual(['0', '1', 'A', 'B', 3]);
});
