/*
 * Drives a small wizard through BaseKreatorController and checks which page the router shows
 * afterwards. The router is replaced by a stand-alone mock that stores the route and announces it
 * through AppDispatcher, so the controller hears its own moves and those of the browser in the
 * same way. Every test starts with a new wizard on its first step.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { FieldTypes } from '#fields/FieldTypes';
import { AppRouter } from '#routing/AppRouter';
import { Config } from '#settings/Config';
import { PopupManager } from '#ui/PopupManager';
import { BaseKreatorController } from './BaseKreatorController';
import type { KreatorStep, Preparation } from './KreatorStep';

/**
 * The pages that Next can show are start, dane/podatnik and opp. Between the last two lie two
 * modal steps and an inactive one, which must be passed over together.
 */
const STEPS: KreatorStep[] = [
  { url: 'start', label: 'Start' },
  { url: 'dane/podatnik', label: 'Dane podatnika' },
  { url: 'przychody/dpit11-1', label: 'PIT-11', modal: true },
  { url: 'ulgi', label: 'Ulgi', modal: true },
  { url: 'karta', label: 'Karta Dużej Rodziny', active: false },
  { url: 'opp', label: '1,5%' },
  { url: 'edeklaracja', label: 'Wysyłka', modal: true, edek: true },
];

class Wizard extends BaseKreatorController {
  override viewName = 'kreator-2023';
  steps = STEPS;

  /** Takes every move over: the work before it never ends. */
  isStuck = false;

  protected override listSteps(): KreatorStep[] {
    return this.steps;
  }

  /**
   * Asked before a move; "working" holds the move back for as long as isStuck is set.
   */
  protected override prepare(): Preparation {
    return this.isStuck ? 'working' : 'ready';
  }

  /** Something on the page is not settled. */
  isHeld = false;

  /**
   * Returning false keeps the user on the current page, whichever way he wants to go.
   */
  protected override _checkWorkingHard(): boolean {
    return !this.isHeld;
  }
}

let wizard: Wizard;
const shown = () => AppRouter.currentRoute;

// The spies must be in place before the wizard is made, because the goForward that brings it to
// its first step already pushes a route. The returned function runs after each test: wizards
// listen on the shared dispatcher, so an old one has to be disposed of before the next test
// changes the route.
beforeEach(() => {
  vi.spyOn(FieldTypes, 'getDataProviderByType').mockReturnValue(null);
  vi.spyOn(AppRouter, 'routerPush').mockImplementation((route = '') => {
    AppRouter.currentRoute = route;
    AppDispatcher.dispatchEvent(new AppEvent(AppEvent.APP_ROUTE_CHANGE, null, route));
  });
  AppRouter.currentRoute = null;
  wizard = new Wizard();
  wizard.goForward();
  return () => {
    wizard.dispose();
    AppRouter.currentRoute = null;
  };
});

test('Next and Back pass over modal and inactive steps, and the menu grows with the way', () => {
  // The third Next finds no further ordinary page and stays on opp, and the third Back stays on
  // start. That is why both appear twice in a row.
  const way = [shown()];
  for (const move of ['goForward', 'goForward', 'goForward', 'goBackward', 'goBackward', 'goBackward'] as const) {
    wizard[move]();
    way.push(shown());
  }
  const [start, dane, opp] = ['kreator-2023/start', 'kreator-2023/dane/podatnik', 'kreator-2023/opp'];
  expect(way).toEqual([start, dane, opp, opp, dane, start, start]);

  wizard.goToStepUrl('opp');
  expect(wizard.currentMenuSteps!.map(({ url }) => url)).toEqual([start, dane, opp]);
});

test.each([
  ['opp', true, 'kreator-2023/opp'],
  ['kreator-2023/dane/podatnik', false, 'kreator-2023/dane/podatnik'],
  // Where a wizard goes on that was left in a modal step.
  ['przychody/dpit11-1', true, 'kreator-2023/dane/podatnik'],
  ['nie-ma-takiego', false, 'kreator-2023/start'],
])('the url "%s" leads to a page', (url, keepLastNonModal, expected) => {
  // Starting from opp makes sure that each expected page is reached by a real move or fallback.
  // The modal step falls back to the ordinary page before it, and an unknown url to the first
  // step.
  wizard.goToStepUrl('opp');
  wizard.goToStepUrl(url, false, null, keepLastNonModal);
  expect(shown()).toBe(expected);
});

