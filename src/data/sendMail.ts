import { FaultVO } from '#lib/FaultVO';
import { BaseService } from '#net/BaseService';
import { Config } from '#settings/Config';

/** Hands a mail to the mail service, to be sent as the template has it. Any answer but "OK" is a refusal, in its own words. */
export async function sendMail(
  template: string,
  data: BodyInit,
  autoWaitTime: number,
  waitTitle = 'Wysyłanie wiadomości',
): Promise<void> {
  const answer = await BaseService.load<string>(Config.SECURE_URL + template, {
    data,
    absoluteUrl: true,
    responseType: 'text',
    waitTitle,
    autoWaitTime,
    timeoutDialog: true,
  });
  if (answer !== 'OK') throw new FaultVO(1, answer);
}
