import { createElement } from 'react';
import { createRoot } from 'react-dom/client';
import { fetchDocumentTypes, registerDataTypes } from '#app/dataTypes';
import { Actions } from '#core/Actions';
import { DataService } from '#data/DataService';
import { LocalDataService } from '#data/LocalDataService';
import { registerItemTypes } from '#lists/registerItemTypes';
import { ZelvoDeklaracjePage } from '#lists/ZelvoDeklaracjePage';
import { DBForm } from '#model/DBForm';
import { Config } from '#settings/Config';
import { ZelvoIconsDict } from '#ui/icons/ZelvoIconsDict';
import styles from '#ui/styles/styles.css?inline';
import { UIContext } from '#ui/UIContext';
import { addProfile } from '../src/testing/addProfile';
import type { Figure } from './figures';
import { bigReturn } from './store';

const RUNS = 5;
const FRAMES = 240;

/** How long "Moje deklaracje" takes to show its rows, and whether they keep up with the user. */
export default async function measure(): Promise<Figure[]> {
  await start();
  const figures: Figure[] = [];
  const add = (what: string, figure: number, budget: number, size: string) =>
    figures.push({ what, figure, budget, unit: 'ms', size });

  const { extraData } = bigReturn(new DBForm());
  fill(150, () => Object.assign(new DBForm(), { extraData }));
  add('open a list of returns', await open(), 100, '150 returns of 150 kB');
  fill(500, () => new DBForm());
  add('open a list of short documents', await open(), 100, '500 documents');
  fill(5000, () => new DBForm());
  await open();
  add('a frame while the list scrolls', await scroll(), 17, `5000 documents, ${FRAMES} frames of 200 pixels each`);
  return figures;
}

async function start(): Promise<void> {
  console.log = () => {};
  document.adoptedStyleSheets = [new CSSStyleSheet()];
  document.adoptedStyleSheets[0].replaceSync(styles);
  Config.APP_TYPE = Config.APP_TYPE_ZELVO;
  registerDataTypes();
  await fetchDocumentTypes();
  Actions.init();
  registerItemTypes();
}

/** A device that holds so many documents. */
function fill(count: number, makeForm: () => DBForm): void {
  localStorage.clear();
  const service = new LocalDataService();
  DataService.addService(service, DataService.DB_LOCAL, true);
  service.currentProfile = addProfile(service);
  for (let index = 0; index < count; index++) {
    const form = Object.assign(makeForm(), { title: `PIT-37 (zał. PIT/O), Jan Kowalski ${index}` });
    service.addUpdateObject(DataService.TABLE_FORMS, form, { notify: false });
  }
}

/** The median time from the request for the page until its rows are painted; the last page stays. */
async function open(): Promise<number> {
  const value = Object.assign(new UIContext(), { iconsDict: new ZelvoIconsDict().icons });
  const times: number[] = [];
  for (let run = 0; run < RUNS; run++) {
    const frame = document.createElement('main');
    frame.style.cssText = 'display: flex; flex-direction: column; height: 100vh';
    document.body.replaceChildren(frame);
    const begin = performance.now();
    const page = createElement(ZelvoDeklaracjePage);
    createRoot(frame).render(createElement(UIContext.CONTEXT.Provider, { value }, page));
    while (!frame.querySelector('.DBFormItemRenderer')) await nextFrame();
    await nextFrame();
    times.push(performance.now() - begin);
  }
  return times.sort((a, b) => a - b)[RUNS >> 1];
}

/** The mean time between frames while the user rushes through the list. */
async function scroll(): Promise<number> {
  const list = document.querySelector('.UIVirtualList')!;
  await nextFrame();
  const begin = performance.now();
  for (let frame = 0; frame < FRAMES; frame++) {
    list.scrollTop += 200;
    await nextFrame();
  }
  return (performance.now() - begin) / FRAMES;
}

const nextFrame = () => new Promise(requestAnimationFrame);
