/*
 * Checks how BaseForm carries an edit from a field to the bound record and on to its callbacks,
 * and how it gathers and shows validation errors. The tests mount a form, act on it through
 * browser input or through the form's own methods, then look at the record, the callback arguments
 * or the page. With omitChange, typed text stays in the field until something commits it, so when
 * the record is read matters as much as what it holds. Where the page may catch up later than the
 * call, the expectation polls instead of reading once.
 */
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { BindableObject } from '#data/BindableObject';
import type { PropertyChangeEvent } from '#event/PropertyChangeEvent';
import { T } from '#texts/T';
import { Dialogs } from '#ui/Dialogs';
import { FormErrorVO } from '#ui/FormErrorVO';
import { mount } from '../testing/mount';
import { BaseForm } from './BaseForm';
import { CheckBoxField } from './CheckBoxField';
import { CustomCheckBox } from './CustomCheckBox';
import { FormFieldDef } from './FormFieldDef';
import { TextAreaField } from './TextAreaField';
import { TextInputField } from './TextInputField';

const record = (values: object = {}) => Object.assign(new BindableObject(), values) as any;
/**
 * Queries the whole document afresh on each call, in document order, so an index is a position
 * among all mounted inputs and not within one form.
 */
const inputs = () => [...document.querySelectorAll('input')];
const errors = () => [...document.querySelectorAll('.errorInfo')].map((element) => element.textContent);

/**
 * Rebuilds the given form element with a ref of its own to get hold of the instance. Later calls
 * to render pass elements without that ref, and React then hands the old callback null. Ignoring
 * null keeps form pointing at the instance, which lives on as long as a BaseForm is drawn in the
 * same place.
 */
function mountForm(element: React.ReactElement<any>) {
  let form!: BaseForm;
  const ref = (instance: BaseForm | null) => {
    if (instance) form = instance;
  };
  const mounted = mount(<BaseForm {...element.props} ref={ref} />);
  return { ...mounted, form };
}

test('an edit is written, announced and reported to the form and to the one around it', async () => {
  const data = record({ name: 'Jan', address: record({ town: '' }) });
  const [onChange, onCommit, onOuterChange, onTownChange] = [vi.fn(), vi.fn(), vi.fn(), vi.fn()];
  data.address.addEventListener('change', onTownChange);
  mount(
    <BaseForm onChange={onOuterChange}>
      <BaseForm data={data} onChange={onChange} onCommit={onCommit}>
        <TextInputField name="name" />
        <TextInputField name="address.town" />
        <TextInputField name="missing.town" />
      </BaseForm>
    </BaseForm>,
  );
  // One run of keys covers two fields: Ł goes to address.town, Tab commits it and moves on, and x
  // lands in missing.town, whose parent object does not exist.
  await userEvent.type(inputs()[1], 'Ł{Tab}x{Tab}');
  expect(data.address.town).toBe('Ł');
  expect(onTownChange.mock.calls[0][0].payload).toBe('town');
  // The report holds the field, the last part of the name, the value, the object that owns the
  // member, and the full name as the field was given it. Comparing whole call lists also proves
  // that x in missing.town was reported to nobody.
  const report = [expect.any(TextInputField), 'town', 'Ł', data.address, 'address.town'];
  expect(onChange.mock.calls).toEqual([report]);
  expect(onOuterChange.mock.calls).toEqual([report]);
  expect(onCommit.mock.calls).toEqual([report]);
  expect(data.missing).toBeUndefined();
});

test('a box that its page takes back at once is heard of once', async () => {
  const data = record({ isElsewhere: false });
  // The handler writes to the record while the change is still being reported, so the write back
  // to false must not come round as a second report.
  const onChange = vi.fn(() => Object.assign(data, { isElsewhere: false }));
  mount(
    <BaseForm data={data} onChange={onChange}>
      <CheckBoxField name="isElsewhere" label="PIT/SE" />
    </BaseForm>,
  );
  await userEvent.click(document.querySelector('[role=checkbox], input[type=checkbox]')!);
  expect(onChange).toHaveBeenCalledOnce();
  expect(data.isElsewhere).toBe(false);
});

test('a form that takes only commits hears nothing while the user types', async () => {
  const data = record({ name: 'Jan' });
  const onCommit = vi.fn();
  mount(
    <BaseForm data={data} omitChange notifyChangeEnabled={false} onCommit={onCommit}>
      <TextInputField name="name" />
    </BaseForm>,
  );
  await userEvent.type(inputs()[0], 'a');
  expect(data.name).toBe('Jan');
  await userEvent.tab();
  expect(data.name).toBe('Jana');
  // Entering and leaving the field without an edit must not commit again, so the count stays at
  // one from the first Tab.
  await userEvent.click(inputs()[0]);
  await userEvent.tab();
  expect(onCommit).toHaveBeenCalledTimes(1);
});

