import type { ReactElement } from 'react';
import { expect, test, vi } from 'vitest';
import { CommonCollections } from '#data/CommonCollections';
import { SimpleCollection } from '#data/SimpleCollection';
import { DaneKreatora } from '#pit/DaneKreatora';
import { mount } from '#testing/mount';
import { Dialogs } from '#ui/Dialogs';
import { compareTyped } from './compareTyped';

const TYPED = {
  pierwszeImie: 'Jan',
  nazwisko: 'Łoś',
  Ulica: 'Długa',
  NrDomu: '5',
  NrLokalu: '3',
  Powiat: 'Warszawa',
  Rachunek: '12',
};
const PREPARED = { pierwszeImie: 'JAN', nazwisko: 'ŁOŚ', Ulica: 'Krótka', NrDomu: '5', Powiat: 'm.st. Warszawa' };

const returnOf = (person: object) => {
  const dane = new DaneKreatora('2023', 1, true);
  Object.assign(dane.podatnikDane, person);
  return dane;
};

test.each([
  ['keeps what he has typed', TYPED, PREPARED, true, { Ulica: 'Długa', NrLokalu: '3', Powiat: 'Warszawa', Rachunek: '12' }],
  ['takes the prepared address', TYPED, PREPARED, false, { Ulica: 'Krótka', NrLokalu: undefined, Rachunek: '12' }],
  ['has typed the same', { ...PREPARED, Powiat: 'Warszawa' }, PREPARED, null, { Ulica: 'Krótka', Powiat: 'm.st. Warszawa' }],
  ['has typed nothing', {}, PREPARED, null, { nazwisko: 'ŁOŚ', Ulica: 'Krótka' }],
  ['has typed what was not prepared', TYPED, { pierwszeImie: 'Jan', nazwisko: 'Łoś' }, null, { Ulica: 'Długa', Rachunek: '12' }],
])('a prepared return for somebody who %s', async (_who, typed, prepared, answer, expected) => {
  const ask = vi.spyOn(Dialogs, 'confirm').mockResolvedValue(answer);
  const dane = returnOf(typed);
  const keepTyped = await compareTyped(dane, returnOf(prepared));
  dane.podatnikDane = returnOf(prepared).podatnikDane;
  keepTyped();
  expect(dane.podatnikDane).toMatchObject(expected);
  expect(ask).toHaveBeenCalledTimes(Number(answer !== null));
});

test('tax offices are told apart by their names', async () => {
  const offices = [
    { id: '1435', title: 'Pierwszy' },
    { id: '1436', title: 'Drugi' },
  ];
  vi.spyOn(CommonCollections, 'instance', 'get').mockReturnValue({ defUrzedySkarbowe: new SimpleCollection(offices) } as never);
  const ask = vi.spyOn(Dialogs, 'confirm').mockResolvedValue(true);
  await compareTyped(returnOf({ KodUrzedu: '1436' }), returnOf({ KodUrzedu: '1435' }));
  mount(ask.mock.lastCall![0] as ReactElement);
  expect(document.body.textContent).toContain('urząd skarbowy: Drugi, w Twój e-PIT Pierwszy');
});
