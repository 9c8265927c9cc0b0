/*
 * Runs the popup manager and the router against the real history of the browser, and compares what
 * is open, what the address names and which page lies beneath. Each test starts with home below
 * list in the history. That is why many tests end with one more Back: it reaches home only if
 * closed popups and dialogs have left no step behind.
 */
import type { ReactElement } from 'react';
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { AppRouter } from '#routing/AppRouter';
import { AppRoutes } from '#routing/AppRoutes';
import { mount } from '../testing/mount';
import { AlertDialog } from './AlertDialog';
import { Dialog } from './Dialog';
import { Popover } from './Popover';
import { PopupManager } from './PopupManager';

const open = () => PopupManager.instance!.currentPopups.map(({ uid }) => uid);
/**
 * Takes all that follows `popups=`, so it counts on that parameter being the last:
 * "list?search=pit&popups=a,b" gives "a,b".
 */
const popups = () => decodeURI(location.hash).split('popups=')[1] ?? '';
/** The popups that are open, those that the address names, and the page beneath. */
const state = () => [open().join(), popups(), AppRouter.currentRoute];
/**
 * Steps in the history take effect later, not within the call, so every action is followed by a
 * pause.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 100));

function show(route: string, onClose?: () => void): void {
  // The route doubles as the text of the dialog.
  PopupManager.instance!.addPopup(<Dialog onClose={onClose}>{route}</Dialog>, route);
}

async function press(name: string): Promise<void> {
  const buttons = [...document.querySelectorAll<HTMLElement>('.popups [role=button]')];
  // Stacked popups have buttons of the same name; the last in the document is taken. If there is
  // none, the click throws and the test fails.
  buttons
    .filter((button) => button.textContent === name)
    .at(-1)!
    .click();
  await settled();
}

async function go(steps: number): Promise<void> {
  // A step beyond either end of the history fires no `popstate`, and the test would then wait
  // until its time runs out.
  const moved = new Promise((resolve) => window.addEventListener('popstate', resolve, { once: true }));
  history.go(steps);
  await moved;
  await settled();
}

beforeAll(() => {
  PopupManager.useHasher = true;
  AppRoutes.routes = { home: { label: 'Start' }, list: { label: 'Lista' } } as never;
  AppRouter.start();
});

beforeEach(async () => {
  // The history is shared and grows from test to test; these two pushes give each one a known page
  // to go back to.
  mount(<PopupManager />);
  AppRouter.routerPush('home');
  await settled();
  AppRouter.routerPush('list');
  await settled();
});

test('Back closes one popup after the other, then leads to the page before', async () => {
  show('a');
  show('b');
  await settled();
  await expect.poll(state).toEqual(['a,b', 'a,b', 'list']);
  await go(-1);
  await expect.poll(state).toEqual(['a', 'a', 'list']);
  await go(-1);
  await expect.poll(state).toEqual(['', '', 'list']);
  // Two popups took two steps, so the third Back has to leave the page.
  await go(-1);
  await expect.poll(state).toEqual(['', '', 'home']);
});

test('Back does what the popup’s own way out does: one that asks first stays, and leaves no step too many in the history', async () => {
  let isAsked = false;
  class Asking extends Dialog {
    /**
     * The first call only notes that it was asked and leaves the popup open; the second closes it.
     * So the first Back must put its step back, or the third would go too far.
     */
    override cancel(): void {
      if (isAsked) super.cancel();
      isAsked = true;
    }
  }
  PopupManager.instance!.addPopup(<Asking>a</Asking>, 'a');
  await settled();
  await go(-1);
  await expect.poll(state).toEqual(['a', 'a', 'list']);
  await go(-1);
  await expect.poll(state).toEqual(['', '', 'list']);
  await go(-1);
  await expect.poll(state).toEqual(['', '', 'home']);
});

test('a popup closed by its button leaves nothing for Back to close', async () => {
  show('a');
  await settled();
  await press('Anuluj');
  await expect.poll(state).toEqual(['', '', 'list']);
  await go(-1);
  await expect.poll(state).toEqual(['', '', 'home']);
});

test('a popup may open the next one as it closes, before or after', async () => {
  // Here "b" opens from within the closing of "a"; further down "c" opens right after "b" has been
  // closed.
  show('a', () => show('b', () => {}));
  await settled();
  await press('Anuluj');
  await expect.poll(state).toEqual(['b', 'b', 'list']);

  PopupManager.clearLastPopup();
  show('c');
  await settled();
  await expect.poll(state).toEqual(['c', 'c', 'list']);
  await go(-1);
  await expect.poll(state).toEqual(['', '', 'list']);
  await go(-1);
  await expect.poll(state).toEqual(['', '', 'home']);
});

