import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { ClassFactory } from '#actions/ClassFactory';
import { applyStyles } from '#testing/applyStyles';
import { mount } from '#testing/mount';
import { MenuItemVO } from '#ui/MenuItemVO';
import { MenuItemRenderer } from './MenuItemRenderer';
import { SimpleList } from './SimpleList';

test('a long list in a dialog builds the rows in sight, has room for some of them and tells what is selected', async () => {
  applyStyles();
  const entries = Array.from({ length: 500 }, (_, index) => new MenuItemVO(`e${index}`, `Pozycja ${index}`));
  const onSelectionChange = vi.fn();
  const { host } = mount(
    <SimpleList
      virtual
      selectable
      minVisibleRows={6}
      headerElement={<b>Tytuł</b>}
      dataProvider={entries}
      itemRenderer={new ClassFactory(MenuItemRenderer)}
      {...{ onSelectionChange }}
    />,
  );
  await expect.element(page.getByText('Pozycja 3', { exact: true })).toBeVisible();
  expect(host.querySelectorAll('.SimpleMenuItem').length).toBeLessThan(30);
  expect(host.querySelector('.SimpleList')!.getBoundingClientRect().height).toBe(6 * 43);
  await userEvent.click(page.getByText('Pozycja 3', { exact: true }));
  expect(onSelectionChange).toHaveBeenCalledExactlyOnceWith(entries[3]);
});
