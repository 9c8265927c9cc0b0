import { expect, test } from 'vitest';
import { DBForm } from '#model/DBForm';
import { DaneKreatora } from '#pit/DaneKreatora';
import { mount } from '#testing/mount';
import { Receipt } from './Receipt';

test('where to transfer the tax is offered with the receipt of a return that has some to pay, and of no other form', () => {
  const due = new DaneKreatora('2023');
  due.podatnikDane.KodUrzedu = '1435';
  due.suma_do_zaplaty_zwrotu = () => 300;
  const offers = [due, null].map((extraData) => {
    const { host } = mount(<Receipt form={Object.assign(new DBForm(), { extraData })} onAction={() => {}} />);
    return host.textContent!.includes('dane do przelewu');
  });
  expect(offers).toEqual([true, false]);
});
