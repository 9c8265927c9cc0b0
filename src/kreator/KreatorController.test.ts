import { beforeEach, expect, test, vi } from 'vitest';
import { ActionCommands } from '#actions/ActionCommands';
import { ZelvoActions } from '#actions/ZelvoActions';
import { CommonCollections } from '#data/CommonCollections';
import { SimpleCollection } from '#data/SimpleCollection';
import { ZelvoCollections } from '#data/ZelvoCollections';
import { FieldTypes } from '#fields/FieldTypes';
import { FaultVO } from '#lib/FaultVO';
import { DBForm } from '#model/DBForm';
import { correctionNote } from '#pit/correctionNote';
import { DaneDarowizny } from '#pit/DaneDarowizny';
import { DaneDziecko } from '#pit/DaneDziecko';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { DaneWierzycielDluznik } from '#pit/DaneWierzycielDluznik';
import { TwojEpitInput } from '#pit/TwojEpitInput';
import { AppRoutes } from '#routing/AppRoutes';
import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';
import { KreatorController } from './KreatorController';
import { pageLoaders } from './pages';

let wizard: KreatorController;

beforeEach(() => {
  vi.spyOn(FieldTypes, 'getDataProviderByType').mockReturnValue(null);
  vi.spyOn(CommonCollections, 'instance', 'get').mockReturnValue({} as never);
  vi.spyOn(ZelvoCollections, 'instance', 'get').mockReturnValue({ defOPP: new SimpleCollection() } as never);
  return () => {
    wizard.dispose();
    AppRoutes.routes = {};
    Object.assign(Config, { TWOJEPIT_AVAILABLE: false });
  };
});

/** The urls of the steps of a return, modal ones in brackets. */
function stepsOf(change: (dane: DaneKreatora) => void, rok = '2023', oswiadczenie = false): string[] {
  wizard = new KreatorController(null, false, oswiadczenie, false, rok);
  change(wizard.dane);
  wizard.refreshSteps();
  return wizard.kroki.map(({ modal, url }) => (modal ? `(${url})` : url));
}

const add = (dane: DaneKreatora, ...kinds: string[]) => {
  for (const kind of kinds) {
    dane.przychodyPodatnik.push(new DanePrzychody(kind));
    if (kind in dane.sumyPodatnik) (dane.sumyPodatnik as any)[kind]++;
  }
};

const START = ['sposob-opodatkowania', 'dane/podatnik', 'przychody/podatnik/podsumowanie'];
const END = ['opp', 'podsumowanie', '(full-version)'];

test.each<[string, (dane: DaneKreatora) => void, string[]]>([
  ['a new return', () => {}, [...START, '(przychody/podatnik/inne)', ...END]],
  [
    'incomes are numbered by their place in the whole list',
    (dane) => add(dane, 'DPit11', 'DInneZrodla', 'DPit11'),
    [
      ...START,
      '(przychody/podatnik/dpit11-1)',
      '(przychody/podatnik/dinnezrodla-2)',
      '(przychody/podatnik/dpit11-3)',
      '(przychody/podatnik/inne)',
      'ulgi',
      ...END,
    ],
  ],
  [
    'a lump sum',
    (dane) => add(dane, 'DNajemPIT28'),
    [
      ...START,
      '(przychody/podatnik/dnajempit28-1)',
      '(przychody/podatnik/inne)',
      'ubezpieczenie-spoleczne-podatnik',
      'kwoty-ryczaltu',
      'ulgi',
      'pit-28-obliczenie-zobowiazania',
      'podatnik/pit-wz',
      ...END,
    ],
  ],
  [
    'spouses with children, a donation and other reliefs',
    (dane) => {
      dane.sposobOpodatowania = 2;
      add(dane, 'DPit11');
      Object.assign(dane, { wychowanie_dzieci: true, darowizny: true, inne_ulgi: true });
      dane.sumyPodatnik.ulga4Plus = true;
      dane.dzieci.push(new DaneDziecko());
      dane.darowiznyArr.push(new DaneDarowizny());
    },
    [
      ...START,
      '(przychody/podatnik/dpit11-1)',
      '(przychody/podatnik/inne)',
      'dane/malzonek',
      'przychody/malzonek/podsumowanie',
      '(przychody/malzonek/inne)',
      'ulgi',
      'ulgi/dzieci/podsumowanie',
      '(ulgi/dzieci/dane-1)',
      'ulgi/darowizny',
      '(ulgi/darowizny/dane-1)',
      'inne-ulgi-i-odliczenia',
      'dodatkowe-informacje',
      'inne-informacje',
      'pit-optymalizacja',
      ...END,
    ],
  ],
])('%s', (_name, change, expected) => {
  expect(stepsOf(change)).toEqual(expected);
});

test('a statement asks for no data and no incomes, but until 2021 for the spouse who makes it, too', () => {
  const settleTogether = (dane: DaneKreatora) => (dane.sposobOpodatowania = 2);
  expect(stepsOf(settleTogether, '2023', true)).toEqual(['sposob-opodatkowania', ...END]);
  expect(stepsOf(settleTogether, '2021', true)).toContain('dane/malzonek');
});