test('two popups closed at once are both gone from the history', async () => {
  show('a');
  show('b');
  await settled();
  // No pause between the two calls, so the second comes before the browser has stepped back for
  // the first.
  PopupManager.clearLastPopup();
  PopupManager.clearLastPopup();
  await settled();
  await expect.poll(state).toEqual(['', '', 'list']);
  await go(-1);
  await expect.poll(state).toEqual(['', '', 'home']);
});

// The first `pass` lets the push follow at once, the second lets a timer run in between. In both
// cases "a" is still open when the page changes, and has to go with it.
test.each([
  ['at once', () => {}],
  ['while the browser steps back', () => new Promise((resolve) => setTimeout(resolve))],
])('closing a popup and going to another page %s leads to that page', async (_when, pass) => {
  show('a');
  show('b');
  await settled();
  PopupManager.clearLastPopup();
  await pass();
  AppRouter.routerPush('home');
  await settled();
  await expect.poll(state).toEqual(['', '', 'home']);
  await go(-1);
  await expect.poll(state).toEqual(['', '', 'list']);
});

test('Forward brings no popup back and takes none away', async () => {
  show('a');
  show('b');
  await settled();
  await go(-1);
  // The address ahead once named "b", which must not open it again.
  await go(1);
  await expect.poll(state).toEqual(['a', 'a', 'list']);
  await press('Anuluj');
  expect(open()).toEqual([]);
});

test('a title full of signs makes a popup that stays open and keeps the other parameters', async () => {
  AppRouter.routerPush('list?search=pit');
  await settled();
  // The comma is what separates popups in the address, and "&", "%" and "?" have meanings there
  // too. Left as they are, they would break one name into several or cut it short.
  show('Kreator,Czy masz "ulgę" – 50% & więcej?');
  await settled();
  expect(open()).toHaveLength(1);
  expect(location.hash).toContain('list?search=pit&popups=kreator-czy-masz-');
  await go(-1);
  expect(open()).toEqual([]);
});

test('a route that is open already gets a name of its own', async () => {
  show('a');
  show('a');
  await settled();
  // The second "a" gets one to three digits after it, and the address carries that name, not the
  // route asked for.
  expect(open()).toEqual(['a', expect.stringMatching(/^a\d{1,3}$/)]);
  expect(popups()).toBe(open().join());
});

/** Shows dialogs over the page, the last one on top. */
async function cover(...dialogs: ReactElement[]): Promise<void> {
  // Overlays are not named in the address, so `state` does not show them; `covers` does.
  for (const dialog of dialogs) PopupManager.instance!.addOverlay(dialog);
  await settled();
}

const covers = () => [...document.querySelectorAll('.overlays .dialog-content')].map(({ textContent }) => textContent);

test('Back closes a menu, and one dialog after the other, and leaves the page; closed otherwise they leave nothing for Back', async () => {
  // With an empty `buttonNO` the alert gives way to Back, unlike the plain one further down that
  // waits for an answer.
  await cover(<Dialog>a</Dialog>, <AlertDialog message="b" buttonNO="" />, <Popover>menu</Popover>);
  await go(-1);
  await expect.poll(covers).toEqual(['a', 'b']);
  await go(-1);
  await expect.poll(covers).toEqual(['a']);
  await go(-1);
  await expect.poll(covers).toEqual([]);
  expect(AppRouter.currentRoute).toBe('list');

  await cover(<Dialog>c</Dialog>);
  // "d" comes in the same turn in which "c" goes, so the step of one must not be taken for that of
  // the other.
  PopupManager.instance!.removeOverlay();
  await cover(<Dialog>d</Dialog>);
  expect(covers()).toEqual(['d']);
  PopupManager.instance!.removeOverlay();
  await settled();
  await go(-1);
  await expect.poll(state).toEqual(['', '', 'home']);
});

test('a dialog that leads to another page as it closes leads there', async () => {
  await cover(<Dialog onClose={() => AppRouter.routerPush('home')}>a</Dialog>);
  document.querySelector<HTMLElement>('.overlays .dialog-footer [role=button]')!.click();
  await settled();
  expect([covers().length, ...state()]).toEqual([0, '', '', 'home']);
  // The history now holds home, list and home again, with no step of the dialog between them.
  await go(-1);
  await expect.poll(state).toEqual(['', '', 'list']);
  await go(-1);
  await expect.poll(state).toEqual(['', '', 'home']);
});

test('what waits for an answer stays, and the popup beneath it; after it the popup closes as ever', async () => {
  show('a');
  await settled();
  await cover(<AlertDialog message="?" />);
  // Twice, as a single Back would not show that the step is restored each time. Inside the loop
  // `press` is the counter and hides the helper.
  for (let press = 0; press < 2; press++) {
    await go(-1);
    expect([covers(), ...state()]).toEqual([['?'], 'a', 'a', 'list']);
  }
  PopupManager.instance!.removeOverlay();
  await settled();
  await press('Anuluj');
  await expect.poll(state).toEqual(['', '', 'list']);
  await go(-1);
  await expect.poll(state).toEqual(['', '', 'home']);
});
