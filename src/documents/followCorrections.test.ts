import { expect, test, vi } from 'vitest';
import { FormActions } from '#actions/FormActions';
import { DataService } from '#data/DataService';
import { EdeklaracjaStatus } from '#data/EdeklaracjaStatus';
import { keyOf, readValue, writeValue } from '#data/itemStorage';
import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { FormFields } from '#model/FormFields';
import { basisOn } from '#pit/basis';
import { DaneKreatora } from '#pit/DaneKreatora';
import { addProfile } from '#testing/addProfile';
import { Dialogs } from '#ui/Dialogs';
import { findLastFiled, findNews } from './followCorrections';
import { documentOf, openDevice } from './testing';

const JAN = { pierwszeImie: 'Jan', nazwisko: 'Łoś', dataUrodzenia: '1990-01-01', PESEL: '90010112349' };
const EWA = { pierwszeImie: 'Ewa', nazwisko: 'Łoś', dataUrodzenia: '1992-02-02', PESEL: '92020212345' };
const OLA = { pierwszeImie: 'Ola', nazwisko: 'Ryś', dataUrodzenia: '2001-02-02', PESEL: '01220212345' };
const PIOTR = { pierwszeImie: 'Piotr', nazwisko: 'Ryś', dataUrodzenia: '2000-02-02', PESEL: '00220212345' };

/** A return, by what it refunds, and what became of it: the day on which it was sent, or printed. */
interface Return {
  refund?: number;
  who?: object;
  spouse?: object;
  typ?: string;
  Rok?: string;
  /** The place of the return that it corrects, among those before it. */
  of?: number;
  sent?: string;
  printed?: string;
  status?: number;
  test?: boolean;
  isRemoved?: boolean;
}

function open() {
  const service = openDevice();
  service.currentProfile = addProfile(service);
  return {
    service,
    told: vi.mocked(Dialogs.alert).mockResolvedValue(),
    asked: vi.mocked(Dialogs.confirm).mockResolvedValue(false),
    read: vi.spyOn(service, 'loadObject'),
  };
}

/** Stores a document as its wizard or editor does. */
async function store(form: DBForm, { printed, sent, status = 200, test = false }: Return = {}): Promise<DBForm> {
  DBHelpers.updateDBFormMetaHeader(form);
  if (printed) form.datePrint = new Date(printed);
  if (sent) form.meta_header.edekl = Object.assign(new EdeklaracjaStatus(), { status, test, dateSend: sent });
  await DataService.currentService!.addUpdateObject(DataService.TABLE_FORMS, form);
  return form;
}

/** Stores returns in their order, each under the name of its place. */
async function storeAll(returns: Return[]): Promise<DBForm[]> {
  const forms: DBForm[] = [];
  for (const described of returns) {
    const { of, refund: nadplata = 0, Rok = '2023', spouse, typ = '37', who = JAN } = described;
    const dane = Object.assign(new DaneKreatora(Rok, 1, true), { nadplata, ...(spouse && { sposobOpodatowania: 2 }) });
    Object.assign(dane.podatnikDane, who);
    Object.assign(dane.malzonekDane, spouse);
    if (of !== undefined) Object.assign(dane, basisOn(forms[of]));
    const form = Object.assign(documentOf(), { title: `nr ${forms.length}`, extraData: dane, forms: [new FormFields(typ)] });
    forms.push(await store(form, described));
  }
  return forms;
}

const FILED: Return = { refund: 1500, sent: '2024-02-01' };
const REFUSED = { status: 414, sent: '2024-02-02' };

