import { expect, test, vi } from 'vitest';
import { ActionsTypes } from '#actions/ActionsTypes';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';
import { addProfile } from '#testing/addProfile';
import { getDBFormActions, getDefaultDBFormActions } from './documentMenu';
import { documentOf, openDevice } from './testing';

const { FORM_EDEKL, FORM_EDEKL_REFRESH, FORM_EDEKL_STATUS, ITEM_DUPLICATE, ITEM_MOVE, ITEM_RENAME, PAY_TAX_ONLINE } =
  ActionsTypes;
const titles = (forms: ReturnType<typeof documentOf>[], ...ids: string[]) =>
  getDBFormActions(forms, ids).map(({ title }) => title);
const sent = (status: number) => documentOf('37', { edekl: { status } });

test('the menu of a return, before and after it was sent', () => {
  openDevice();
  vi.spyOn(DeviceUtil, 'isDesktopNotIE').mockReturnValue(true);
  const menu = (form = documentOf()) =>
    getDefaultDBFormActions(form).flatMap((entry) => [
      entry.title,
      ...(entry.children ?? []).map(({ title }) => `- ${title}`),
      ...(entry.divider ? ['---'] : []),
    ]);
  const files = (receipt: string) => [
    'Podgląd',
    'Drukuj',
    'Pobierz',
    `- Pobierz plik PDF${receipt}`,
    '- Pobierz plik XML',
    'Wyślij',
    `- Wyślij mailem plik PDF${receipt}`,
    '- Wyślij mailem plik XML',
    '- Wyślij do serwisu plik XML',
    '---',
    'Utwórz kopię/korektę',
    'Zmień nazwę',
  ];
  expect(menu()).toEqual(['Wyślij e-Deklarację', 'Modyfikuj', '---', ...files(''), 'Usuń']);
  const locked = documentOf('37', { edekl: { status: 200 }, noneditable: true, nonremovable: true });
  expect(menu(locked)).toEqual(['200 wysłane poprawnie', '---', ...files(' z UPO')]);
  expect(menu(documentOf('37', { filled: false }))[0]).toBe('Kontynuuj tworzenie');
});

test.each([
  ['two declarations', () => [documentOf(), documentOf('NIP7')], 'Wyślij e-Deklaracje'],
  ['an audit file', () => [documentOf('JPK')], 'Wyślij plik JPK'],
  ['both kinds', () => [documentOf(), documentOf('JPK')], undefined],
  ['a sent one', () => [sent(200)], undefined],
  ['a refused one', () => [sent(413)], 'Wyślij e-Deklarację'],
])('whether and how %s can be sent', (_name, make, label) => {
  openDevice();
  expect(titles(make(), FORM_EDEKL)[0]).toBe(label);
});

test('a status is asked for while the gateway works on it; several documents share no status and no name', () => {
  openDevice();
  const ids = [FORM_EDEKL_STATUS, FORM_EDEKL_REFRESH, ITEM_RENAME, ITEM_DUPLICATE];
  expect(titles([sent(302)], ...ids)).toEqual(['302 przetwarzanie', 'Odśwież status e-Deklaracji', 'Zmień nazwę']);
  expect(titles([sent(413)], ...ids)).toEqual(['413 błąd wysyłki', 'Zmień nazwę']);
  expect(titles([sent(413), sent(413)], ...ids)).toEqual([]);
});

test('a document moves where there is another profile', () => {
  const service = openDevice();
  addProfile(service, 'Jan', 2023);
  expect(titles([documentOf()], ITEM_MOVE)).toEqual([]);
  addProfile(service, 'Anna', 2023);
  expect(titles([documentOf()], ITEM_MOVE)).toEqual(['Zmień profil']);
});

type Change = (dane: DaneKreatora) => unknown;
const owing =
  (doZaplaty: number, change?: Change): Change =>
  (dane) => [Object.assign(dane, { doZaplaty }), change?.(dane)];

test.each<[string, type: string | undefined, Change]>([
  ['nothing', undefined, owing(0)],
  ['1 zł', 'payTaxOnline', owing(1)],
  ['an amount below the limit', 'payTaxOnline', owing(4299)],
  ['an amount at the limit', undefined, owing(4300)],
  [
    'the tax of a PIT-28',
    'payTaxOnline',
    owing(0, (dane) => [(dane.aktywnaPit28 = true), (dane.sumyPodatnik.kwotaDoZaplaty_28 = 9)]),
  ],
  ['the tax of a PIT-38', 'payTaxOnline', owing(0, ({ sumyPodatnik }) => (sumyPodatnik.doZaplatyPit38 = 760))],
  ['the tax of a PIT-39', 'payTaxOnline', owing(0, ({ sumyPodatnik }) => (sumyPodatnik.pit39DoZaplaty = 760))],
  ['forms that exceed the limit together', undefined, owing(4000, ({ sumyPodatnik }) => (sumyPodatnik.doZaplatyPit38 = 760))],
  ['the tax of somebody abroad', undefined, owing(9, ({ podatnikDane }) => (podatnikDane.KodKraju = 'DE'))],
  ['a return without forms', undefined, owing(9, (dane) => (dane.arrAktywneDeklaracje = []))],
  ['a return that cannot be sent yet', undefined, owing(9, (dane) => (dane.Rok = '2024'))],
])('%s is paid online by: %s', (_name, type, change) => {
  openDevice();
  vi.spyOn(Config, 'SYMULATOR', 'get').mockReturnValue({ 2024: true });
  const form = documentOf();
  const dane = Object.assign(form.extraData!, { arrAktywneDeklaracje: ['PIT37'] });
  dane.podatnikDane.KodKraju = 'PL';
  change(dane);
  expect(getDBFormActions([form], [PAY_TAX_ONLINE])[0]?.action.type).toBe(type);
});

test('the partner takes payments of any amount for his own returns', () => {
  openDevice();
  vi.spyOn(Config, 'PELIDO_PAYMENT_AVAILABLE', 'get').mockReturnValue(true);
  const form = documentOf();
  Object.assign(form.extraData!, { doZaplaty: 4300, arrAktywneDeklaracje: ['PIT37'], pelidoID: 'a/b' });
  form.extraData!.podatnikDane.KodKraju = 'PL';
  expect(getDBFormActions([form], [PAY_TAX_ONLINE])[0].action.type).toBe('payTaxOnlinePelido');
});
