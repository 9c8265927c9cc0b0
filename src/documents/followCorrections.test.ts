import { expect, test, vi } from 'vitest';
import { FormActions } from '#actions/FormActions';
import { DataService } from '#data/DataService';
import { EdeklaracjaStatus } from '#data/EdeklaracjaStatus';
import type { DBForm } from '#model/DBForm';
import { DBHelpers } from '#model/DBHelpers';
import { FormFields } from '#model/FormFields';
import { DaneKreatora } from '#pit/DaneKreatora';
import { addProfile } from '#testing/addProfile';
import { Dialogs } from '#ui/Dialogs';
import { countFromLast, findLastFiled, maySend } from './followCorrections';
import { documentOf, openDevice } from './testing';

/** What became of a document: the day on which it was sent, or printed. */
type Fate = { sent?: string; printed?: string; status?: number; test?: boolean };

function open() {
  const service = openDevice();
  service.currentProfile = addProfile(service);
  return {
    told: vi.mocked(Dialogs.alert).mockResolvedValue(),
    asked: vi.mocked(Dialogs.confirm).mockResolvedValue(false),
    read: vi.spyOn(service, 'loadObject'),
  };
}

/** Stores a document as its wizard or editor does. */
async function store(
  form: DBForm,
  { printed, sent, status = 200, test = false }: Fate = {},
  corrected?: DBForm,
): Promise<DBForm> {
  DBHelpers.updateDBFormMetaHeader(form);
  if (corrected) form.correct(corrected);
  if (printed) form.datePrint = new Date(printed);
  const { temp_kreatorRok: year } = form;
  const state = { status, test, year, taxpayers: form.listTaxpayers(), dateSend: sent };
  if (sent) form.meta_header.edekl = Object.assign(new EdeklaracjaStatus(), state);
  await DataService.currentService!.addUpdateObject(DataService.TABLE_FORMS, form);
  return form;
}

/** A return, by what it refunds. */
const returnOf = (title: string, nadplata: number) =>
  Object.assign(documentOf(), { title, extraData: Object.assign(new DaneKreatora('2023', 1, true), { nadplata }) });

test('a correction counts from the last return that was filed, until it is sent, and reads no others', async () => {
  const { asked, read, told } = open();
  const first = await store(returnOf('PIT-37 Jan Łoś', 47), { sent: '2024-02-01' });
  await store(returnOf('PIT-37 korekta Ewa Łoś', 5), { sent: '2024-02-20' });
  const begun = await store(returnOf('PIT-37 korekta Jan Łoś', 100), {}, first);
  expect(await findLastFiled(first)).toBe(first);
  expect([await countFromLast(begun), await maySend(begun)]).toEqual([false, true]);
  expect(told).not.toHaveBeenCalled();

  // All were begun from the first one, on several devices.
  await store(returnOf('Zeznanie Jana', 1000), { sent: '2024-02-10' }, first);
  const last = await store(returnOf('PIT-37 korekta Jan Łoś [1]', 1100), { sent: '2024-02-12' }, first);
  await store(returnOf('PIT-37 korekta Jan Łoś [2]', 1), { sent: '2024-02-13', status: 411 }, first);
  expect((await findLastFiled(first)).id).toBe(last.id);
  expect(told.mock.lastCall![0]).toContain('PIT-37 korekta Jan Łoś [1]');
  // To be refunded are 100 zł less what has come since, and not less the 47 of the first one.
  expect([await maySend(begun), begun.zelvoReturn!.difference(), told.mock.calls.length]).toEqual([false, 100 - 1100, 2]);
  expect([await maySend(begun), told.mock.calls.length]).toEqual([true, 2]);
  expect(read.mock.calls.some(([{ title }]) => title!.includes('Ewa'))).toBe(false);

  const printed = await store(returnOf('PIT-37 korekta Jan Łoś [3]', 900), { printed: '2024-02-14' }, last);
  expect((await findLastFiled(first)).id).toBe(last.id);
  asked.mockResolvedValue(true);
  expect((await findLastFiled(first)).id).toBe(printed.id);
  // Handed in on paper it is the last one, whatever was sent before.
  const next = await store(returnOf('PIT-37 korekta Jan Łoś [4]', 950), {}, printed);
  expect([await countFromLast(next), next.zelvoReturn!.difference()]).toEqual([false, 50]);
});

