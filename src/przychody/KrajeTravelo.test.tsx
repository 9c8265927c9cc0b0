/*
 * Mounts the form on data restored from their stored shape and commits three times: without
 * consent, with a request that fails, and with one that succeeds. The network and the notices are
 * mocked, so the test looks at the address asked for and at whether the window closes.
 */
import { expect, test, vi } from 'vitest';
import { DBPersonCompany } from '#data/DBPersonCompany';
import { FaultVO } from '#lib/FaultVO';
import { BaseService } from '#net/BaseService';
import { Dialogs } from '#ui/Dialogs';
import { mount } from '../testing/mount';
import { KrajeTravelo } from './KrajeTravelo';

test('the partner hears of a taxpayer who agrees, whatever he is called, and again after a failure', async () => {
  // The slash, spaces, `#`, `?` and Polish letters would each upset a path if they went into it as
  // they are.
  const person = { pierwszeImie: 'Jan/J.', nazwisko: 'Łoś #1?', phone: '600 100 200', mail: 'jan@poczta.example' };
  const data = new DBPersonCompany();
  // As it was stored with the return when he typed it.
  data.deserialize(JSON.parse(JSON.stringify(Object.assign(new DBPersonCompany(), person).serialize())));
  // The first request is refused and later ones succeed, which lets the same page be committed
  // again.
  const load = vi.spyOn(BaseService, 'load').mockRejectedValueOnce(new FaultVO(400)).mockResolvedValue('');
  const notify = vi.spyOn(Dialogs, 'showNotify').mockReturnValue();
  vi.spyOn(Dialogs, 'alert').mockResolvedValue();
  const onClose = vi.fn();
  // React calls the ref with null on unmounting; `next ?? page` then keeps the last instance.
  let page!: KrajeTravelo;
  const { host } = mount(
    <KrajeTravelo data={data} countryCode="NL" onClose={onClose} ref={(next) => void (page = next ?? page)} />,
  );
  page.commit();
  expect(load).not.toHaveBeenCalled();

  host.querySelector<HTMLInputElement>('[type=checkbox]')!.click();
  page.commit();
  await expect.poll(() => notify.mock.calls.map(([text]) => text)).toEqual(['Nie udało się wysłać wiadomości do Travelo']);
  expect(onClose).not.toHaveBeenCalled();
  page.commit();
  await expect.poll(() => onClose.mock.calls.length).toBe(1);
  // The slash in the name has become a space, and the rest is percent-encoded.
  expect(load.mock.lastCall![0]).toMatch(
    /\/brisko\/travelo\/[\da-f]{32}\/jan%40poczta\.example\/600%20100%20200\/Jan%20J\.%20%C5%81o%C5%9B%20%231%3F\/Holandia$/,
  );
});
