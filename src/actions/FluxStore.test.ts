/*
 * Checks FluxStore by what setState returns, what subscribers hear and what disposal leaves
 * behind. With cloning on, an update is compared with the stored state and counts when a member
 * differs; with it off, no comparison is made. The last test lets a parent and a child share one
 * FluxDispatcher, so leftover handlers of either would show.
 */
import { expect, test, vi } from 'vitest';
import { ActionVO } from './ActionVO';
import { FluxDispatcher } from './FluxDispatcher';
import { FluxStore } from './FluxStore';

class Person {
  constructor(public name: string) {}
}

test('an update tells what really changed', () => {
  const store = new FluxStore({
    year: 2022,
    forms: [{ title: 'PIT-37' }, { title: 'PIT-36' }],
    person: new Person('Anna'),
    old: 1,
  });
  const told = vi.fn();
  store.subscribe(store, told);

  expect(store.setState({ year: 2022 })).toEqual([]);
  expect([store.stateVersion, told.mock.calls.length]).toEqual([1, 0]);

  const forms = [{ title: 'PIT-37' }, { title: 'PIT-38' }];
  // JSON drops members that are undefined, so old is missing after the merge and is reported as
  // removed, with its former value 1, behind the members found on both sides. forms[0] is a new
  // object with equal content and adds no change.
  const changes = store.setState({ year: 2023, forms, old: undefined, person: new Person('Ewa') });
  expect(changes).toEqual([
    { prop: 'year', value: 2023 },
    { prop: 'forms[1].title', value: 'PIT-38' },
    { prop: 'person.name', value: 'Ewa' },
    { prop: 'old', value: 1 },
  ]);
  expect(store.lastChanges).toMatchObject({ stateVersion: 2, changes });
  expect(told).toHaveBeenCalledExactlyOnceWith(changes, undefined);
  expect(store.state.person).toBeInstanceOf(Person);
});

test('nobody outside changes the state of a cloning store', () => {
  const forms = [{ title: 'a' }];
  const store = new FluxStore({ forms });
  forms[0].title = 'b';
  // This alters the copy handed to readers, not the state that setState compares with, so both
  // updates below still find 'a'.
  store.state.forms[0].title = 'c';
  expect(store.setState({})).toEqual([]);
  expect(store.setState({ forms: [{ title: 'a' }] })).toEqual([]);
});

test('without cloning the state is changed in place and every update counts', () => {
  const state = { open: true };
  const store = new FluxStore(state, null, false);
  expect(store.setState({ open: true })).toEqual([{ prop: 'open', value: true }]);
  expect([store.state === state, store.stateVersion]).toEqual([true, 2]);
});

test('a disposed store takes its children and all handlers along', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const dispatcher = new FluxDispatcher();
  const [parent, child] = [new FluxStore({}, dispatcher), new FluxStore({}, dispatcher)];
  parent.registerStore('child', child);
  parent.registerCallback('a', () => {});
  child.registerCallback('b', () => {});

  parent.dispose();
  parent.dispose();
  // The single warning comes from here: the second dispose returns at once, and a disposed store
  // registers nothing.
  parent.register(ActionVO, class {} as any);
  expect(dispatcher.getActionsInfo()).toEqual({});
  expect([parent.hasStore('child'), child.isDispatcherAvailable()]).toEqual([false, false]);
  expect(warn).toHaveBeenCalledOnce();
});