test.each([true, false])('a form can refuse an edit, which the field then takes back (commits alone: %s)', async (omitChange) => {
  const data = record({ name: 'Jan' });
  const beforeCommit = vi.fn((event: PropertyChangeEvent) => event.preventDefault());
  mount(
    <BaseForm {...{ beforeCommit, data, omitChange }}>
      <TextInputField name="name" />
    </BaseForm>,
  );
  await userEvent.fill(inputs()[0], 'Ewa');
  await userEvent.keyboard('{Tab}');
  // The event carries both values before anything is final: preventDefault leaves Jan in the
  // record, whether edits are written as they come or on commit.
  expect(beforeCommit.mock.lastCall![0]).toMatchObject({ property: 'name', oldValue: 'Jan', newValue: 'Ewa' });
  expect(data.name).toBe('Jan');
  await expect.poll(() => inputs()[0].value).toBe('Jan');
});

// Each row is a way to end the edit without leaving the field by Tab. The steps get the form and
// unmount, and use what they need.
test.each([
  ['Enter that submits', (form: BaseForm) => userEvent.keyboard('{Enter}').then(() => form)],
  ['a check of the form', (form: BaseForm) => form.validate(false)],
  ['the end of the page', (_: BaseForm, unmount: () => void) => unmount()],
])('what was typed last reaches the record with %s', async (_, end) => {
  const data = record({ name: '' });
  // Runs inside the submit callback, so on Enter the pending text must be in the record before
  // onSubmit is called, not merely afterwards.
  const onSubmit = vi.fn(() => expect(data.name).toBe('Ewa'));
  const { form, unmount } = mountForm(
    <BaseForm data={data} omitChange onSubmit={onSubmit}>
      <TextInputField name="name" />
    </BaseForm>,
  );
  await userEvent.type(inputs()[0], 'Ewa');
  expect(data.name).toBe('');
  await end(form, unmount);
  expect(data.name).toBe('Ewa');
});

test('what the user types outlives a new drawing, and stays with its record when another follows', async () => {
  const [first, second] = [record({ name: 'Jan' }), record({ name: 'Ewa' })];
  // The second field has neither a name nor a form, so its text is held by the field alone and
  // must survive the redraw too.
  const draw = (data: any) => (
    <>
      <BaseForm data={data} omitChange>
        <TextInputField name="name" />
      </BaseForm>
      <TextInputField />
    </>
  );
  const { render } = mount(draw(first));
  await userEvent.type(inputs()[1], 'x');
  await userEvent.type(inputs()[0], 'a');
  render(draw(first));
  // The record still holds Jan here while the field shows the uncommitted Jana. Announcing the
  // member invites the field to reread it, and the short wait gives a deferred redraw time to do
  // harm.
  first.notifyChange('name');
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(inputs().map(({ value }) => value)).toEqual(['Jana', 'x']);
  // Changing the record must first flush Jana to the old one. Written after the switch, it would
  // overwrite Ewa in the new one.
  render(draw(second));
  expect([first.name, second.name, inputs()[0].value]).toEqual(['Jana', 'Ewa', 'Ewa']);
});

test('a field that is made anew stays known to the definitions of its form', () => {
  const formData: any = {
    fieldComponentsDict: {},
    // Entries are keyed by the id of the definition alone, so a removal deletes whichever field is
    // there. When a new key replaces the field, the old one must be removed before the new one is
    // added, or the new entry would be lost.
    addFieldComponent: ({ id }: FormFieldDef, field: unknown) => (formData.fieldComponentsDict[id] = field),
    removeFieldComponent: ({ id }: FormFieldDef) => delete formData.fieldComponentsDict[id],
  };
  const draw = (key: string) => (
    <BaseForm data={{}} formData={formData}>
      <TextInputField key={key} name="p1" fieldDef={FormFieldDef.createDef('p1')} />
    </BaseForm>
  );
  const { render, unmount } = mount(draw('first'));
  const first = formData.fieldComponentsDict.p1;
  render(draw('second'));
  expect(formData.fieldComponentsDict.p1).toBeInstanceOf(TextInputField);
  expect(formData.fieldComponentsDict.p1).not.toBe(first);
  unmount();
  expect(formData.fieldComponentsDict).toEqual({});
});

test('Enter in a long text begins a line and submits nothing', async () => {
  const onSubmit = vi.fn();
  const data = record({ text: '' });
  mount(
    <BaseForm data={data} onSubmit={onSubmit}>
      <TextAreaField name="text" />
    </BaseForm>,
  );
  // No Tab is needed before reading the record, because without omitChange the text is written
  // while it is typed.
  await userEvent.type(document.querySelector('textarea')!, 'a{Enter}b');
  expect(data.text).toBe('a\nb');
  expect(onSubmit).not.toHaveBeenCalled();
});

