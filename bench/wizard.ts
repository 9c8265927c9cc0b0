import { createElement } from 'react';
import { createRoot } from 'react-dom/client';
import { ZelvoActions } from '#actions/ZelvoActions';
import { fetchDocumentTypes, registerDataTypes } from '#app/dataTypes';
import { Navigator } from '#core/Navigator';
import { DataService } from '#data/DataService';
import { LocalDataService } from '#data/LocalDataService';
import { ZelvoControllerState } from '#kreator/ZelvoControllerState';
import { ZelvoStore } from '#kreator/ZelvoStore';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { AppRouter } from '#routing/AppRouter';
import { AppRoutes } from '#routing/AppRoutes';
import { Config } from '#settings/Config';
import { ZelvoIconsDict } from '#ui/icons/ZelvoIconsDict';
import { UIContext } from '#ui/UIContext';
import { RecordTree } from '#util/RecordTree';
import { computeReturn } from '../services/tax/computeReturn';
import type { Figure } from './figures';

const INCOMES = 20;
const MOVES = 15;
const DICTIONARIES = [
  'defMiejscowosci',
  'defGminy',
  'defKraje',
  'defRodzajProdukcji',
  'defPowiaty',
  'defUrzedySkarbowe',
  'defWojewodztwa',
  'defBanki',
  'defImiona',
  'defWaluty',
  'defListaPKD',
  'def_o',
];

/** How long Next takes on a long return when the server answers at once. */
export default async function measure(): Promise<Figure[]> {
  const dane = await startWizard();
  for (let index = 0; index < INCOMES; index++) {
    const income = Object.assign(new DanePrzychody(), { przychStosPracy: 1000 + index, nazwa: `Firma ${index}` });
    dane.przychodyPodatnik.addItem(income);
  }
  // As it comes from a server.
  const file = new TextEncoder().encode(writeAnswer(dane));
  globalThis.fetch = async () => new Response(file);

  const times: number[] = [];
  for (let move = 0; move < MOVES; move++) {
    ZelvoControllerState.kreator!.goToStepUrl('dane/podatnik');
    await shown('dane/podatnik');
    // Another return each time: nothing is served from what was kept.
    dane.podatnikDane.nazwisko = `Kowalski ${move}`;
    const begin = performance.now();
    ZelvoControllerState.kreator!.goForward();
    await shown('przychody/podatnik/podsumowanie');
    times.push(performance.now() - begin);
  }
  // Its code has not run before.
  const [first, ...others] = times;
  others.sort((a, b) => a - b);
  const size = `a return with ${INCOMES} incomes, ${Math.round(file.length / 1024)} kB of answer, ${MOVES} moves`;
  return [
    { what: 'Next in the wizard, the first press', figure: first, budget: 120, unit: 'ms', size },
    { what: 'Next in the wizard, median', figure: others[MOVES >> 1], budget: 80, unit: 'ms', size },
    { what: 'Next in the wizard, worst', figure: others.at(-1)!, budget: 80, unit: 'ms', size },
  ];
}

async function startWizard(): Promise<DaneKreatora> {
  console.log = () => {};
  // The dictionaries take no part in it.
  for (const name of DICTIONARIES) Object.assign(globalThis, { [name]: [] });
  Config.APP_TYPE = Config.APP_TYPE_ZELVO;
  registerDataTypes();
  await fetchDocumentTypes();
  DataService.addService(new LocalDataService(), DataService.DB_LOCAL, true);
  AppRoutes.routes = { home: {} };
  AppRoutes.DEFAULT_ROUTE = 'home';
  AppRouter.start();
  const value = Object.assign(new UIContext(), { iconsDict: new ZelvoIconsDict().icons });
  const frame = createElement(UIContext.CONTEXT.Provider, { value }, createElement(Navigator));
  createRoot(document.body.appendChild(document.createElement('div'))).render(frame);
  new ZelvoStore();
  ZelvoActions.startKreator(null, false, false, false, '2023');
  await shown('sposob-opodatkowania');
  return ZelvoControllerState.kreator!.dane;
}

/** The page of the step stands on the screen. */
async function shown(url: string): Promise<void> {
  while (AppRouter.currentPage?.url !== `kreator-2023/${url}`) await new Promise((resolve) => setTimeout(resolve));
  await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
}

function writeAnswer(dane: DaneKreatora): string {
  const copy = RecordTree.cloneObject(dane, false);
  computeReturn(copy);
  const list = (item: object) => ({ '@type': 'Array', item });
  const form = { '@type': 'com.kavel.data.DBForm', title: 'PIT-37', extraData: copy.serializeToXML() };
  const profile = { '@type': 'com.kavel.data.DBProfile', FormsList: list(form) };
  return RecordTree.printXMLSimple({
    root: 'data',
    tree: { '@type': 'com.kavel.importer.ImportData', Profiles: list(profile) },
  });
}
