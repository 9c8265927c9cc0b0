/*
 * Drives the page contents disabledPersons and disabledPerson mainly by calling their open, check,
 * save, change and remarks hooks on a ContentContext, without drawing anything. The list page
 * decides how many records a return holds, so tests of a single person first save an untouched
 * list page and then take the first record from source. Only the test about the dependant's income
 * mounts a real form, because there the answer has to be typed.
 */
import { createElement, createRef } from 'react';
import { expect, test, vi } from 'vitest';
import type { BaseForm } from '#fields/BaseForm';
import { registerFields } from '#fields/registerFields';
import { ContentContext } from '#kreator/content/ContentContext';
import { ContentForm } from '#kreator/content/ContentForm';
import { DaneKreatora } from '#pit/DaneKreatora';
import type { DaneUlgi } from '#pit/DaneUlgi';
import type { Osoba } from '#pit/OsobaRozliczenia';
import { control, type } from '#testing/controls';
import { mount } from '../testing/mount';
import { disabledPersons } from './KreatorUlgaRehabilitacyjna';
import { disabledPerson } from './KreatorUlgaRehabilitacyjnaDane';

/**
 * One stub serves every page in these tests; nothing asserts on its calls.
 */
const screen = { disposed: false, forceUpdate: vi.fn() };

/**
 * The page's data is the return itself, so counts set on page.data land in dane. Opening runs at
 * once, which lets a caller save the proposed count without entering one.
 */
function openList(dane: DaneKreatora, person: Osoba = 'podatnik') {
  const page = new ContentContext<any>({ dane } as never, dane, person, screen);
  disabledPersons.open!(page);
  return page;
}

/**
 * Here the data is the record of one disabled person, and the return is reachable only through the
 * stubbed first argument. Amounts that open should see have to be in the record before this call.
 */
function openPerson(dane: DaneKreatora, data: DaneUlgi) {
  const page = new ContentContext({ dane } as never, data, 'podatnik', screen);
  disabledPerson.open!(page);
  return page;
}

test('the count takes persons away on Next alone', () => {
  const dane = new DaneKreatora('2023', 1, true);
  const page = openList(dane);
  // Sets the counts one after another and presses Next once, so the intermediate ones are never
  // saved. As with the real page, save runs only when check reports nothing.
  const next = (...counts: number[]) => {
    for (const count of counts) page.data.ulgiRehabPodatnikLiczba = count;
    if (!disabledPersons.check!(page).length) disabledPersons.save!(page);
    return dane.ulgiRehabPodatnik.length;
  };
  expect(next()).toBe(1);
  expect(next(2)).toBe(2);
  dane.ulgiRehabPodatnik.source[1].inne_wydatki = 500;
  // Going down to 1 and back to 2 before Next keeps the second person's 500, which shows that a
  // count alone discards no record.
  expect([next(1, 2), dane.ulgiRehabPodatnik.source[1].inne_wydatki]).toEqual([2, 500]);
  // Zero leaves both persons in place for a single taxpayer, while 1 removes the second.
  expect([next(0), next(1)]).toEqual([2, 1]);
});

test('of a couple one disabled person is enough, whichever it is', () => {
  const dane = Object.assign(new DaneKreatora('2023', 1, true), { _sposobOpodatowania: 2 });
  const next = (person: Osoba, count?: number) => {
    const page = openList(dane, person);
    if (count !== undefined) page.data[person === 'podatnik' ? 'ulgiRehabPodatnikLiczba' : 'ulgiRehabMalzonekLiczba'] = count;
    const errors = disabledPersons.check!(page);
    if (!errors.length) disabledPersons.save!(page);
    return [errors.length, dane.ulgiRehabPodatnik.length, dane.ulgiRehabMalzonek.length];
  };
  // The calls share one return and run in order. The taxpayer may answer 0, the spouse may not
  // follow with another 0, and reopening the spouse's page proposes 1.
  expect([next('podatnik', 0), next('malzonek', 0), next('malzonek')]).toEqual([
    [0, 0, 0],
    [1, 0, 0],
    [0, 0, 1],
  ]);
  // Whoever passes the pages again adds nobody.
  expect([next('podatnik'), next('podatnik', 1), next('malzonek', 0), next('malzonek')].at(-1)).toEqual([0, 1, 0]);
});

