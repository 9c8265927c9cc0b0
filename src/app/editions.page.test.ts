import { afterEach, expect, test, vi } from 'vitest';
import { briskoEdition } from '#brisko/briskoEdition';
import { Actions } from '#core/Actions';
import { chooseEdition, type Edition } from '#core/edition';
import { DataService } from '#data/DataService';
import { AppRoutes } from '#routing/AppRoutes';
import { Config } from '#settings/Config';
import { zelvoEdition } from './zelvoEdition';

const { DB_DRIVE, DB_LOCAL } = DataService;
const desktopPrograms = ['Pradmo', 'e-Sprawozdania Finansowe'];

afterEach(() => {
  DataService.CURRENT_SERVICE_TYPE = null;
});

test.each<[string, Edition, 'desktop' | 'mobile', string, string[]]>([
  [
    'yearly returns',
    zelvoEdition,
    'desktop',
    DB_LOCAL,
    ['Start', 'Kreator PIT', 'Moje deklaracje w pamięci tymczasowej', 'Baza formularzy', 'Dysk Zelvo'],
  ],
  ['yearly returns', zelvoEdition, 'mobile', DB_LOCAL, ['Moje deklaracje', 'Kreator PIT', 'Baza formularzy', 'Dysk Zelvo']],
  ['forms', briskoEdition, 'desktop', DB_LOCAL, ['Baza formularzy', ...desktopPrograms, 'zelvo']],
  ['forms', briskoEdition, 'desktop', DB_DRIVE, ['Utwórz', 'Baza formularzy', ...desktopPrograms, 'zelvo']],
])('the menu of the edition for %s', (_name, edition, device, service, own) => {
  edition.configure();
  chooseEdition(edition);
  DataService.CURRENT_SERVICE_TYPE = service;
  vi.spyOn(Config, 'getDeviceType').mockReturnValue(device);
  AppRoutes.routes = edition.getPages();
  expect(Actions.getAppActions().map(({ title }) => title)).toEqual([...own, 'Narzędzia', 'Ustawienia', 'Pomoc']);
});
