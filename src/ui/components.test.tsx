/*
 * Checks the component bases in a browser: when a component draws, which classes it carries and
 * when a press counts. The class component below counts its draws in a static field, so a test can
 * prove that nothing was drawn, which the text on the page could not show. Tests that read this
 * count set it to zero first, since it outlives the mounted component. Record changes are wrapped
 * in flushSync where the result is read right after, while the store test polls for it.
 */
import { flushSync } from 'react-dom';
import { expect, onTestFinished, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { AppStore } from '#actions/AppStore';
import { FluxStore } from '#actions/FluxStore';
import { BindableObject } from '#data/BindableObject';
import { mount } from '../testing/mount';
import { Button } from './Button';
import { UIComponent } from './UIComponent';
import { useStoreState } from './useStoreState';
import { ViewComponent } from './ViewComponent';

class Name extends ViewComponent<{ record?: BindableObject | null; text?: unknown }, { early: number }> {
  static drawn = 0;

  constructor(props: object) {
    super(props);
    // State set before mounting must replace the initial value, so the first draw shows 2 and not
    // 1. The callback must not run: it would fail the test.
    this.setState({ early: 2 }, () => expect.unreachable());
  }

  override getInitialState() {
    return { early: 1 };
  }

  override _updateProps({ record }: { record?: BindableObject | null }): void {
    // Old bindings go first, or a component given another record would still follow the former one
    // as well.
    this._clearBindings();
    if (record) this.bindTo(record);
  }

  override render() {
    Name.drawn++;
    return `${(this.props.record as any)?.title} ${this.state.early}`;
  }
}

test('a view component follows its record until it goes', () => {
  Name.drawn = 0;
  const record = Object.assign(new BindableObject(), { title: 'Anna' });
  const other = Object.assign(new BindableObject(), { title: 'Ewa' });
  const view = mount(<Name record={record} />);
  expect(view.host.textContent).toBe('Anna 2');

  record.title = 'Maria';
  flushSync(() => record.notifyChange('title'));
  expect(view.host.textContent).toBe('Maria 2');

  view.render(<Name record={other} />);
  // Taken after the switch to the other record: a notice from the former one must leave this count
  // as it is.
  const drawn = Name.drawn;
  flushSync(() => record.notifyChange('title'));
  expect(Name.drawn).toBe(drawn);
  expect(view.host.textContent).toBe('Ewa 2');

  view.unmount();
  other.notifyChange();
  expect(Name.drawn).toBe(drawn);
});

test('a pure component draws again only for other values', () => {
  Name.drawn = 0;
  const view = mount(<Name pure text={{ rows: [1, { a: <b key="1">x</b> }] }} />);
  // The nested objects and the element are built anew here, so the draw is saved only by comparing
  // contents, not identity.
  view.render(<Name pure text={{ rows: [1, { a: <b key="1">x</b> }] }} />);
  expect(Name.drawn).toBe(1);
  view.render(<Name pure text={{ rows: [1, { a: <b key="1">y</b> }] }} />);
  expect(Name.drawn).toBe(2);
});

test('a fault while taking the properties is logged and the component is drawn', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  class Faulty extends ViewComponent {
    override _updateProps(): void {
      throw new Error('no record');
    }
    override render() {
      return 'drawn';
    }
  }
  const view = mount(<Faulty />);
  view.render(<Faulty className="again" />);
  expect(view.host.textContent).toBe('drawn');
  // Mounting and the second render each run the faulty step once, hence two entries that differ in
  // the step.
  expect(log.mock.calls.map(([name, , step]) => [name, step])).toEqual([
    ['Faulty', 'componentWillMount'],
    ['Faulty', 'componentWillReceiveProps'],
  ]);
});

test('style classes stand in their fixed order', () => {
  const { host } = mount(
    <>
      <Button className="mine" />
      <UIComponent hoverable disabled customClass="extra" modifier="white" onClick={() => {}} />
    </>,
  );
  expect([...host.children].map((element) => element.className)).toEqual([
    'kavelui-Button mine UIComponent cta',
    'kavelui-UIComponent UIComponent white extra hoverable disabled',
  ]);
});

test('a button takes one of two quick presses, by pointer or keyboard, and none while disabled', async () => {
  const onClick = vi.fn();
  const view = mount(<Button onClick={onClick}>Dalej</Button>);
  const button = view.host.firstElementChild as HTMLElement;
  button.click();
  button.click();
  expect(onClick).toHaveBeenCalledTimes(1);

  await new Promise((resolve) => setTimeout(resolve, 550));
  await userEvent.keyboard('{Tab}{Enter}');
  expect(document.activeElement).toBe(button);
  expect(onClick).toHaveBeenCalledTimes(2);

  // A page that is busy for so long still knows that these are two presses.
  const end = performance.now() + 550;
  // The loop blocks the thread, so no timer can fire before the next click. The press counts only
  // if the interval is judged by the time passed.
  while (performance.now() < end);
  button.click();
  expect(onClick).toHaveBeenCalledTimes(3);

  view.render(
    <Button onClick={onClick} onClickInterval={0} disabled>
      Dalej
    </Button>,
  );
  await new Promise((resolve) => setTimeout(resolve, 550));
  button.click();
  expect(onClick).toHaveBeenCalledTimes(3);
});

function MenuState(): string {
  return JSON.stringify(useStoreState('core/test'));
}

test('a function component follows a store that is registered later', async () => {
  // The registry of stores is shared, so the name is freed even when the test fails midway.
  onTestFinished(() => AppStore.instance.unregisterStore('core/test'));
  const view = mount(<MenuState />);
  // A store that is not there yet reads as null, and its later registration must reach the
  // component without a render from outside.
  expect(view.host.textContent).toBe('null');
  const store = new FluxStore<{ open: boolean }>({ open: true });
  AppStore.instance.registerStore('core/test', store);
  await expect.poll(() => view.host.textContent).toBe('{"open":true}');
  store.setState({ open: false });
  await expect.poll(() => view.host.textContent).toBe('{"open":false}');
  view.unmount();
  expect(store.numListeners()).toBe(0);
});
