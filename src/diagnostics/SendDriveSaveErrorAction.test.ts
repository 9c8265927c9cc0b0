import { strFromU8, unzipSync } from 'fflate';
import { expect, test, vi } from 'vitest';
import { ActionCommands } from '#actions/ActionCommands';
import { SendDriveSaveErrorActionVO } from '#actions/vo/SendDriveSaveErrorActionVO';
import { DBForm } from '#model/DBForm';
import { Dialogs } from '#ui/Dialogs';
import { SendDriveSaveErrorAction } from './SendDriveSaveErrorAction';

test('returns that the drive does not take can be kept as form files', async () => {
  vi.spyOn(Dialogs, 'multipleChoice').mockResolvedValue('ok');
  const download = vi.spyOn(ActionCommands, 'downloadFile').mockResolvedValue(null);
  const forms = ['PIT-37', 'PIT-36'].map((title) => Object.assign(new DBForm(), { title }));
  const action = new SendDriveSaveErrorActionVO().assign({ forms, faultStatus: 503 });
  await Object.assign(new SendDriveSaveErrorAction(), { action }).execute();
  const [[bytes, name]] = download.mock.calls;
  const files = Object.entries(unzipSync(bytes));
  expect([name, files.length]).toEqual(['dane-zelvo', 2]);
  for (const [at, [file, content]] of files.entries()) {
    expect(file).toContain(`${forms[at].id}.zelvo`);
    expect(strFromU8(content)).toContain(forms[at].title);
  }
});
