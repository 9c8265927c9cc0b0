import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { AppController } from '#actions/AppController';
import { DataService } from '#data/DataService';
import { Icons } from '#settings/Icons';
import { ZelvoIconsDict } from '#ui/icons/ZelvoIconsDict';
import { MenuItemVO } from '#ui/MenuItemVO';
import { PopupManager } from '#ui/PopupManager';
import { UIContext } from '#ui/UIContext';
import { applyStyles } from '../testing/applyStyles';
import { mount } from '../testing/mount';
import { BaseItemDef } from './BaseItemDef';
import { BaseListRenderer } from './BaseListRenderer';
import { ColumnDefVO } from './ColumnDefVO';
import { ElementsList } from './ElementsList';
import { groupingByType } from './grouping/groupingByType';
import { ListGrouping } from './grouping/ListGrouping';
import { ItemDefinitions } from './ItemDefinitions';
import { ListaDisplayChooser } from './ListaDisplayChooser';
import { ListaDisplaySearch } from './ListaDisplaySearch';
import { ListDisplaySettingsVO } from './ListDisplaySettingsVO';
import { ListLoaderVO } from './ListLoaderVO';
import { SelectionMode } from './SelectionMode';

class Item {
  isHeaderOnly = false;
  _serviceType = 'test';

  constructor(readonly id: number) {}

  get title(): string {
    return `Pozycja ${this.id}`;
  }
}

class ItemRow extends BaseListRenderer<Item> {
  override actionsOnOver = true;

  override _loadActions(): void {
    this.actionItems = this.mainActionItems = ['Otwórz', 'Drukuj'].map((id) => new MenuItemVO(id, id, Icons.FORM));
    this.visibleActions = this.mainActions = ['Otwórz'];
  }
}

const context = Object.assign(new UIContext(), { iconsDict: new ZelvoIconsDict().icons });
const onSelectionChange = vi.fn();
const onSelectionClear = vi.fn();
let settings: ListDisplaySettingsVO;

beforeEach(async () => {
  onSelectionChange.mockReset();
  applyStyles();
  await page.viewport(900, 700);
  onTestFinished(() => page.viewport(414, 896));
  ItemDefinitions.init();
  ItemDefinitions.TYPES = [Object.assign(new BaseItemDef(), { id: 'Item', renderer: ItemRow })];
  settings = new ListDisplaySettingsVO();
  settings.displayColumns = ['title', 'dataMod$title'];
  mount(<PopupManager />);
});

function showList(items: unknown[], props: Partial<ElementsList['props']> = {}) {
  return mount(
    <UIContext.CONTEXT.Provider value={context}>
      <div style={{ height: 478 }}>
        <ElementsList
          dataProvider={{ source: items }}
          displaySettings={settings}
          {...{ onSelectionChange, onSelectionClear, ...props }}
        />
      </div>
    </UIContext.CONTEXT.Provider>,
  );
}

const row = (id: number) => page.getByRole('row', { name: `Pozycja ${id}` });
const focused = () => document.activeElement!.textContent;

test('the keyboard leads through a long list and selects', async () => {
  const items = Array.from({ length: 1000 }, (_, id) => new Item(id + 100));
  const onSort = vi.fn();
  showList(items, { onSort });
  await expect.element(row(110)).toBeVisible();
  await userEvent.click(page.getByRole('button', { name: 'Zmieniono' }));
  expect(onSort.mock.lastCall![0]).toMatchObject({ sortField: 'dataMod', sortDescending: true });
  await userEvent.keyboard('{Tab}{ArrowDown}{ArrowDown}');
  expect(focused()).toBe('Pozycja 101');
  await userEvent.keyboard('{End}');
  expect(focused()).toBe('Pozycja 1099');
  await userEvent.keyboard('{ArrowUp}{Enter}');
  expect(onSelectionChange.mock.lastCall).toEqual([items[998], SelectionMode.SINGLE]);
});

test('a press selects a row, and one beside the rows takes that back', async () => {
  const items = [new Item(1), new Item(2)];
  const view = showList(items, { selectedItems: [items[1]] });
  await userEvent.click(row(1));
  expect(onSelectionChange.mock.lastCall).toEqual([items[0], SelectionMode.SINGLE]);
  await userEvent.click(view.host.querySelector('.UIVirtualList')!);
  expect(onSelectionClear).toHaveBeenCalledOnce();
});

test('several rows are selected by their boxes and with the keys for that', async () => {
  const items = [new Item(1), new Item(2), new Item(3), new Item(4)];
  Object.assign(settings, { selectableMulti: true, showLp: true });
  let selectedItems: Item[] = [];
  const select = (item: Item, mode: number) => {
    selectedItems = SelectionMode.change(items, selectedItems, item, mode);
    onSelectionChange(selectedItems.map(({ id }) => id));
  };
  const view = showList(items, { selectedItems, onSelectionChange: select });
  await userEvent.click(row(2).getByRole('checkbox', { name: 'Zaznacz element' }));
  expect(onSelectionChange.mock.lastCall).toEqual([[2]]);
  await userEvent.click(row(4), { modifiers: ['Shift'] });
  expect(onSelectionChange.mock.lastCall).toEqual([[2, 3, 4]]);
  await userEvent.click(row(3), { modifiers: ['Control'] });
  expect(onSelectionChange.mock.lastCall).toEqual([[2, 4]]);
  await userEvent.click(row(1));
  expect(onSelectionChange.mock.lastCall).toEqual([[1]]);
  const numbers = () => [...view.host.querySelectorAll('.ListLpColumn')].map(({ textContent }) => textContent);
  // The head comes after the rows.
  await expect.poll(numbers).toEqual(['Lp.', '1', '2', '3', '4']);
});

