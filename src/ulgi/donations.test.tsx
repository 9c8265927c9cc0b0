import { createRef } from 'react';
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { AppService } from '#data/AppService';
import type { BaseForm } from '#fields/BaseForm';
import { ContentContext } from '#kreator/content/ContentContext';
import { ContentForm } from '#kreator/content/ContentForm';
import { DaneDarowizny } from '#pit/DaneDarowizny';
import { DaneKreatora } from '#pit/DaneKreatora';
import { mount } from '../testing/mount';
import { donation, purposesOf } from './KreatorUlgaDarowiznyDane';
import { donations } from './KreatorUlgaDarowiznyPodsumowanie';

const forms = {
  'PIT-36': { sumyPodatnik: { DPit11: 1, DNajem: 1 } },
  'PIT-37': { sumyPodatnik: { DPit11: 1 } },
  'PIT-36L': { podatekLiniowyDzialGosp: true },
};

test.each<[rok: string, form: keyof typeof forms, purposes: number[]]>([
  ['2018', 'PIT-36', [1, 3, 4, 2]],
  ['2021', 'PIT-37', [1, 3, 4, 2, 6, 7, 8]],
  ['2023', 'PIT-37', [1, 3, 4, 2, 8]],
  ['2023', 'PIT-36', [1, 3, 4, 2, 5, 8]],
  ['2019', 'PIT-36L', [2, 5]],
  ['2021', 'PIT-36L', [2, 5, 6, 7]],
  ['2023', 'PIT-36L', [2, 5]],
])('%s, %s: purposes %j', (rok, form, purposes) => {
  const dane = new DaneKreatora(rok, 1, true);
  const { sumyPodatnik, ...entered } = { sumyPodatnik: {}, ...forms[form] };
  Object.assign(dane, entered);
  Object.assign(dane.sumyPodatnik, sumyPodatnik);
  expect(purposesOf(dane).map(({ id }) => id)).toEqual(purposes);
});

test('a donation of an earlier return needs its purpose and its amount anew', () => {
  const dane = new DaneKreatora('2023', 1, true);
  const data = Object.assign(new DaneDarowizny(), { cel: 6, nazwa: 'Szpital' });
  dane.darowiznyArr.push(data);
  const screen = { disposed: false, forceUpdate: vi.fn() };
  const errors = () => donations.check!(new ContentContext({ dane } as never, dane, 'podatnik', screen));
  expect(errors()).toEqual(['Podaj kwoty darowizn lub usuń je z listy']);

  const page = new ContentContext({ dane } as never, data, 'podatnik', screen);
  donation.open!(page);
  expect([data.cel, data.kraj]).toEqual([undefined, 'PL']);
  for (const [cel, typ] of [
    [4, 'DKrew'],
    [8, 'DDarowizna'],
  ] as const) {
    data.cel = cel;
    donation.change!(page, 'cel', cel);
    expect(data.typ).toBe(typ);
  }
  data.kwotaPodatnik = 100;
  expect(errors()).toEqual([]);
});

test.each([
  ['PL', '10-115', 'Olsztyn'],
  ['DE', '10115', undefined],
])('an institution in %s has the post code %s', async (kraj, code, town) => {
  vi.spyOn(AppService, 'utilsPostCode').mockResolvedValue({ Poczta: 'Olsztyn' } as never);
  const dane = new DaneKreatora('2017', 1, true);
  const data = Object.assign(new DaneDarowizny(), { cel: 1, kraj });
  const page = new ContentContext<DaneDarowizny>({ dane } as never, data, 'podatnik', { disposed: false, forceUpdate() {} });
  donation.open!(page);
  const { host } = mount(<ContentForm ref={createRef<BaseForm>()} content={donation} page={page} />);
  await userEvent.type(host.querySelector('[data-testid=textInputField_KodPocztowy]')!, '10115');
  await expect.poll(() => [data.KodPocztowy, data.Poczta]).toEqual([code, town]);
});
