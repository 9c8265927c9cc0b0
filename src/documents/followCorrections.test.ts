import { expect, test, vi } from 'vitest';
import { DataService } from '#data/DataService';
import { EdeklaracjaStatus } from '#data/EdeklaracjaStatus';
import { DBForm } from '#model/DBForm';
import { FormFields } from '#model/FormFields';
import { DaneKreatora } from '#pit/DaneKreatora';
import { addProfile } from '#testing/addProfile';
import { Dialogs } from '#ui/Dialogs';
import { chooseCorrection, followCorrections } from './followCorrections';
import { openDevice } from './testing';

/** What became of a return: the day on which it was sent, or printed. */
type Fate = { sent: string } | { printed: string } | undefined;

async function store(title: string, nadplata: number, fate: Fate, corrected?: DBForm): Promise<DBForm> {
  const dane = new DaneKreatora('2023', corrected ? 2 : 1, true);
  Object.assign(dane, { nadplata }, corrected && { correctedId: corrected.extraData!.id, balanceBefore: 47 });
  const form = Object.assign(new DBForm(), { title, extraData: dane });
  if (fate && 'sent' in fate)
    form.meta_header.edekl = Object.assign(new EdeklaracjaStatus(), { status: 200, dateSend: fate.sent });
  if (fate && 'printed' in fate) form.datePrint = new Date(fate.printed);
  await DataService.currentService!.addUpdateObject(DataService.TABLE_FORMS, form);
  return form;
}

test('a correction counts from the last return that was filed', async () => {
  const service = openDevice();
  service.currentProfile = addProfile(service);
  const told = vi.mocked(Dialogs.alert).mockResolvedValue();
  const asked = vi.mocked(Dialogs.confirm).mockResolvedValue(false);
  const first = await store('PIT-37', 47, { sent: '2024-02-01' });
  await store('PIT-37 of somebody else', 5, { sent: '2024-02-20' });
  const begun = await store('PIT-37 [1]', 100, undefined, first);
  expect(await followCorrections(first, true)).toBe(first);
  expect(await followCorrections(begun, false)).toBe(begun);
  expect(told).not.toHaveBeenCalled();

  // Both were begun from the first one, on two devices.
  await store('PIT-37 [2]', 1000, { sent: '2024-02-10' }, first);
  const last = await store('PIT-37 [3]', 1100, { sent: '2024-02-12' }, first);
  expect((await followCorrections(first, true)).id).toBe(last.id);
  expect(told.mock.lastCall![0]).toContain('PIT-37 [3]');
  // To be refunded are 100 zł less what has come since, and not less the 47 of the first one.
  await followCorrections(begun, false);
  expect([begun.extraData!.difference(), told.mock.calls.length]).toEqual([100 - 1100, 2]);
  await followCorrections(begun, false);
  expect(told).toHaveBeenCalledTimes(2);

  const printed = await store('PIT-37 [4]', 900, { printed: '2024-02-14' }, last);
  expect((await followCorrections(first, true)).id).toBe(last.id);
  asked.mockResolvedValue(true);
  expect((await followCorrections(first, true)).id).toBe(printed.id);
  // Handed in on paper it is the last one, whatever was sent before.
  const next = await store('PIT-37 [5]', 950, undefined, printed);
  await followCorrections(next, false);
  expect([next.extraData!.correctedId, next.extraData!.balanceBefore]).toEqual([printed.extraData!.id, 47]);
});

test('a correction of another form begins with the one that the user knows to be the last', async () => {
  const service = openDevice();
  service.currentProfile = addProfile(service);
  const storeForm = async (title: string, purpose: string, dateSend: string, typ = 'NIP7') => {
    const fields = Object.assign(new FormFields(typ), { p6: purpose });
    const form = Object.assign(new DBForm(), { title, forms: [fields] });
    form.noteForms();
    form.meta_header.edekl = Object.assign(new EdeklaracjaStatus(), { status: 200, dateSend });
    await service.addUpdateObject(DataService.TABLE_FORMS, form);
    return form;
  };
  const first = await storeForm('NIP-7 Jan', '1', '2024-02-01');
  const correction = await storeForm('NIP-7 Jan [1]', '2', '2024-02-02');
  await storeForm('NIP-7 Jan [2]', '1', '2024-02-03');
  const ofAnother = await storeForm('NIP-7 Jan [3]', '2', '2024-02-04');
  await storeForm('NIP-7 Ewa', '2', '2024-02-05');
  await storeForm('NIP-7 Jan [4]', '2', '2024-02-06', 'JPK');
  const choose = async (form: DBForm, ...answers: (boolean | null)[]) => {
    const asked = vi.mocked(Dialogs.confirm).mockReset();
    for (const answer of answers) asked.mockResolvedValueOnce(answer);
    const chosen = await chooseCorrection(form, { fields: form.forms[0], id: 'p6' });
    expect(asked).toHaveBeenCalledTimes(answers.length);
    return chosen?.id;
  };
  expect(await choose(first, false, true)).toBe(correction.id);
  expect(await choose(first, false, false)).toBe(first.id);
  expect(await choose(first, null)).toBeUndefined();
  expect(await choose(correction, false)).toBe(correction.id);
  expect(await choose(ofAnother)).toBe(ofAnother.id);
});
