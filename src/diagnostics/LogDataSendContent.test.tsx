import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { RODO } from '#core/RODO';
import { AppService } from '#data/AppService';
import { FaultVO } from '#lib/FaultVO';
import { DBForm } from '#model/DBForm';
import { Config } from '#settings/Config';
import { ZelvoModel } from '#settings/ZelvoModel';
import { mount } from '#testing/mount';
import { Dialogs } from '#ui/Dialogs';
import { LogDataSendContent } from './LogDataSendContent';

const BOX = 'Dołącz dane swoich dokumentów';

test.each([true, false])('documents go along with a report: %s', async (isAsked) => {
  vi.spyOn(Config, 'isZelvo').mockReturnValue(true);
  vi.spyOn(RODO.prototype, 'validateAndCheck').mockResolvedValue(true);
  vi.spyOn(Dialogs, 'showNotify').mockReturnValue();
  const send = vi.spyOn(AppService, 'utilsSendError').mockRejectedValueOnce(new FaultVO(1, 'oj')).mockResolvedValueOnce();
  ZelvoModel._tempLastFormEdit = Object.assign(new DBForm(), { title: 'PIT-37' });
  const onComplete = vi.fn();
  mount(<LogDataSendContent description="Ups <b>coś</b>" onComplete={onComplete} />);
  await expect.element(page.getByLabelText(BOX)).not.toBeChecked();
  if (isAsked) await page.getByLabelText(BOX).click({ force: true });

  const button = page.getByRole('button', { name: 'Wyślij' });
  await button.click();
  await expect.poll(() => vi.mocked(Dialogs.showNotify).mock.lastCall?.[1]?.style).toBe('error');
  expect(onComplete).not.toHaveBeenCalled();
  // The report is still there, and may be sent again.
  await new Promise((resolve) => setTimeout(resolve, 500));
  await button.click();
  await expect.poll(() => onComplete.mock.calls.length).toBe(1);
  const { files, includeAll, message } = send.mock.lastCall![0];
  expect([message, includeAll, files!.map(({ fileName }) => fileName)]).toEqual(['Ups coś', isAsked, isAsked ? ['PIT-37'] : []]);
  ZelvoModel._tempLastFormEdit = null;
});
