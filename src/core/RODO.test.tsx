import { createRef } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { AppService } from '#data/AppService';
import { FaultVO } from '#lib/FaultVO';
import { MailSettings } from '#model/MailSettings';
import { mount } from '#testing/mount';
import { Dialogs } from '#ui/Dialogs';
import { RODO } from './RODO';

const answers: Record<string, string> = {
  'new@example.pl': '',
  'known@example.pl': '[1,1,0]',
  'half@example.pl': '[1,0,0]',
  'blocked@example.pl': '[2,0,0]',
};
const form = createRef<RODO>();
let requests: string[];

beforeEach(() => {
  requests = [];
  vi.spyOn(Dialogs, 'alert').mockReturnValue(new Promise(() => {}));
  vi.spyOn(AppService, 'loadRODOZgody').mockImplementation(async (type, mail, marketing = false) => {
    requests.push(`${type} ${mail} ${marketing}`);
    if (!(mail in answers)) throw new FaultVO(503);
    return { data: answers[mail] };
  });
});

function show(mail: string, others: Partial<MailSettings> = {}, props: Partial<RODO['props']> = {}) {
  const data = Object.assign(new MailSettings(), { mail, mailConfirm: mail, ...others });
  mount(<RODO ref={form} data={data} required requiredDane {...props} />);
  return data;
}

test.each([
  ['new@example.pl', 3],
  ['half@example.pl', 1],
  ['known@example.pl', 0],
  ['blocked@example.pl', 0],
])('%s is asked for %i consents', async (mail, count) => {
  show(mail);
  await expect.poll(() => document.querySelectorAll('input[type=checkbox]').length).toBe(count);
  await expect.poll(() => document.querySelectorAll('.InlineNotifyItem').length).toBe(Number(mail.startsWith('blocked')));
  expect(requests).toEqual([`check ${mail} false`]);
});

test('one box gives all consents, which are recorded; another address has to give its own', async () => {
  const data = show('new@example.pl');
  await expect.poll(() => document.querySelector<HTMLElement>('input[type=checkbox]')!.click()).toBeUndefined();
  expect(data).toMatchObject({ all: true, service: true, marketing: true });
  await expect.poll(() => document.querySelectorAll('input:checked').length).toBe(3);
  expect(await form.current!.validateAndCheck()).toBe(true);
  expect(requests).toEqual(['check new@example.pl false', 'update new@example.pl true']);
  form.current!.getFieldByName('mail')!.dispatchChange('half@example.pl');
  expect(data).toMatchObject({ all: false, service: false, marketing: false });
  await expect.poll(() => document.querySelector('input[type=checkbox]')).toBeNull();
});

test.each<[mail: string, others: Partial<MailSettings>, props: Partial<RODO['props']>, isRight: boolean]>([
  ['known@example.pl', {}, {}, true],
  ['known@example.pl', { mailConfirm: 'KNOWN@example.pl' }, {}, true],
  ['new@example.pl', {}, {}, false],
  ['new@example.pl', { mailConfirm: 'NEW@example.pl' }, {}, false],
  ['new@example.pl', {}, { requiredDane: false }, true],
  ['known@example.pl', { mailConfirm: 'other@example.pl' }, {}, false],
  ['blocked@example.pl', {}, {}, false],
  ['pomoc@zelvo.example', {}, { requiredDane: false }, false],
  ['known@example.pl', { receiverMail: 'us@mf.gov.pl', receiverMailConfirm: 'us@mf.gov.pl' }, { receiver: true }, false],
])('whether %s may send with %o', async (mail, others, props, isRight) => {
  show(mail, others, props);
  expect(await form.current!.validateAndCheck()).toBe(isRight);
  expect(requests.some((request) => request.startsWith('update'))).toBe(isRight && props.requiredDane !== false);
  const isTold = () => Boolean(document.querySelector('.errorInfo:not(:empty)') || vi.mocked(Dialogs.alert).mock.calls.length);
  await expect.poll(isTold).toBe(!isRight);
});

test('without an answer of the service nothing is sent, and the next try asks again', async () => {
  show('down@example.pl');
  await expect(form.current!.validateAndCheck()).rejects.toMatchObject({ status: 503 });
  await expect(form.current!.validateAndCheck()).rejects.toMatchObject({ status: 503 });
  expect(requests).toEqual(Array(2).fill('check down@example.pl false'));
});