test('a wizard may keep the user on his page', () => {
  wizard.goToStepUrl('dane/podatnik');
  wizard.isHeld = true;
  wizard.goForward();
  wizard.goBackward();
  expect(shown()).toBe('kreator-2023/dane/podatnik');
});

test('the browser leads back, and the wizard goes on from there', () => {
  wizard.goToStepUrl('opp');
  // Changes the route without asking the wizard, as the browser's Back button does.
  AppRouter.routerPush('kreator-2023/start');
  expect([wizard.currentIndex, wizard.isFirstStep()]).toEqual([0, true]);
  wizard.goForward();
  expect(shown()).toBe('kreator-2023/dane/podatnik');
});

test('a step that was announced and never came leaves Back where the user is', () => {
  wizard.goToStepUrl('dane/podatnik');
  wizard.isStuck = true;
  // This Next is announced but never completed. Back must count from dane/podatnik and reach
  // start; counted from opp it would end on dane/podatnik.
  wizard.goForward();
  wizard.isStuck = false;
  wizard.goBackward();
  expect(shown()).toBe('kreator-2023/start');
});

test('with the assistant the modal step that sends is reached by Next, and leaves the user on his page', () => {
  const addPopup = vi.fn();
  PopupManager.instance = { addPopup } as never;
  onTestFinished(() => void (PopupManager.instance = null));
  // The first two presses reach dane/podatnik and opp. The third opens the sending step as a
  // popup, so the current step remains opp.
  for (let press = 0; press < 3; press++) wizard.goForward();
  expect(addPopup.mock.lastCall![1]).toBe('Kreator,Wysyłka');
  expect(wizard.currentStep!.url).toBe('opp');
});

test('while a computation runs nobody types, and Next waits', () => {
  const input = document.body.appendChild(document.createElement('input'));
  input.focus();
  const changed = vi.fn();
  wizard.addEventListener('change', changed);
  wizard.workingHard = true;
  // Setting the same value again must not fire a second change event, which the count below
  // checks.
  wizard.workingHard = true;
  wizard.goForward();
  expect(changed).toHaveBeenCalledOnce();
  expect(changed.mock.lastCall![0].payload).toBe('workingHard');
  expect(document.activeElement).toBe(document.body);
  expect(shown()).toBe('kreator-2023/start');
  // The end of the work gives the keyboard back to the input that had it.
  wizard.workingHard = false;
  expect(document.activeElement).toBe(input);
  // Nobody types into a button: the keyboard stays there.
  const button = document.body.appendChild(document.createElement('button'));
  button.focus();
  wizard.workingHard = true;
  expect(document.activeElement).toBe(button);
});

test('a debug build lists every page from the start', () => {
  Config.DEBUG = true;
  try {
    // The wizard is still on start here. Modal and inactive steps stay out of the menu even now.
    expect(wizard.currentMenuSteps!.map(({ label }) => label)).toEqual(['Start', 'Dane podatnika', '1,5%']);
  } finally {
    // Config is shared by all tests, so the flag is reset even when the expectation fails.
    Config.DEBUG = false;
  }
});

test('the wizard goes on with the newer instance of its document', () => {
  const form = { id: 'id1' } as never;
  wizard.form = form;
  const update = (object: object) => AppDispatcher.dispatchEvent(new AppEvent(AppEvent.DB_ITEM_UPDATED, null, { object }));
  // A document with another id leaves the form alone; one with the same id replaces the object
  // itself, hence toBe.
  update({ id: 'id2' });
  expect(wizard.form).toBe(form);
  const newer = { id: 'id1' };
  update(newer);
  expect(wizard.form).toBe(newer);
});
