import { expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { BindableObject } from '#data/BindableObject';
import { Config } from '#settings/Config';
import { Dialogs } from '#ui/Dialogs';
import { PopupManager } from '#ui/PopupManager';
import { UIStore } from '#ui/UIStore';
import { mount } from '../testing/mount';
import { BaseForm } from './BaseForm';
import { CurrencyField } from './CurrencyField';
import { DateInputField } from './DateInputField';
import { TextInputField } from './TextInputField';

/** A test that asks which element has the focus would pass while the field itself knows nothing of it. */
test.each([
  [CurrencyField, '6000,,', '70000,5', 70000.5, '70 000,50'],
  [DateInputField, '05-01-2020', '31.2.2021', null, '31.2.2021'],
  [DateInputField, '05-01-2020', '20210201', '2021-02-01', '01-02-2021'],
  [TextInputField, 'Jan', ' Ewa ', 'Jan Ewa', 'Jan Ewa'],
] as const)('after an alert %o stores %o and then %o', async (Field: any, before, after, value, shown) => {
  const store = new UIStore();
  onTestFinished(() => store.dispose());
  vi.spyOn(Config, 'isMobile').mockReturnValue(false);
  Object.assign(Config, { APP_SHOWN: true, APP_TYPE: Config.APP_TYPE_ZELVO });
  const data: any = new BindableObject();
  mount(
    <>
      <BaseForm data={data}>
        <Field name="pole" trim />
      </BaseForm>
      <PopupManager />
    </>,
  );
  const input = document.querySelector('input')!;
  await userEvent.type(input, before);
  const box = page.getByRole('alertdialog');
  if (!box.query()) void Dialogs.alert('Chwileczkę');
  await userEvent.click(box.getByRole('button', { name: 'OK' }));
  await expect.element(box).not.toBeInTheDocument();
  // A person goes on a moment later.
  await new Promise((resolve) => setTimeout(resolve, 100));
  if (Field === DateInputField) input.select();
  await userEvent.keyboard(after);
  await userEvent.tab();
  await expect.poll(() => [data.pole, input.value]).toEqual([value, shown]);
});
