import { expect, test, vi } from 'vitest';
import { AppService } from '#data/AppService';
import { EdeklaracjeSettings } from '#model/EdeklaracjeSettings';
import { SettingsModel } from '#settings/SettingsModel';
import { mount } from '#testing/mount';
import { ReceiptMail } from './ReceiptMail';

test.each([
  [[1, 1, 0], 'jan@example.com', ''],
  // He would have to agree to adverts before he could send.
  [[1, 0, 0], '', 'jan@example.com'],
])(
  'an address known from before, with the consents %j, is offered as "%s"; taken out or not seen, "%s" is kept',
  async (consents, offered, kept) => {
    const answer = vi.spyOn(AppService, 'loadRODOZgody').mockResolvedValue({ data: JSON.stringify(consents) });
    SettingsModel.setProperty(SettingsModel.USER_EMAIL, 'jan@example.com');
    const settings = new EdeklaracjeSettings();
    const mail = { current: null as ReceiptMail | null };
    const { host } = mount(<ReceiptMail ref={mail} form={null} settings={settings} />);
    await expect.poll(() => answer.mock.calls.length).toBeGreaterThan(0);
    await expect.poll(() => host.querySelector('input')!.value).toBe(offered);
    expect(settings.mail).toBe(offered);
    Object.assign(settings, { mail: '', mailConfirm: '' });
    expect(await mail.current!.check()).toBe(true);
    expect(SettingsModel.getProperty(SettingsModel.USER_EMAIL) ?? '').toBe(kept);
  },
);