test('errors stand at their fields and the first one has the focus; an alert lists the first twenty when there is more to say', async () => {
  const alert = vi.spyOn(Dialogs, 'alert').mockResolvedValue();
  const names = Array.from({ length: 25 }, (_, index) => `p${index}`);
  // The label contains a tag on purpose: it has to appear as plain text. p0 alone has a value, so
  // 24 of the 25 required fields fail.
  const fields = names.map((name) => <TextInputField key={name} name={name} label={`Pole <b>${name}`} required />);
  const { form } = mountForm(<BaseForm data={record({ p0: 'x' })}>{fields}</BaseForm>);
  expect(form.validate(false)).toHaveLength(24);
  expect(alert).not.toHaveBeenCalled();
  await expect.poll(errors).toEqual(['', ...Array(24).fill(T.fieldRequired)]);

  const [first, ...others] = form.validate();
  await expect.poll(() => document.activeElement?.id).toBe(inputs()[1].id);
  expect(alert).not.toHaveBeenCalled();
  // Errors that belong to fields raised no alert, even 24 of them. The added string has no field
  // to stand at, which is what brings the alert up.
  form.showValidationErrors([first, ...others, 'Brak przychodów']);
  expect([first.name, first.label, first.msg]).toEqual(['p1', 'Pole <b>p1', T.fieldRequired]);
  const [message, options] = alert.mock.calls[0];
  expect(options?.title).toBe('Znaleziono błędy');
  const { host } = mount(message);
  const lines = [...host.querySelectorAll('b')].map((element) => element.textContent);
  expect(lines).toHaveLength(20);
  expect(lines[0]).toBe('Pole <b>p1');
  // There are 25 messages, of which the first twenty are listed and the dots stand for the other
  // five, the added string among them. If the labels were parsed as markup, both the count of bold
  // elements and this text would differ.
  expect(host.textContent).toBe(`${lines.map((label) => `${label} - ${T.fieldRequired}`).join('')}...`);
  await expect.poll(() => document.activeElement?.id).toBe(inputs()[1].id);
});

test('a box that is bound to no member tells its owner of each press', async () => {
  const onChange = vi.fn();
  const { host } = mount(
    <BaseForm data={record()}>
      <CustomCheckBox label="Ulga na powrót" onChange={onChange} />
    </BaseForm>,
  );
  host.querySelector('input')!.click();
  await expect.poll(() => onChange.mock.calls).toEqual([[true, '']]);
});

test('the first error that has the focus is the one that stands first, whenever its field came', async () => {
  const draw = (...names: string[]) => (
    <BaseForm data={record()}>
      {names.map((name) => (
        <TextInputField key={name} name={name} required />
      ))}
    </BaseForm>
  );
  const { form, render } = mountForm(draw('b'));
  render(draw('a', 'b'));
  await expect.poll(() => inputs().length).toBe(2);
  // Errors come in the order in which the fields joined the form, b before a, while the focus
  // follows the order on the page and goes to a.
  expect(form.validate().map(({ name }) => name)).toEqual(['b', 'a']);
  await expect.poll(() => document.activeElement?.id).toBe(inputs()[0].id);
});

test('a page adds messages of its own, with and without a field', async () => {
  // The promise never settles, so the error at the field has to show while the alert is still
  // open.
  const alert = vi.spyOn(Dialogs, 'alert').mockReturnValue(new Promise(() => {}));
  const { form } = mountForm(
    <BaseForm data={record()}>
      <TextInputField name="name" />
    </BaseForm>,
  );
  form.showValidationErrors(['Brak przychodów', new FormErrorVO('Podaj imię', 'name')]);
  await expect.poll(errors).toEqual(['Podaj imię']);
  // The field has no label, so its message stands in the alert without the label and dash seen
  // with labelled fields.
  expect(mount(alert.mock.calls[0][0]).host.textContent).toBe('Brak przychodówPodaj imię');
});

test('of two fields with one name the other one stays when one goes', () => {
  const { form, render } = mountForm(<BaseForm data={record()} />);
  // These elements bring their own ref, which stores the current instance on form as now. A null
  // from React is skipped, and void keeps the callback from returning anything.
  const draw = (...keys: string[]) =>
    render(
      <BaseForm data={record()} ref={(instance) => void (instance && Object.assign(form, { now: instance }))}>
        {keys.map((key) => (
          <TextInputField key={key} name="name" label={key} required />
        ))}
      </BaseForm>,
    );
  const labels = () => (form as any).now.validate(false).map((error: any) => error.label);
  draw('a', 'b');
  // Two fields share a name but give one error, from the one that came last. When b goes, a must
  // answer for the name again, so removing a field may not simply clear the name.
  expect(labels()).toEqual(['b']);
  draw('a');
  expect(labels()).toEqual(['a']);
  // Here a leaves and c arrives in the same drawing, and the departure of a must not take c with
  // it.
  draw('c');
  expect(labels()).toEqual(['c']);
  draw();
  expect(labels()).toEqual([]);
});