test('amounts behind a box that is not ticked do not count, and come back with it', () => {
  const dane = new DaneKreatora('2023', 1, true);
  disabledPersons.save!(openList(dane));
  const [data] = dane.ulgiRehabPodatnik.source;
  Object.assign(data, { leki_maj: 350, inne_wydatki: 500 });
  const page = openPerson(dane, data);
  const press = (name: '_odlicza_leki' | '_odlicza_inne') => {
    // Toggles first and reports afterwards, as change expects the record to hold the new value
    // already. Both amounts were entered before the page opened, and the first press is expected
    // to untick.
    data[name] = !data[name];
    disabledPerson.change!(page, name, data[name]);
    return [data.leki_maj, data.inne_wydatki];
  };
  data.kto_to_jest = 'podatnik';
  const errors = () => disabledPerson.check!(page).length;
  // With both boxes off check finds one error; ticking the first again restores its 350 and clears
  // the error, while the 500 stays hidden.
  expect([press('_odlicza_leki'), press('_odlicza_inne'), errors(), press('_odlicza_leki'), errors()]).toEqual([
    [0, 500],
    [0, 0],
    1,
    [350, 0],
    0,
  ]);
});

test('a box that is ticked without an amount stops nobody; who has entered nothing at all is asked', () => {
  const dane = new DaneKreatora('2023', 1, true);
  disabledPersons.save!(openList(dane));
  const [data] = dane.ulgiRehabPodatnik.source;
  const page = openPerson(dane, data);
  Object.assign(data, { kto_to_jest: 'podatnik', _odlicza_leki: true, _odlicza_inne: true });
  // Errors from check hold the user back, whereas remarks only ask. Two ticked boxes without
  // amounts give 0 errors and 1 remark, and 350 in one of them settles the remark.
  const next = () => [disabledPerson.check!(page).length, disabledPerson.remarks!(page).length];
  expect(next()).toEqual([0, 1]);
  data.leki_maj = 350;
  expect(next()).toEqual([0, 0]);
});

test('nobody passes who has not said what the dependant earns, be it nothing', () => {
  registerFields();
  const dane = new DaneKreatora('2023', 1, true);
  disabledPersons.save!(openList(dane));
  const data = Object.assign(dane.ulgiRehabPodatnik.source[0], { kto_to_jest: 'na_utrzymaniu' });
  const form = createRef<BaseForm>();
  mount(createElement(ContentForm, { ref: form, content: disabledPerson, page: openPerson(dane, data) }));
  expect(form.current!.validate()).toHaveLength(1);
  // A typed zero is an answer, unlike the untouched field that failed just before.
  type(control('Dochód osoby'), '0');
  expect(form.current!.validate()).toEqual([]);
});

// The limit itself is still allowed: for 2023 an income of 19061.28 passes and one grosz more is
// refused.
test.each([
  ['2021', 20_000, 0],
  ['2023', 19_061.28, 0],
  ['2023', 19_061.29, 1],
])('%s: a dependant with an income of %d meets %i errors', (rok, dochod_na_utrzymaniu, errors) => {
  const dane = new DaneKreatora(rok, 1, true);
  disabledPersons.save!(openList(dane));
  // The expense is in the record before the page opens, so that the income is the only thing left
  // to object to.
  const data = Object.assign(dane.ulgiRehabPodatnik.source[0], {
    kto_to_jest: 'na_utrzymaniu',
    dochod_na_utrzymaniu,
    inne_wydatki: 500,
  });
  expect(disabledPerson.check!(openPerson(dane, data))).toHaveLength(errors);
});
