/*
 * Mounts pages into a document and checks what their toolbars show and what a modal page's owner
 * hears. The helpers read the page's current toolbar, so a test sees what was drawn and not the
 * component's state. Checks that depend on a later redraw or removal poll for it.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { PopupManager } from '#ui/PopupManager';
import { applyStyles } from '../testing/applyStyles';
import { mount } from '../testing/mount';
import { BaseModalPage } from './BaseModalPage';
import { BasePage } from './BasePage';
import { FlexLabel } from './FlexLabel';

const toolbar = () => document.querySelector('.kavelui-Toolbar')!;
const title = () => toolbar().querySelector('h1')!.textContent;

test('a page shows the title of its route until it has one of its own', () => {
  let page!: BasePage;
  mount(<BasePage ref={(instance) => void (page = instance!)} currentPage={{ label: 'Start' } as never} />);
  expect(title()).toBe('Start');
  page.setTitle('PIT-37');
  // Still the old title, since `setTitle` writes into the state without asking for a redraw;
  // `forceUpdate` brings it out.
  expect(title()).toBe('Start');
  page.forceUpdate();
  return expect.poll(title).toBe('PIT-37');
});

test('a warning changes the toolbar until it is taken back', async () => {
  let page!: BasePage;
  mount(<BasePage ref={(instance) => void (page = instance!)} />);
  page.warningMessage = 'Brak połączenia';
  await expect.poll(() => toolbar().classList).toContain('warning-toolbar');
  page.warningMessage = '';
  await expect.poll(() => toolbar().classList).toContain('default-toolbar');
});

test('a long title is set smaller', () => {
  applyStyles();
  const sizeIn = (width: number) => {
    const { host } = mount(
      <div style={{ display: 'flex', width }}>
        <FlexLabel value="Dwadzieścia znaków!!" />
      </div>,
    );
    // The heading's margin would take part of the width. Without it, 20 letters share 120 or 200
    // pixels, 6 or 10 for each.
    (host.querySelector('h1') as HTMLElement).style.margin = '0';
    return getComputedStyle(host.querySelector('span')!).fontSize;
  };
  expect([sizeIn(120), sizeIn(200)]).toEqual(['14px', '18px']);
});

describe('a modal page tells its owner of its end once', () => {
  const onClose = vi.fn();
  // React calls the ref with null on unmount, so the last instance is kept for the comparison at
  // the end.
  const open = () =>
    PopupManager.instance!.addOverlay(<BaseModalPage onClose={onClose} ref={(next) => void (page = next ?? page)} />)!;
  let page: BaseModalPage;

  beforeEach(() => {
    onClose.mockReset();
    mount(<PopupManager />);
  });

  test.each<[string, (uid: string) => void, unknown[][]]>([
    ['by its button', () => toolbar().querySelector<HTMLElement>('[role=button]')!.click(), [[false, null]]],
    ['with a commit', () => page.close(true, 'PIT-37'), [[true, 'PIT-37']]],
    ['by whoever removes its overlay', (uid) => PopupManager.instance!.removeOverlay(uid), [[false, null]]],
    ['not when it is closed by force', () => page.forceClose(), []],
  ])('%s', async (_name, end, told) => {
    const uid = open();
    // Without a title the page shows '?'. Waiting for it also makes sure that `page` is set before
    // the row ends it.
    await expect.poll(title).toBe('?');
    end(uid);
    await expect.poll(() => document.querySelector('.BaseModalPage')).toBeNull();
    // The rows are built before a page exists, so the page is added here as the third argument.
    expect(onClose.mock.calls).toEqual(told.map((values) => [...values, page]));
  });
});
