import { expect, test } from 'vitest';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { readScan } from './readScan';

test('what was read from a picture of a form is taken over, marked where it is uncertain', () => {
  const dane = new DaneKreatora('2023', 1, true);
  const income = new DanePrzychody('DPit11');
  const read = {
    przychStosPracy: { v: 60_000, q: '0.71' },
    kosztStosPracy: { v: 3000, q: '0.65' },
    firma_nazwa: { v: 'Budex', q: 'x' },
    firma_NIP: { v: '526-104-08-28', q: '0.5' },
    osoba_nazwisko: { v: 'Łoś', q: '0.6' },
    osoba_pierwszeImie: { v: 'Jan', q: '0.9' },
  };
  income.daneOCR = { result: read };
  readScan(dane, 'podatnik', income);
  expect(income).toMatchObject({ przychStosPracy: 60_000, kosztStosPracy: 3000, nazwa: 'Budex' });
  expect([income.errorFields, income.warningFields].map((fields) => Object.keys(fields!))).toEqual([['NIP'], ['kosztStosPracy']]);
  expect(dane.podatnikDane).toMatchObject({ nazwisko: '', pierwszeImie: 'Jan', errorFields: { nazwisko: expect.any(String) } });
});
