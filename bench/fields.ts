import '#util/globals';
import { Component, createElement } from 'react';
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

const FIELDS = 75;
const KEYS = '1234567890';

/** As the pages of the wizard do, it draws itself anew at each change. */
class Page extends Component<{ data: BindableObject }> {
  override render() {
    const fields = Array.from({ length: FIELDS }, (_, index) => {
      const props = { key: index, name: `p_${index}`, label: `Pozycja ${index}`, help: 'Kwota z PIT-11.' };
      return index % 5 ? createElement(CurrencyField, props) : createElement(TextInputField, props);
    });
    return createElement(BaseForm, { data: this.props.data, onChange: () => this.forceUpdate() }, fields);
  }
}

/** How long a key press takes to show in a long page on a slow device. */
export default async function measure(): Promise<Figure[]> {
  const data = new BindableObject();
  for (let index = 0; index < FIELDS; index++) Object.assign(data, { [`p_${index}`]: 1000 * index });
  const value = Object.assign(new UIContext(), { iconsDict: new ZelvoIconsDict().icons });
  const page = createElement(UIContext.CONTEXT.Provider, { value }, createElement(Page, { data }));
  createRoot(document.body.appendChild(document.createElement('div'))).render(page);
  await pause(300);

  const times: number[] = [];
  new PerformanceObserver((list) => {
    for (const { duration, name } of list.getEntries()) if (name === 'keydown' || name === 'keypress') times.push(duration);
  }).observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit);
  await slowDown(4);
  for (const index of [3, 21, 40]) {
    document.querySelectorAll('input')[index].focus();
    await pause(300);
    for (const key of KEYS) {
      await press(key);
      await pause(120);
    }
  }
  await slowDown(1);
  times.sort((a, b) => a - b);
  const size = `${FIELDS} fields, the page drawn anew at each of ${3 * KEYS.length} keys, CPU slowed 4 times`;
  return [
    { what: 'a key press shows, median', figure: times[times.length >> 1] ?? 0, budget: 50, unit: 'ms', size },
    { what: 'a key press shows, worst', figure: times.at(-1) ?? 0, budget: 100, unit: 'ms', size },
  ];
}

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time));