test('grey rows stand in for items that are still to come, and the end of the list asks for more', async () => {
  const onScroll = vi.fn();
  const { host } = showList([...Array.from({ length: 20 }, (_, id) => new Item(id)), new ListLoaderVO()], { onScroll });
  await expect.element(row(3)).toBeVisible();
  const list = host.querySelector('.UIVirtualList')!;
  list.scrollTop = list.scrollHeight;
  await expect.poll(() => host.querySelectorAll('.TableLoaderRowRenderer').length).toBe(3);
  const [offset, height, visibleHeight] = onScroll.mock.lastCall!;
  expect(offset + visibleHeight).toBeCloseTo(height, -1);
});

test('a row shows its actions under the pointer, once it knows the whole record', async () => {
  const item = Object.assign(new Item(1), { isHeaderOnly: true });
  const loadObject = vi.fn(async () => {
    item.isHeaderOnly = false;
  });
  DataService.addService({ loadObject } as never, 'test');
  onTestFinished(() => DataService.removeService('test'));
  const run = vi.spyOn(AppController, 'handleAction').mockReturnValue(undefined);
  showList([item, new Item(2)]);
  await expect.element(row(1)).toBeVisible();
  expect(loadObject).not.toHaveBeenCalled();

  await userEvent.hover(row(1));
  await expect.element(row(1).getByRole('button', { name: 'Otwórz' })).toBeVisible();
  await userEvent.click(row(1).getByRole('button', { name: 'Więcej...' }));
  // The open menu lies over the middle of the row.
  await userEvent.hover(row(2), { position: { x: 10, y: 10 } });
  await expect.element(row(2).getByRole('button', { name: 'Otwórz' })).toBeVisible();
  await userEvent.click(page.getByRole('button', { name: 'Drukuj' }));
  expect(run.mock.lastCall![0]).toMatchObject({ type: 'Drukuj' });

  expect(onSelectionChange).not.toHaveBeenCalled();

  await userEvent.dblClick(row(2));
  expect(run.mock.lastCall![0]).toMatchObject({ type: 'Otwórz' });
});

test('a grouped list closes and opens its groups by keyboard and ends with its totals', async () => {
  class Other extends Item {}
  const [first] = ItemDefinitions.TYPES;
  ItemDefinitions.TYPES.push(Object.assign(new BaseItemDef(), { id: 'Other', labelMulti: 'Inne', renderer: first.renderer }));
  ItemDefinitions.COLUMNS.set('amount', new ColumnDefVO({ dataField: 'amount', title: 'Kwota', summary: true }));
  settings.displayColumns = ['title', 'amount'];
  settings.displayGrouping = new ListGrouping([groupingByType]);
  const items = [new Other(1), new Item(2), new Other(3)].map((item, index) =>
    Object.assign(item, { amount: [0.1, 'brak', '0.2'][index] }),
  );
  showList(items);
  const rows = () => page.getByRole('row').elements().slice(1);
  const starts = () => rows().map((each) => each.querySelector('[role=gridcell]')!.textContent);
  await expect.poll(starts).toEqual(['Elementy', 'Pozycja 2', 'Inne', 'Pozycja 1', 'Pozycja 3', '']);
  await expect.element(page.getByRole('row', { name: 'Σ Suma' })).toHaveTextContent('0.3');
  await userEvent.click(page.getByRole('row', { name: 'Inne' }));
  await expect.poll(starts).toEqual(['Elementy', 'Pozycja 2', 'Inne (2)', '']);
  await userEvent.keyboard('{ArrowUp}{ArrowUp}{Enter}');
  await expect.poll(starts).toEqual(['Elementy (1)', 'Inne (2)', '']);
  await userEvent.keyboard('{Enter}');
  await expect.poll(starts).toEqual(['Elementy', 'Pozycja 2', 'Inne (2)', '']);
});

test('all columns but the name can be hidden, and the list is searched while one types', async () => {
  const onChange = vi.fn();
  settings.addEventListener('change', ({ payload }) => onChange(payload));
  mount(
    <>
      <ListaDisplaySearch displaySettings={settings} />
      <ListaDisplayChooser displaySettings={settings} dataProvider={{ source: [new Item(1), new Item(2)] }} />
    </>,
  );
  await userEvent.click(page.getByRole('button', { name: 'Ustawienia' }));
  const choices = page.getByRole('row');
  await expect.poll(() => choices.elements().map((choice) => choice.textContent)).toEqual(['Status', 'Dodano', 'Zmieniono']);
  await userEvent.click(choices.nth(2));
  await userEvent.click(choices.nth(1));
  await userEvent.click(page.getByRole('button', { name: 'Zapisz zmiany' }));
  expect(settings.displayColumns).toEqual(['title', 'dataDod$title']);

  await userEvent.type(page.getByRole('textbox', { name: 'Znajdź element' }), 'oświadczenie');
  await expect.poll(() => settings.searchText).toBe('oświadczenie');
  await userEvent.keyboard('{Enter}');
  expect(onChange.mock.calls.filter(([member]) => member === 'searchText')).not.toEqual([]);
});