test.each<[string, before: Return[], Return, difference?: number, told?: string]>([
  ['of the return that was filed', [FILED], { of: 0 }, 100],
  [
    'of one since which another correction was filed',
    [FILED, { of: 0, refund: 1100, sent: '2024-02-03' }],
    { of: 0 },
    500,
    'nr 1',
  ],
  ['of one since which one was refused', [FILED, { ...REFUSED, of: 0, refund: 1100 }], { of: 0 }, 100],
  ['of her husband’s', [FILED], { of: 0, who: EWA }, undefined, 'pierwsze takie zeznanie za 2023'],
  ['of her husband’s, which was removed', [{ ...FILED, isRemoved: true }], { of: 0, who: EWA }, undefined, 'pierwsze'],
  [
    'of her husband’s, after hers',
    [
      { ...FILED, who: EWA },
      { ...FILED, refund: 9 },
    ],
    { of: 1, who: EWA },
    100,
    'nr 0',
  ],
  ['of their parents’', [{ ...FILED, spouse: EWA }], { of: 0, who: PIOTR, spouse: OLA }, undefined, 'pierwsze'],
  ['of that of both, who change places', [{ ...FILED, spouse: EWA }], { of: 0, who: EWA, spouse: JAN }, 100],
  ['of that of both, now his alone', [{ ...FILED, spouse: EWA }], { of: 0 }, 100],
  ['of that of both, now hers alone', [{ ...FILED, spouse: EWA }], { of: 0, who: EWA }, undefined, 'pierwsze'],
  ['of his, now with another name', [FILED], { of: 0, who: { ...JAN, nazwisko: 'Ryś' } }, 100],
  ['of his, now with another number', [FILED], { of: 0, who: { ...JAN, czyPESEL: 1, NIP: '7012345671' } }, 100],
  ['of a PIT-37, now a PIT-28', [FILED], { of: 0, typ: '28' }, undefined, 'pierwsze'],
  ['of a PIT-37, now a PIT-36', [FILED], { of: 0, typ: '36' }, 100],
  ['of one that was refused since', [{ ...FILED, ...REFUSED }], { of: 0 }, undefined, 'pierwsze'],
  ['of a refused correction', [FILED, { ...REFUSED, of: 0, refund: 9 }], { of: 1 }, 100, 'nr 0'],
  [
    'of a refused correction of one on paper',
    [
      { refund: 1500, printed: '2024-02-01' },
      { ...REFUSED, of: 0 },
    ],
    { of: 1 },
    100,
    'nr 0',
  ],
  ['of one that was removed', [FILED, { ...FILED, of: 0, refund: 1100, isRemoved: true }], { of: 1 }, 500],
  ['of one on paper', [FILED, { of: 0, refund: 1100, printed: '2024-02-03' }], { of: 1 }, 500],
  [
    'of one on paper, since which another one was sent',
    [
      { refund: 1500, printed: '2024-02-01' },
      { of: 0, refund: 1100, sent: '2024-02-03' },
    ],
    { of: 0 },
    500,
    'nr 1',
  ],
  ['of one that was filed elsewhere, as he says himself', [], {}],
  ['of a filed one, as he says himself', [FILED], {}, 100, 'nr 0'],
])('a correction %s', async (_what, before, begun, difference, told) => {
  const { service, ...device } = open();
  const returns = await storeAll([...before, { refund: 1600, ...begun }]);
  const form = returns.pop()!;
  const dane = form.extraData!;
  if (begun.of === undefined) dane.CelZlozenia = 2;
  for (const [at, { isRemoved }] of before.entries()) {
    if (isRemoved) await service.deleteObject(DataService.TABLE_FORMS, returns[at], { permanent: true });
  }
  const tell = await findNews(form);
  expect([Boolean(tell), device.told.mock.calls.length]).toEqual([Boolean(told), 0]);
  expect(await tell?.()).toBe(told && true);
  expect([dane.difference(), dane.isCorrection()]).toEqual([difference, !told?.startsWith('pierwsze')]);
  if (told) expect(device.told.mock.lastCall![0]).toContain(told);
  // Whoever says then that it is a correction all the same is left in peace.
  if (!dane.isCorrection()) dane.CelZlozenia = 2;
  expect(await findNews(form)).toBe(null);
});

test.each<[string, filed: Return, second: Return, isHeld?: boolean]>([
  ['for the same year', {}, {}, true],
  ['of both', { spouse: EWA }, { who: EWA, spouse: JAN }, true],
  ['of both, and this one is hers', { spouse: EWA }, { who: EWA }],
  ['of her alone, and this one is of both', { who: EWA }, { spouse: EWA }],
  ['for another year', { Rok: '2022' }, {}],
  ['which was only a test', { test: true }, {}],
  ['which was refused', { status: 401 }, {}],
  ['of another kind', { typ: '38' }, {}],
  ['on the scale, and this one on it, too', {}, { typ: '36' }, true],
])('a first return after one that was filed %s', async (_what, filed, second, isHeld = false) => {
  const { asked } = open();
  const [first, form] = await storeAll([{ ...FILED, ...filed }, second]);
  const tell = await findNews(form);
  expect(Boolean(tell)).toBe(isHeld);
  if (!tell) return;
  const correct = vi.spyOn(FormActions, 'duplicate').mockImplementation(() => {});
  for (const answer of [null, true]) {
    asked.mockResolvedValue(answer);
    expect([await tell(), form.extraData!.CelZlozenia]).toEqual([false, 1]);
  }
  expect(correct.mock.calls).toMatchObject([[{ id: first.id }]]);
  // He has said that it has all of both.
  asked.mockResolvedValue(false);
  expect([await tell(), form.extraData!.difference(), await findNews(form)]).toEqual([true, -1500, null]);
});

