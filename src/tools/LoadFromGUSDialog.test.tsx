import { expect, test, vi } from 'vitest';
import { AppService } from '#data/AppService';
import { FaultVO } from '#lib/FaultVO';
import { press, type } from '#testing/controls';
import { Dialogs } from '#ui/Dialogs';
import { mount } from '../testing/mount';
import { LoadFromGUSDialog } from './LoadFromGUSDialog';

test('a company is looked up by the chosen number alone; the dialog stays until one is found', async () => {
  vi.spyOn(Dialogs, 'alert').mockReturnValue(new Promise(() => {}));
  const find = vi.spyOn(AppService, 'utilsGUS').mockRejectedValueOnce(new FaultVO(1)).mockResolvedValueOnce({ title: 'Parafia' });
  const onClose = vi.fn();
  const { host } = mount(<LoadFromGUSDialog onClose={onClose} />);
  const input = () => host.querySelector<HTMLInputElement>('input:not([type=radio])')!;
  type(input(), '123-456-32-18');
  press('Pobierz dane');
  press('KRS');
  await expect.poll(() => input().value).toBe('');
  type(input(), '0000123456');
  // A second press right after the first one is taken for a double click.
  await expect.poll(() => press('Pobierz dane') ?? find.mock.calls.length).toBe(2);
  expect(find.mock.calls.map(([numbers]) => numbers)).toEqual([{ nip: '1234563218' }, { krs: '0000123456' }]);
  await expect.poll(() => onClose.mock.calls.map((call) => call.slice(0, 2))).toEqual([[true, { title: 'Parafia' }]]);
});