test('until 2021 the menu asks to verify what was read from a picture', () => {
  const scan = (dane: DaneKreatora) => {
    add(dane, 'DPit11', 'DRentyIEmerytury');
    for (const income of dane.przychodyPodatnik.source) income.daneOCR = { result: {} };
  };
  const labels = () => wizard.kroki.source.filter(({ label }) => label!.startsWith('Zweryfikuj')).map(({ label }) => label);
  stepsOf(scan, '2021');
  expect(labels()).toEqual(['Zweryfikuj dane podatnika', 'Zweryfikuj PIT-11 podatnika', 'Zweryfikuj PIT-40A/11A podatnika']);
  stepsOf(scan, '2022');
  expect(labels()).toEqual([]);
});

test('claims and debts have steps while there is a business, and are kept for the next one', () => {
  const enter = (dane: DaneKreatora) => {
    dane.sumyPodatnik.DDzialalnoscGospodarcza = 1;
    dane.sumyPodatnik.dluznikWierzycielArr.push(new DaneWierzycielDluznik());
  };
  expect(stepsOf(enter)).toContain('(podatnik/wierzyciel-dluznik/dane-1)');
  expect(wizard.kroki.source.find(({ url }) => url === 'podatnik/pit-wz')!.label).toBe(
    'Informacja o wierzytelnościach i zobowiązaniach  podatnika',
  );
  wizard.dane.sumyPodatnik.DDzialalnoscGospodarcza = 0;
  wizard.refreshSteps();
  expect(wizard.krokDostepny('podatnik/pit-wz')).toBe(false);
  expect(wizard.dane.sumyPodatnik.dluznikWierzycielArr.length).toBe(1);
});

test('advances are named after the business, and in the menu in short', () => {
  stepsOf(({ sumyPodatnik }) => {
    sumyPodatnik.dzialGosp.mies3 = 100;
  });
  expect(wizard.kroki.source.find(({ url }) => url === 'nalezne-zaliczki-podatnik')).toMatchObject({
    label: 'Należne zaliczki z działalności gospodarczej podatnika',
    menuLabel: 'Należne zaliczki z działalności podatnika',
  });
});

test('the prepared return is asked for by amounts, unless the assistant knows the person', () => {
  Config.TWOJEPIT_AVAILABLE = true;
  const wanted = (dane: DaneKreatora) => Object.assign(dane, { twojEpitPodatnikCheck: true });
  const own = ['twojepit/dane-podatnika', 'twojepit/przychody-podatnika'];
  const imports = (steps: string[]) => steps.filter((url) => url.startsWith('twojepit'));
  expect(imports(stepsOf(wanted))).toEqual(own);
  wizard.dispose();

  vi.spyOn(DeviceUtil, 'canRunAssistant').mockReturnValue(true);
  expect(imports(stepsOf(wanted))).toEqual(['twojepit/start', ...own]);
  wizard.dane.twojEpitPodatnikInput = Object.assign(new TwojEpitInput(), { typAutoryzacji: 2 });
  wizard.refreshSteps();
  expect(imports(wizard.kroki.map(({ url }) => url))).toEqual(['twojepit/start']);
});

test.each([
  ['was accepted', 200, 2],
  ['was refused', 411, 1],
  ['was never sent', undefined, 1],
])('the copy of a return that %s (%s) has the purpose %i', (_what, status, CelZlozenia) => {
  const original = new DaneKreatora('2023', 1, true);
  const form = Object.assign(new DBForm(), { extraData: original });
  if (status) form.meta_header.edekl = { status } as never;
  wizard = new KreatorController(form, true, false, false, '2023');
  expect(wizard.dane).toMatchObject({ CelZlozenia, correctedId: CelZlozenia === 2 ? original.id : undefined });
});

test('a correction is a return of its own, and leaves the first one as it is', () => {
  const original = new DaneKreatora('2023', 1, true);
  const form = Object.assign(new DBForm(), { extraData: original, datePrint: new Date() });
  wizard = new KreatorController(form, true, false, false, '2023');
  wizard.dane.internet = true;
  expect(wizard.dane).toMatchObject({ CelZlozenia: 2, correctedId: original.id });
  expect([wizard.form, original.CelZlozenia, original.internet]).toEqual([null, 1, undefined]);
});

test('only who settled alone, and settles with the spouse in the correction, hears of what the spouse has sent', () => {
  const notes = [1, 2].map((sposobOpodatowania) => {
    const original = Object.assign(new DaneKreatora('2023', 1, true), { sposobOpodatowania });
    wizard = new KreatorController(
      Object.assign(new DBForm(), { extraData: original, datePrint: new Date() }),
      true,
      false,
      false,
      '2023',
    );
    wizard.dane.sposobOpodatowania = 2;
    return correctionNote(wizard.dane);
  });
  expect(notes).toEqual([expect.stringContaining('małżonek wysłał już osobne zeznanie'), '']);
});

test('whoever begins a return after the site was replaced is offered the new one: another try would not help', async () => {
  const gone = new FaultVO(FaultVO.STATUS_GONE);
  const offer = vi.spyOn(ActionCommands, 'handleServiceFault').mockImplementation(() => {});
  vi.spyOn(ZelvoActions, 'closeKreator').mockImplementation(() => {});
  const load = () => Promise.reject(gone);
  pageLoaders.add(load);
  wizard = new KreatorController(null, false, false, false, '2023');
  await wizard.start();
  pageLoaders.delete(load);
  expect(offer).toHaveBeenCalledExactlyOnceWith(gone);
});