test('who corrects a return begins with the last one that was filed, and no others are read', async () => {
  const { asked, read, service, told } = open();
  const [first, last, , printed, , damaged] = await storeAll([
    FILED,
    { of: 0, sent: '2024-02-12' },
    { of: 0, sent: '2024-02-13', status: 411 },
    { of: 1, printed: '2024-02-14' },
    { ...FILED, who: EWA },
    { of: 0 },
  ]);
  // One that is damaged hides no other.
  const key = keyOf(DataService.TABLE_FORMS, damaged.id, damaged.profile_id);
  writeValue(key, readValue(key)!.slice(0, -40), false);
  expect((await findLastFiled(first)).id).toBe(last.id);
  expect([asked.mock.lastCall![0], told.mock.lastCall![0]]).toEqual([
    expect.stringContaining('nr 3'),
    expect.stringContaining('nr 1'),
  ]);
  expect(read.mock.calls.some(([{ title }]) => title === 'nr 4')).toBe(false);
  asked.mockResolvedValue(true);
  expect((await findLastFiled(first)).id).toBe(printed.id);
  expect(await findLastFiled(printed)).toBe(printed);
  // It does not matter where they lie.
  await service.moveObject(DataService.TABLE_FORMS, last, { profileId: addProfile(service, 'Ewa').id });
  asked.mockResolvedValue(false);
  expect((await findLastFiled(first)).id).toBe(last.id);
});

test('a correction of another form goes back to the declaration from which it was begun, as long as it says that it is one', async () => {
  const { asked, told } = open();
  const header = { users: [{ g: 'osoba_firma1', gn: 1, NIPPESEL: JAN.PESEL }] };
  const file = async (form: DBForm, CelZlozenia: number, fate: Return = {}) => {
    form.meta_header.edeklHeader = { CelZlozenia };
    return store(form, fate);
  };
  const car = await file(documentOf('NIP7', header), 1, { sent: '2024-02-01' });
  const [first, second, otherCar] = [car, car, car].map(DBHelpers.duplicateDBForm);
  await file(otherCar, 1, { sent: '2024-02-02' });
  const ofOther = await file(DBHelpers.duplicateDBForm(otherCar), 2, { sent: '2024-02-03' });
  expect(await findLastFiled(car)).toBe(car);
  expect((await findLastFiled(otherCar)).id).toBe(ofOther.id);

  await file(second, 2);
  expect(await findNews(second)).toBe(null);
  await file(first, 2, { sent: '2024-02-04' });
  expect((await findLastFiled(car)).id).toBe(first.id);
  expect(told).toHaveBeenCalledTimes(2);
  // Whoever sends the second one takes the first one back.
  for (const answer of [false, true]) {
    asked.mockResolvedValue(answer);
    expect(await (await findNews(second))!()).toBe(answer);
  }
  expect(await findNews(second)).toBe(null);
  const begun = await file(DBHelpers.duplicateDBForm(ofOther), 2);
  for (const form of [ofOther, otherCar]) form.meta_header.edekl!.status = 414;
  await Promise.all([store(ofOther), store(otherCar)]);
  expect(await (await findNews(begun))!()).toBe(true);
  expect(asked.mock.lastCall![0]).toContain('Urząd nie przyjął');

  // Nobody knows what a form corrects that somebody has filled in anew.
  const anew = await file(documentOf('NIP7', header), 2, { sent: '2024-02-05' });
  expect((await findLastFiled(car)).id).toBe(anew.id);
  asked.mockResolvedValue(false);
  expect((await findLastFiled(car)).id).toBe(first.id);
});
