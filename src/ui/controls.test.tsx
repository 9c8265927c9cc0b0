/*
 * Drives the controls as a user would, by pointer and keyboard, and reads the results from the
 * page. A popup layer is mounted before each test, since the date picker is put up through
 * `PopupManager.instance`. What follows a pause, a scroll or an animation is polled, while what
 * must hold at once is asserted directly. Where a mock's whole call list is compared, one call too
 * many fails the test as well.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { SimpleCollection } from '#data/SimpleCollection';
import { Config } from '#settings/Config';
import { applyStyles } from '../testing/applyStyles';
import { mount } from '../testing/mount';
import { DatePickerPopover } from './DatePickerPopover';
import { FormUtil } from './FormUtil';
import { Icon } from './Icon';
import { InlineNotifyItem } from './InlineNotifyItem';
import { ZelvoIconsDict } from './icons/ZelvoIconsDict';
import { MenuItemVO } from './MenuItemVO';
import { PopupManager } from './PopupManager';
import { SearchInput } from './SearchInput';
import { type MenuEntry, SimpleMenuItem } from './SimpleMenuItem';
import { UIConfig } from './UIConfig';
import { UIContext } from './UIContext';
import { UIVirtualList } from './UIVirtualList';

beforeEach(() => {
  mount(<PopupManager />);
});

test('an icon is drawn, a glyph or a picture, and fills its box', () => {
  const context = Object.assign(new UIContext(), { config: new UIConfig(), iconsDict: new ZelvoIconsDict().icons });
  const { host } = mount(
    <UIContext.CONTEXT.Provider value={context}>
      <Icon icon="./images/icons/start.svg" size={48} rotate={90} />
      <Icon icon="fa fa-check" />
      <Icon icon="./images/icons/KSeF.svg" width={40} />
    </UIContext.CONTEXT.Provider>,
  );
  const [drawn, glyph, picture] = host.children as unknown as HTMLElement[];
  // The path also gives class names, with its last slash turned into a space:
  // `./images/icons/start.svg` becomes `__images_icons start_svg`.
  expect(drawn.className).toBe('kavelui-Icon UIComponent __images_icons start_svg rotate rotate-90');
  // The drawing takes nine tenths of its box: 48 × 0.9 = 43.2.
  expect(drawn.querySelector('svg')!.getBoundingClientRect().width).toBeCloseTo(43.2, 1);
  expect(glyph.firstElementChild!.className).toBe('icon-content fa fa-check fa');
  // Only the width was given, so the height and the font size stay at 24.
  expect([picture.style.width, picture.style.height, picture.style.fontSize]).toEqual(['40px', '24px', '24px']);
  expect(picture.querySelector('img')!.alt).toBe('icon');
});

test('a closed notice comes back when its owner draws it again', async () => {
  // Each call builds a new element. React skips the update for the very same one, and the notice
  // would then stay hidden.
  const notice = () => <InlineNotifyItem type="error" title="Błąd" content="Brak <b>PESEL</b>" closable />;
  const view = mount(notice());
  const box = view.host.firstElementChild as HTMLElement;
  await expect.poll(() => box.style.opacity).toBe('1');
  // The content is read as HTML, so its tags do not show up in the text.
  expect(box.textContent).toBe('BłądBrak PESEL');
  await userEvent.click(page.getByRole('button', { name: 'Zamknij' }));
  await expect.poll(() => box.className).toContain('hidden');
  view.render(notice());
  await expect.poll(() => box.className).not.toContain('hidden');
});

test('a search box reports what was typed once the user pauses, and keeps it while its owner redraws', async () => {
  const onChange = vi.fn();
  const onSubmit = vi.fn();
  const search = (searchText?: string) => <SearchInput {...{ searchText, onChange, onSubmit }} />;
  const view = mount(search(''));
  const input = view.host.querySelector('input')!;
  await userEvent.fill(input, 'pit');
  // The owner still passes the old empty text here, which must not wipe out what has just been
  // typed.
  view.render(search(''));
  expect(input.value).toBe('pit');
  await expect.poll(() => onChange.mock.calls).toEqual([['pit']]);

  await userEvent.type(input, '-37{Enter}');
  view.render(search(onChange.mock.lastCall![0]));
  expect(input.value).toBe('pit-37');
  expect(onSubmit.mock.calls).toEqual([['pit-37']]);
  // A text that is new from the owner does win over the typed one.
  view.render(search('vat'));
  expect(input.value).toBe('vat');
  await userEvent.click(page.getByRole('button', { name: 'Wyczyść' }));
  expect(onChange).toHaveBeenLastCalledWith('');
});

test('a list of a thousand rows builds those in sight', async () => {
  const items = Array.from({ length: 1000 }, (_, id) => ({ id }));
  const drawn = vi.fn();
  const list = (
    <div style={{ height: 430 }}>
      <UIVirtualList
        dataProvider={items}
        rowHeight={43}
        itemRendererFunction={(item, { style }) => {
          drawn(item.id);
          return <p style={{ ...style, margin: 0 }}>{item.id}</p>;
        }}
      />
    </div>
  );
  const view = mount(list);
  const rows = () => [...view.host.querySelectorAll('p')].map((row) => Number(row.textContent));
  // 430 / 43 = 10 rows fit, and one more is built for the row that comes into sight as soon as the
  // list moves.
  await expect.poll(rows).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
  const container = view.host.querySelector('.UIVirtualList')!;
  container.scrollTop = 4300;
  await expect.poll(rows).toEqual([100, 101, 102, 103, 104, 105, 106, 107, 108, 109, 110]);
  expect(view.host.querySelector('p')!.style.top).toBe('4300px');
  drawn.mockClear();
  container.scrollTop = 4343;
  await expect.poll(rows).toContain(111);
  // At 4343 the first row is 101. Rows 101 to 110 were there already, so the renderer may be
  // called for row 111 alone.
  expect(drawn.mock.calls).toEqual([[111]]);
  // Neither a render nor a scroll goes with this, so the list has to notice its new height itself.
  // One row fits, plus one more: 101 and 102.
  (view.host.firstElementChild as HTMLElement).style.height = '43px';
  await expect.poll(rows).toEqual([101, 102]);
});

test('another search begins at the top of a long list', async () => {
  const items = Array.from({ length: 100 }, (_, id) => ({ id, title: `Łódź ${id}` }));
  const show = (search: string, found: typeof items) => (
    <div style={{ height: 86 }}>
      <UIVirtualList
        dataProvider={found}
        rowHeight={43}
        search={search}
        itemRendererFunction={({ id }, { style }) => <p style={{ ...style, margin: 0 }}>{id}</p>}
      />
    </div>
  );
  const view = mount(show('', items));
  const first = () => view.host.querySelector('p')?.textContent;
  await expect.poll(first).toBe('0');
  view.host.querySelector('.UIVirtualList')!.scrollTop = 430;
  await expect.poll(first).toBe('10');
  // The new list begins with id 3. Had the offset of 430 been kept, its row 10 with id 13 would
  // come first.
  view.render(show('Ł', items.slice(3)));
  await expect.poll(first).toBe('3');
});

test('a menu opens its entries at its button, and a second press closes it', async () => {
  applyStyles();
  const onClick = vi.fn();
  const children = [
    { id: 'print', title: 'Drukuj' },
    { id: 'mail', title: 'Wyślij' },
  ];
  const item: MenuEntry = { id: 'more', title: 'Więcej', hasChildren: true, children };
  mount(<SimpleMenuItem menuButton {...{ item, onClick }} value={7} />);
  const button = page.getByRole('button', { name: 'Więcej' });
  const entry = page.getByRole('button', { name: 'Wyślij' });
  await userEvent.click(button);
  await expect.element(entry).toBeVisible();
  // Keeps the two presses far enough apart to count as separate ones.
  await new Promise((resolve) => setTimeout(resolve, 550));
  await userEvent.click(button);
  await expect.element(entry).not.toBeInTheDocument();

  await new Promise((resolve) => setTimeout(resolve, 550));
  // Enter opens the menu again with the focus on its first entry, Tab goes on to the second and
  // Enter chooses it. So the handler gets `children[1]` with the value 7, and the focus returns to
  // the button.
  await userEvent.keyboard('{Enter}{Tab}{Enter}');
  await expect.element(entry).not.toBeInTheDocument();
  expect(onClick.mock.calls).toEqual([[children[1], 7]]);
  expect(document.activeElement).toBe(button.element());
});

test('an expandable entry opens below its row', async () => {
  const item: MenuEntry = { id: 'tools', title: 'Narzędzia', hasChildren: true, expandable: true, expandIcon: true };
  item.children = [{ id: 'vat', title: 'VAT', badge: 0 }];
  const view = mount(<SimpleMenuItem {...{ item }} depth={2} />);
  expect((view.host.querySelector('.kavelui-ListItem') as HTMLElement).style.marginLeft).toBe('40px');
  await userEvent.click(page.getByRole('button', { name: 'Narzędzia' }));
  // A badge of 0 is a value to be shown, not a missing badge.
  expect(view.host.querySelector('.subItems')!.textContent).toBe('VAT0');
  view.unmount();
  // The open state is kept on the entry, which outlives the component, so unmounting has to reset
  // it.
  expect(item.expanded).toBe(false);
});

test('a day is chosen by pointer or keyboard while the field keeps its text', async () => {
  const told = vi.fn();
  const view = mount(<input />);
  const field = view.host.querySelector('input')!;
  const open = (properties: object) => {
    field.focus();
    const onClose = (commit: boolean, day: Date) => told(commit, day.toLocaleDateString('pl'));
    PopupManager.instance!.addOverlay(<DatePickerPopover {...{ onClose }} {...properties} />, field);
  };
  const day = (name: string) => page.getByRole('gridcell', { name, exact: true });
  const month = () => document.querySelector<HTMLSelectElement>('select')!.selectedOptions[0].text;

  // Starts on a 31st on purpose: a plain step to 31 February would overflow into March and pass
  // over February.
  open({ value: new Date(2023, 0, 31), bounds: { max: new Date(2023, 2, 1) } });
  const next = page.getByRole('button', { name: 'Następny miesiąc' });
  await userEvent.click(next);
  expect(month()).toBe('luty');
  await new Promise((resolve) => setTimeout(resolve, 10));
  await userEvent.click(next);
  await new Promise((resolve) => setTimeout(resolve, 10));
  await userEvent.click(next);
  // The third press changes nothing, because the bounds end in March.
  expect(month()).toBe('marzec');
  expect(document.activeElement).toBe(field);
  // The bound is 1 March, yet the 10th can be chosen: bounds limit the months, while
  // `disabledDays` limits the days.
  await userEvent.click(day('10 marca 2023'));
  expect(told).toHaveBeenLastCalledWith(true, '10.03.2023');

  open({ disabledDays: { before: new Date() } });
  // `force` skips the wait for the element to become enabled, which a disabled day never does. The
  // days expected here need a clock that stands in February 2024, past the 14th.
  await userEvent.click(day('14 lutego 2024'), { force: true });
  expect(told).toHaveBeenCalledTimes(1);
  // The keys go to the field, which still has the focus, and lead over the end of February to 1
  // March.
  await userEvent.keyboard('{ArrowDown}{ArrowDown}{ArrowDown}{ArrowRight}{Enter}');
  expect(told).toHaveBeenLastCalledWith(true, '1.03.2024');
  await expect.poll(() => document.activeElement).toBe(field);
});

test('records become options, with an empty one where no label is empty', () => {
  const collection = Object.assign(new SimpleCollection(), { source: [{ id: 5, title: 'Łódź' }, { title: 'Opole' }] });
  const options = FormUtil.getOptionsList(collection, 'title', true);
  // The record without an id gets an empty value, and the added empty option takes index 0, so the
  // records count from 1.
  expect(options).toEqual([
    { value: '', label: '', index: 0 },
    { value: 5, label: 'Łódź', index: 1 },
    { value: '', label: 'Opole', index: 2 },
  ]);
  // A null title makes an empty label, so no blank option is added: three records give three
  // options.
  collection.source.push({ id: 6, title: null });
  expect(FormUtil.getOptionsList(collection, 'title', true)).toHaveLength(3);
  // The collection holds the very same array, not a copy.
  expect(FormUtil.getCollectionFromOptions(options).source).toBe(options);
  expect(Config.MONTHS).toHaveLength(12);
});

test('a search box with a button reports nothing until it is pressed', async () => {
  const onChange = vi.fn();
  mount(<SearchInput prompt="Szukaj formularza" searchButton onChange={onChange} />);
  await userEvent.fill(page.getByPlaceholder('Szukaj formularza'), 'PIT');
  await userEvent.click(page.getByRole('button', { name: 'Szukaj', exact: true }));
  // Typing alone must cause no call, so the list holds just the one made by the press.
  expect(onChange.mock.calls).toEqual([['PIT']]);
});

test('a menu entry that opens by itself is drawn anew', async () => {
  const item = Object.assign(new MenuItemVO('tools', 'Narzędzia'), { expandable: true });
  item.setChildren([Object.assign(new MenuItemVO('vat', 'VAT'), { badge: 3 })]);
  const { host } = mount(<SimpleMenuItem item={item} />);
  expect(host.querySelector('.subItems')).toBeNull();
  // Only the property is set, so the entry itself has to tell the component that shows it.
  item.expanded = true;
  await expect.poll(() => host.querySelector('.subItems')?.textContent).toBe('VAT3');
});
