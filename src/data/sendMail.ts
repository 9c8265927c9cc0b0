import type { FaultVO } from '#lib/FaultVO';
import type { ResultFunction } from '#lib/Operation';
import { request } from '#net/request';
import { Config } from '#settings/Config';

/** Hears why a mail was not sent: the mail service's own words, or what the request layer tells. */
export type MailFault = ((fault: FaultVO | { error: string }) => void) | null;

/** Hands a mail to the mail service, to be sent as the template has it. Any answer but "OK" is a refusal. */
export function sendMail(
  template: string,
  data: BodyInit,
  autoWaitTime: number,
  result: ResultFunction<'OK'> | null,
  fault: MailFault,
  waitTitle = 'Wysyłanie wiadomości',
): void {
  const onAnswer = (answer: string) => {
    if (answer === 'OK') result?.(answer);
    else fault?.({ error: answer });
  };
  const options = { data, absoluteUrl: true, responseType: 'text', waitTitle, autoWaitTime, timeoutDialog: true } as const;
  request(Config.SECURE_URL + template, onAnswer, fault, options);
}
