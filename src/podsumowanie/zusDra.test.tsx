import { beforeEach, expect, test, vi } from 'vitest';
import { SimpleCollection } from '#data/SimpleCollection';
import { BriskoCollections } from '#model/BriskoCollections';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { mount } from '../testing/mount';
import { InfoMessageDRA } from './InfoMessageDRA';
import { ZusDraHelper } from './ZusDraHelper';

const SUMS = {
  skladSpolKrajDzialGosp: 12_000,
  skladkiSpol: 9000,
  przychody_z_kwalifikowanych_praw_ip_box: 1000,
  koszty_z_kwalifikowanych_praw_ip_box: 400,
  przychPolskiLad4PlusUst153Limit: 85_000,
  sumDzial_28: 30_000,
  sumDzialSpolki_28: 5000,
};

/** A return whose spouse alone runs a business. */
function makeReturn(form: object): DaneKreatora {
  const dane = Object.assign(new DaneKreatora('2023', 1, true), { sposobOpodatowania: 2 }, form);
  Object.assign(dane.malzonekDane, { nazwisko: 'Nowak', PESEL: '86071212344' });
  Object.assign(dane.sumyMalzonek, SUMS, { DDzialalnoscGospodarcza: 1, przejscieRyczaltNajem: true });
  dane.sumyMalzonek.dzialGosp.dochDzialGosp = 50_000;
  const business = Object.assign(new DanePrzychody(), { typ: 'DDzialalnoscGospodarcza', nazwa: 'Nowak i Syn' });
  dane.przychodyMalzonek.source = [new DanePrzychody(), business];
  return dane;
}

beforeEach(() => {
  vi.spyOn(BriskoCollections, 'instance', 'get').mockReturnValue({ defDruki: new SimpleCollection() } as never);
});

test.each([
  ['PIT-36', {}, { pW12_4: true, pW12_5_subfield_1: 50_600, pW12_5_subfield_2: 12_000 }],
  ['PIT-36L', { podatekLiniowyDzialGosp: true }, { pW12_12: true, pW12_13_subfield_1: 135_600, pW12_13_subfield_2: 12_000 }],
  ['PIT-28', { aktywnaPit28: true }, { pW12_19: true, pW12_20_subfield_1: 120_000, pW12_20_subfield_2: 9000 }],
])('ZUS DRA takes income and contributions from a %s, and the question before it names them', (name, form, amounts) => {
  const dane = makeReturn(form);
  const [fields] = new ZusDraHelper(dane, 'malzonek').getZusDraForm().forms;
  const person = {
    pW2_3: '86071212344',
    pW2_6: 'Nowak i Syn',
    pW2_7: 'Nowak',
    p12_2: true,
    pW1_2_2: '2024-04-01',
    p13_1: '2024-02-15',
  };
  expect(fields).toMatchObject({ typ: '33270634', ...person, ...amounts });
  const written = Object.keys(fields).filter((field) => /_subfield_|^pW12_(4|12|19)$/.test(field));
  expect(written).toEqual(Object.keys(amounts));

  const { host } = mount(<InfoMessageDRA daneKreatora={dane} type="malzonek" />);
  expect(host.textContent).toContain(`z deklaracji ${name}:`);
  const [, income, contributions] = Object.values(amounts) as number[];
  for (const amount of [income, contributions]) {
    expect(host.textContent).toContain(`- ${ZelvoUtils.kwota(amount)} zł`);
  }
});

test('before contributions were settled by the year, ZUS DRA holds who pays them', () => {
  const dane = Object.assign(makeReturn({}), { Rok: '2021' });
  expect(dane.zusDraAvailable('malzonek')).toBe(true);
  const [fields] = new ZusDraHelper(dane, 'malzonek').getZusDraForm().forms;
  expect(fields).toMatchObject({ pW2_3: '86071212344', pW2_6: 'Nowak i Syn' });
  expect(Object.keys(fields).filter((field) => /^pW?12_|^pW1_2_2/.test(field))).toEqual([]);
});
