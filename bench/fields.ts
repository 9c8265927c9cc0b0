import { Component, createElement, type ReactNode } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { BindableObject } from '#data/BindableObject';
import { BaseForm } from '#fields/BaseForm';
import { CurrencyField } from '#fields/CurrencyField';
import { TextInputField } from '#fields/TextInputField';
import { ZelvoIconsDict } from '#ui/icons/ZelvoIconsDict';
import { UIContext } from '#ui/UIContext';
import type { Figure } from './figures';

/** Given by the script that runs this page. */
declare const slowDown: (rate: number) => Promise<void>;
declare const press: (key: string) => Promise<void>;

const PAGE_FIELDS = 75;
const KEYS = '1234567890';

/** As the pages of the wizard do, it draws itself anew at each change. */
class Page extends Component<{ data: BindableObject }> {
  override render() {
    return createElement(BaseForm, { data: this.props.data, onChange: () => this.forceUpdate() }, makeFields());
  }
}

/** How long the fields of a long page take on a slow device. */
export default async function measure(): Promise<Figure[]> {
  const remove = show(createElement(Page, { data: makeRecord() }));
  await pause(300);
  const times = await type([3, 21, 40]);
  remove();
  const size = `${PAGE_FIELDS} fields, the page drawn anew at each of ${times.length} keys, CPU slowed 4 times`;
  return [
    { what: 'a key press shows, median', figure: times[times.length >> 1], budget: 50, unit: 'ms', size },
    { what: 'a key press shows, worst', figure: times.at(-1)!, budget: 80, unit: 'ms', size },
  ];
}

function makeRecord(): BindableObject {
  const members = Array.from({ length: PAGE_FIELDS }, (_, index) => [`p_${index}`, 1000 * index]);
  return Object.assign(new BindableObject(), Object.fromEntries(members));
}

function makeFields(): ReactNode[] {
  return Array.from({ length: PAGE_FIELDS }, (_, index) => {
    const props = { key: index, name: `p_${index}`, label: `Pozycja ${index}`, help: 'Kwota z PIT-11.' };
    return createElement<any>(index % 5 ? CurrencyField : TextInputField, props);
  });
}

/** Draws a page and gives what takes it away again. */
function show(page: ReactNode): () => void {
  const value = Object.assign(new UIContext(), { iconsDict: new ZelvoIconsDict().icons });
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  flushSync(() => root.render(createElement(UIContext.CONTEXT.Provider, { value }, page)));
  return () => root.unmount();
}

/** Types into some of the fields, on a slow device, and gives the times until each key showed in ascending order. */
async function type(fields: number[]): Promise<number[]> {
  const times: number[] = [];
  const observer = new PerformanceObserver((list) => {
    for (const { duration, name } of list.getEntries()) if (name === 'keydown' || name === 'keypress') times.push(duration);
  });
  observer.observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit);
  await slowDown(4);
  for (const index of fields) {
    document.querySelectorAll('input')[index].focus();
    await pause(300);
    for (const key of KEYS) {
      await press(key);
      await pause(120);
    }
  }
  await slowDown(1);
  observer.disconnect();
  return times.length ? times.sort((a, b) => a - b) : [0];
}

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));
