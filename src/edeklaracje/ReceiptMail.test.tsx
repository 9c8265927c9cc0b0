import { expect, test, vi } from 'vitest';
import { AppService } from '#data/AppService';
import { EdeklaracjeSettings } from '#model/EdeklaracjeSettings';
import { SettingsModel } from '#settings/SettingsModel';
import { mount } from '#testing/mount';
import { ReceiptMail } from './ReceiptMail';

test.each([
  [[1, 1, 0], 'jan@example.com'],
  // He would have to agree to adverts before he could send.
  [[1, 0, 0], ''],
])('an address known from before, with the consents %j, is offered as "%s"', async (consents, offered) => {
  const answer = vi.spyOn(AppService, 'loadRODOZgody').mockResolvedValue({ data: JSON.stringify(consents) });
  SettingsModel.setProperty(SettingsModel.USER_EMAIL, 'jan@example.com');
  const settings = new EdeklaracjeSettings();
  const { host } = mount(<ReceiptMail form={null} settings={settings} />);
  await expect.poll(() => answer.mock.calls.length).toBeGreaterThan(0);
  await expect.poll(() => host.querySelector('input')!.value).toBe(offered);
  expect(settings.mail).toBe(offered);
});
