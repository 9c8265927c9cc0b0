import { afterEach, expect, test, vi } from 'vitest';
import { Config, type Partner } from '#settings/Config';
import { SettingsModel } from '#settings/SettingsModel';
import { T } from '#texts/T';
import { OPPDef } from './OPPDef';
import { ZelvoCollections } from './ZelvoCollections';

afterEach(() => {
  Config.OPP_CONFIG = Config.PARTNER_CONFIG = null;
  Config.NATIVE_SHELL = false;
});

const makeOPP = (members: Partial<OPPDef>) => Object.assign(new OPPDef('9900000003'), members);
const inEdition = (partner: object) => {
  Config.PARTNER_CONFIG = partner as Partner;
};

test.each([
  // fixed goals, configured organisation's place of the goal, phone -> what goes into the return
  ['', null, false, 'akcja Ovira 23 online'],
  ['', 0, true, 'akcja Ovira 23 www mobi'],
  [' ', null, false, ''],
  ['Leczenie|Sprzęt', null, false, 'Leczenie online'],
  ['Leczenie|Sprzęt', 2, false, 'Sprzęt www online'],
  ['Leczenie|Sprzęt', 3, false, 'akcja Ovira 23 www online'],
  ['|Sprzęt', 'x', false, 'akcja Ovira 23 www online'],
])('fixed goals "%s", place %s, phone %s: "%s"', (cele_stale, place, phone, expected) => {
  if (place !== null) {
    Config.OPP_CONFIG = new OPPDef('9900000003');
    SettingsModel.setProperty(SettingsModel.OPP_CEL_STALY_NO, place);
  }
  Config.NATIVE_SHELL = phone;
  expect(makeOPP({ cele_stale }).cel_staly).toBe(expected);
  expect(makeOPP({ cele_stale }).cel_staly_pobierz(true)).toBe(`${expected} adopp`);
});

test('the Pertan edition has one fixed goal and its own participation', () => {
  inEdition({ pertan: true });
  const opp = makeOPP({ cele_stale: 'Leczenie', attrs: 1, attrs1: 0 });
  expect([opp.cel_staly, opp.udzial]).toEqual(['PIT bankowa akcja Ovira 23', 0]);
});

test.each([
  ['Ania|Staś', 2, 'Staś'],
  ['Ania|Staś', 3, ''],
  ['Ania|Staś', 0, ''],
  ['#', 1, ''],
  ['Wybiegi#', 1, 'Wybiegi'],
])('of the goals "%s" the link chose number %i: "%s"', (cele, place, expected) => {
  SettingsModel.setProperty(SettingsModel.OPP_CEL_NO, place);
  expect(makeOPP({ cele }).cel).toBe('');
  Config.OPP_CONFIG = new OPPDef('9900000003');
  expect(makeOPP({ cele }).cel).toBe(expected);
});

test('goals are offered while there is a choice and none is made', () => {
  const goals = (opp: OPPDef) => opp.celeDataProvider?.source.map(({ title }) => title);
  const opp = makeOPP({ cele: 'Ania|Staś' });
  expect(goals(opp)).toEqual(['Ania', 'Staś']);
  expect(opp.celeDataProvider!.findList('stas')).toHaveLength(1);
  expect(goals(makeOPP({ cele: 'Ania' }))).toBeUndefined();
  expect(goals(makeOPP({ cele: '#' }))).toBeUndefined();
  inEdition({ breviaPartner: 'paczka' });
  expect(goals(new OPPDef(OPPDef.OPP_BREVIA))).toHaveLength(3);
  SettingsModel.setProperty(SettingsModel.OPP_CEL_NO, 1);
  expect(goals(opp)).toBeUndefined();
});

test('what people are told of the choice, the promotion and their thanks', () => {
  expect(new OPPDef().program_wybor_text).toBe(T.dowolneOPP);
  expect(new OPPDef('1').program_wybor_text).toBe(T.niedowolneOPP);
  inEdition({ type: 'gmina' });
  expect(new OPPDef().program_wybor_text).toBe(T.niedowolneOPP);
  SettingsModel.setProperty(SettingsModel.OPP_ZMIANA, true);
  expect(new OPPDef('1').program_wybor_text).toBe(T.dowolneOPP);
  expect(OPPDef.promocja_1_proc_text('2')).toContain('został współfinansowany ze');
  expect(OPPDef.promocja_1_proc_text(3)).toBe('');
  expect(OPPDef.afterUPOMessage(OPPDef.OPP_SOLVIA)).toContain('Dziękujemy');
  expect(OPPDef.afterUPOMessage('1')).toBe('');
});

test('a commune’s organisations take the place of the list at once', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const collections = new ZelvoCollections();
  collections.initCustomOPPProvider([{ id: '9900000055', nazwa: 'Klub', cel_staly: 'x' }]);
  expect(collections.defOPP.getItemById('9900000055')).toMatchObject({ nazwa: 'Klub', payed: true });
});
