/*
 * Checks where a FieldGroup takes its open or closed state from: a named member of the record, the
 * collapsed property, or the user's last click. Each case clicks the header, renders again and
 * looks whether the content is still in the page.
 */
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { mount } from '../testing/mount';
import { BaseForm } from './BaseForm';
import { FieldGroup } from './FieldGroup';

const header = () => document.querySelector<HTMLElement>('.headerLine')!;
/**
 * Closed groups drop their content here because renderCollapsedChildren is not set; with it, this
 * test for presence would report them as open.
 */
const isOpen = () => document.querySelector('.groupContent') !== null;

test('a named group keeps its state in the record', async () => {
  const data: any = {};
  const [onClick, onChange] = [vi.fn(), vi.fn()];
  const group = (
    <BaseForm data={data}>
      <FieldGroup name="_g1" label="Praca" onClick={onClick} onChange={onChange}>
        Pola
      </FieldGroup>
    </BaseForm>
  );
  const { render } = mount(group);
  expect(isOpen()).toBe(true);
  await userEvent.click(header());
  expect([isOpen(), data._g1]).toEqual([false, true]);
  render(group);
  expect(isOpen()).toBe(false);
  await userEvent.click(header());
  expect([isOpen(), data._g1]).toEqual([true, false]);
  expect([onClick.mock.calls, onChange.mock.calls]).toEqual([
    [[], []],
    [[true], [false]],
  ]);
});

test('a group without a name does as its owner says, or else stays as the user left it', async () => {
  const { render } = mount(<FieldGroup collapsed>Pola</FieldGroup>);
  expect(isOpen()).toBe(false);
  await userEvent.click(header());
  expect(isOpen()).toBe(true);
  render(<FieldGroup collapsed>Pola</FieldGroup>);
  expect(isOpen()).toBe(false);

  // The new key makes React start a fresh group, open by default, instead of carrying over the
  // state of the previous one.
  const free = <FieldGroup key="free">Pola</FieldGroup>;
  render(free);
  expect(isOpen()).toBe(true);
  await userEvent.click(header());
  render(free);
  expect(isOpen()).toBe(false);
  render(
    <FieldGroup key="fixed" noCollapse label="Praca">
      Pola
    </FieldGroup>,
  );
  await userEvent.click(header());
  expect(isOpen()).toBe(true);
});