test('a correction of another form begins with the last one, too', async () => {
  const { told } = open();
  const first = await store(documentOf('NIP7'), { sent: '2024-02-01' });
  const correction = await store(documentOf('NIP7'), { sent: '2024-02-02' }, first);
  await store(documentOf('NIP7'), { sent: '2024-02-03' });
  expect((await findLastFiled(first)).id).toBe(correction.id);
  expect((await findLastFiled(correction)).id).toBe(correction.id);
  expect(told).toHaveBeenCalledOnce();
});

const JAN = { pierwszeImie: 'Jan', nazwisko: 'Łoś', dataUrodzenia: '1990-01-01', PESEL: '90010112349' };
const EWA = { pierwszeImie: 'Ewa', nazwisko: 'Łoś', dataUrodzenia: '1992-02-02' };
const JOINT = { sposobOpodatowania: 2 };
type Settled = { typ?: string; Rok?: string; who?: object; spouse?: object };

function settled({ Rok = '2023', spouse, typ = '37', who = JAN }: Settled): DBForm {
  const form = Object.assign(returnOf(`PIT-${typ}`, 0), { forms: [new FormFields(typ)] });
  Object.assign(form.extraData!, { Rok }, spouse && JOINT);
  Object.assign(form.extraData!.podatnikDane, who);
  Object.assign(form.extraData!.malzonekDane, spouse);
  return form;
}

test.each<[string, isHeld: boolean, filed: Settled & Fate, sent?: Settled]>([
  ['his own', true, {}],
  ['his own, with his number as a taxpayer', true, {}, { who: { ...JAN, PESEL: null, NIP: '7012345671' } }],
  ['his own, and this one is of both', true, {}, { spouse: EWA }],
  ['that of both, and this one names her first', true, { spouse: EWA }, { who: EWA, spouse: JAN }],
  ['that of both, and this one is hers', false, { spouse: EWA }, { who: EWA }],
  ['hers, and this one is of both', false, { who: EWA }, { spouse: EWA }],
  ['his wife’s', false, { who: EWA }],
  ['of another year', false, { Rok: '2022' }],
  ['a test', false, { test: true }],
  ['refused', false, { status: 401 }],
  ['a PIT-36L', false, { typ: '36L' }],
  ['a PIT-38', false, { typ: '38' }],
  ['a PIT-37, and this one is a PIT-28', false, {}, { typ: '28' }],
])('a PIT-36 beside a PIT-37 that was filed: %s', async (_what, isHeld, filed, sent) => {
  const { asked } = open();
  const other = await store(settled(filed), { sent: '2024-02-01', ...filed });
  const form = await store(settled({ typ: '36', ...sent }));
  expect(await maySend(form)).toBe(!isHeld);
  expect(asked).toHaveBeenCalledTimes(Number(isHeld));
  if (!isHeld) return;
  // He has said that it has all of both.
  expect(form.zelvoReturn).toMatchObject({ CelZlozenia: 2, correctedId: other.extraData!.id });
  expect(await maySend(form)).toBe(true);
});

test('who has not entered everything goes on from the return that was filed', async () => {
  const { asked } = open();
  const correct = vi.spyOn(FormActions, 'duplicate').mockImplementation(() => {});
  const filed = await store(settled({}), { sent: '2024-02-01' });
  const form = await store(settled({ typ: '36' }));
  for (const answer of [null, true]) {
    asked.mockResolvedValue(answer);
    expect([await maySend(form), form.zelvoReturn!.CelZlozenia]).toEqual([false, 1]);
  }
  expect(correct.mock.calls).toMatchObject([[{ id: filed.id }]]);
});
