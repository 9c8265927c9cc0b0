/*
 * Drives the mounted field gallery in a browser and checks names, roles and contrast, keyboard
 * paths, suggestions and popups. Tests act on the fields as a person would, then compare what is
 * shown with what the shared variable data holds. Results that may arrive late are polled, and
 * focus is followed by element id. findFaults is repeated once messages or popups are showing,
 * since a run on the resting page cannot see them.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { Config } from '#settings/Config';
import { findFaults } from '#testing/findFaults';
import { ZelvoIconsDict } from '#ui/icons/ZelvoIconsDict';
import { KeyboardShortcutManager } from '#ui/KeyboardShortcutManager';
import { PopupManager } from '#ui/PopupManager';
import { UIConfig } from '#ui/UIConfig';
import { UIContext } from '#ui/UIContext';
import { UIStore } from '#ui/UIStore';
import { applyStyles } from '../testing/applyStyles';
import { mount } from '../testing/mount';
import { FieldGallery, GalleryRecord } from './FieldGallery';

const context = Object.assign(new UIContext(), { config: new UIConfig(), iconsDict: new ZelvoIconsDict().icons });
let data: GalleryRecord;

beforeAll(() => {
  Config.APP_SHOWN = true;
  Config.APP_TYPE = Config.APP_TYPE_ZELVO;
  new UIStore();
  KeyboardShortcutManager.init();
});

// A new record for each test keeps a country or town chosen in one from becoming the starting
// value of the next.
beforeEach(async () => {
  await page.viewport(1280, 900);
  applyStyles();
  data = new GalleryRecord();
  // The popup manager has to stand beside the gallery: EditableSelect, for one, calls
  // PopupManager.instance?.addOverlay, which silently does nothing without an instance.
  mount(
    <UIContext.CONTEXT.Provider value={context}>
      <FieldGallery data={data} />
      <PopupManager />
    </UIContext.CONTEXT.Provider>,
  );
});

/**
 * The match is exact because "Kraj" is also the beginning of "Kraj (nieaktywny)", and a locator
 * that finds two elements cannot be clicked.
 */
const field = (label: string) => page.getByLabelText(label, { exact: true });
const focused = () => document.activeElement?.id;

test('every field has a name, a role and enough contrast', async () => {
  expect(await findFaults()).toEqual([]);
});

// Validation should stop at the surname: "Imię" comes first but holds "Jan", while nazwisko is
// required and empty. The check for a filled .errorInfo proves that messages are really there
// before findFaults looks again.
test('so it has with its messages and its help', async () => {
  await userEvent.click(page.getByRole('button', { name: 'Pomoc' }).last());
  await userEvent.click(page.getByText('Dalej'));
  await expect.poll(focused).toBe(field('Nazwisko albo nazwisko rodowe, jeśli było inne').element().id);
  expect(document.querySelector('.errorInfo:not(:empty)')).not.toBeNull();
  expect(await findFaults()).toEqual([]);
});

test('a country is found and taken by keyboard alone, and the focus returns to its field', async () => {
  (field('Kraj').element() as HTMLElement).focus();
  await userEvent.keyboard('{Enter}');
  await expect.poll(focused).toBe('input-search');
  expect(await findFaults()).toEqual([]);
  await userEvent.keyboard('niem');
  // Waiting until three countries have shrunk to one makes sure that Enter takes Niemcy and not an
  // entry of the longer list.
  await expect.poll(() => document.querySelectorAll('.FieldSearchPageRenderer').length).toBe(1);
  await userEvent.keyboard('{Enter}');
  await expect.poll(() => data.kraj).toBe('DE');
  await expect.poll(focused).toBe(field('Kraj').element().id);
  await expect.element(field('Kraj')).toHaveValue('Niemcy');
  await userEvent.keyboard('{Enter}');
  await expect.poll(focused).toBe('input-search');
  await userEvent.keyboard('{Escape}');
  await expect.poll(() => PopupManager.instance!.numOverlays).toBe(0);
  expect(data.kraj).toBe('DE');
});

test('a press opens the search page, and the second half of a double click chooses nothing there', async () => {
  await userEvent.click(field('Kraj'));
  const norway = page.getByRole('button', { name: /Norwegia/ });
  // A detail of 2 is what a browser gives the second click of a double click. Dispatching it
  // directly delivers it as soon as the button exists.
  (await norway.findElement()).dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 2 }));
  expect(data.kraj).toBe('PL');
  await new Promise((resolve) => setTimeout(resolve, 500));
  await userEvent.click(norway);
  await expect.element(field('Kraj')).toHaveValue('Norwegia');
});

test('towns are suggested from the second character on, and taken by key or by press', async () => {
  await userEvent.type(field('Miejscowość'), 'l');
  // Absence cannot be polled, as the first look would succeed at once; the short wait gives a
  // wrongly opened list time to appear.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(document.querySelector('[role=option]')).toBeNull();
  await userEvent.keyboard('o');
  // "lo" finds "Łódź" and "Łódź Bałuty", so matching ignores case and Polish diacritics. Two
  // presses of the down arrow then reach the second one.
  await expect.poll(() => document.querySelectorAll('[role=option]').length).toBe(2);
  expect(await findFaults()).toEqual([]);
  await userEvent.keyboard('{ArrowDown}{ArrowDown}{Enter}');
  await expect.poll(() => data.miasto).toBe('Łódź Bałuty');
  expect(document.querySelector('[role=option]')).toBeNull();
  await userEvent.fill(field('Miejscowość'), 'war');
  await userEvent.click(page.getByRole('option', { name: 'Warszawa' }));
  await expect.element(field('Miejscowość')).toHaveValue('Warszawa');
  expect(focused()).toBe(field('Miejscowość').element().id);
});

test('a closed group keeps what was typed in it', async () => {
  await userEvent.type(field('Kod pocztowy'), '01234');
  const group = page.getByRole('button', { name: 'Adres zamieszkania' });
  await userEvent.click(group);
  await expect.element(field('Kod pocztowy')).not.toBeInTheDocument();
  // The group writes true to _adres when it closes and takes its content off the page, so the
  // postcode can come back only from the record.
  expect([data.kod, (data as any)._adres]).toEqual(['01-234', true]);
  await userEvent.click(group);
  await expect.element(field('Kod pocztowy')).toHaveValue('01-234');
});

test('an open list and an open calendar have names and roles, too', async () => {
  await userEvent.click(field('Forma płatności'));
  expect(await findFaults()).toEqual([]);
  await userEvent.keyboard('{Escape}');
  expect(PopupManager.instance!.numOverlays).toBe(0);
  await userEvent.click(field('Data zapłaty'));
  await userEvent.keyboard('{ArrowDown}');
  expect(await findFaults()).toEqual([]);
  await userEvent.keyboard('{Escape}');
  expect(PopupManager.instance!.numOverlays).toBe(0);
});
