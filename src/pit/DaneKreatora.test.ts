/*
 * Checks DaneKreatora, the object that holds a whole tax return, together with its lists of
 * incomes, children and donations. `beforeAll` fills the type table of XMLUtil, which the XML
 * round trips need to rebuild objects, and `afterAll` empties it. The tests take a plain return
 * from `newReturn` or a filled one from `fullReturn`. Some send it through JSON or XML and compare
 * both ends; the others set members directly and look at totals, choice of form, hints and what
 * clearing leaves behind.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { BindableObject } from '#data/BindableObject';
import { DBPersonCompany } from '#data/DBPersonCompany';
import { MetaHeader } from '#data/MetaHeader';
import { SimpleCollection } from '#data/SimpleCollection';
import { XMLUtil } from '#data/XMLUtil';
import { ZelvoPITBR } from '#model/formRecords';
import { pitRecordTypes } from '#model/recordTypes';
import { Config } from '#settings/Config';
import { DaneDarowizny } from './DaneDarowizny';
import { DaneDziecko } from './DaneDziecko';
import { DaneKreatora } from './DaneKreatora';
import { DanePrzychody } from './DanePrzychody';
import { DaneWierzycielDluznik } from './DaneWierzycielDluznik';
import { DaneWyplataZagranica } from './DaneWyplataZagranica';
import { SumyPrzychody } from './SumyPrzychody';
import { TwojEpitInput } from './TwojEpitInput';
import { TwojEpitResult } from './TwojEpitResult';

beforeAll(() => {
  XMLUtil.init(SimpleCollection);
  Object.assign(XMLUtil.DATA_TYPES, pitRecordTypes, {
    Array,
    Object,
    'mx.collections.ArrayCollection': SimpleCollection,
    'com.kavel.data.DBPersonCompany': DBPersonCompany,
    'com.kavel.data.MetaHeader': MetaHeader,
  });
});

afterAll(() => {
  // Empties the shared table in place instead of replacing it. `Object.keys` has already copied
  // the names, so deleting during the loop skips none.
  for (const name of Object.keys(XMLUtil.DATA_TYPES)) delete XMLUtil.DATA_TYPES[name];
});

/**
 * The third argument asks for first values. `new DaneKreatora()` without arguments leaves them
 * out, which suits a return that is about to be read from storage.
 */
const newReturn = (year = '2023') => new DaneKreatora(year, 1, true);
/** What a return holds; null, empty and unset members all hold nothing. */
const contentOf = (dane: DaneKreatora) =>
  JSON.parse(JSON.stringify(dane.serialize(), (_, value) => (value === '' ? null : value) ?? undefined));
/**
 * Gives text, so that two returns can be compared with `toBe` down to the order of their members.
 */
const asXML = (dane: DaneKreatora) => XMLUtil.printXML(XMLUtil.buildXML(dane.serializeToXML(), 'extraData'));

/**
 * The result arrives in a callback, which has to run before `deserializeXML` returns; otherwise
 * `read` would still be undefined at the end.
 */
function fromXML(xml: string): DaneKreatora {
  let read: any;
  XMLUtil.deserializeXML(xml, (tree) => {
    // `extraData` is the root name that `asXML` passes to `buildXML`; the two must agree.
    read = XMLUtil.normalizeResult(tree.extraData);
  });
  return read;
}

/** A joint return with everything that a wizard can put into lists. */
function fullReturn(): DaneKreatora {
  const dane = newReturn();
  dane.sposobOpodatowania = 2;
  dane.contactPhone = '600100200';
  // The ampersand and the Polish letters make the round trips prove that such text survives being
  // written as XML.
  Object.assign(dane.podatnikDane, { pierwszeImie: 'Anna', nazwisko: 'Żółć & Syn', PESEL: '80010112340' });
  dane.podatnikDane.dataUrodzenia = '1980-01-01';
  dane.podatnikDane.title = 'Anna Żółć';
  dane.twojEpitPodatnikCheck = 1;
  dane.twojEpitMalzonekCheck = 0;
  dane.twojEpitPodatnikInput = new TwojEpitInput();
  dane.arrAktywneDeklaracje = ['PIT37', 'PIT38_M'];
  dane.informacje = new SimpleCollection(['Koszty ograniczono do limitu']);
  // Twelve entries, because numbers of two digits sort differently as text: 'item10' comes before
  // 'item2'. With ten or fewer, a reader that mixes up the order would go unnoticed.
  for (let n = 0; n < 12; n++) {
    dane.przychodyPodatnik.addItem(
      Object.assign(new DanePrzychody('DPit11', `Firma ${n}`), { przychStosPracy: n + 0.1, przychArt20_1: n }),
    );
    dane.dzieci.addItem(Object.assign(new DaneDziecko(), { pierwsze_imie: `Dziecko ${n}`, data_urodzenia: '2015-06-01' }));
  }
  dane.darowiznyArr.addItem(Object.assign(new DaneDarowizny(), { cel: 1, kwotaPodatnik: 50 }));
  // A list inside an entry of another list, so that nesting is covered too.
  dane.przychodyPodatnik.source[0].wyplatyZagranica.addItem(Object.assign(new DaneWyplataZagranica(), { kwotaWyplaty: 900 }));
  Object.assign(dane, { danePITBRPodatnik: Object.assign(new ZelvoPITBR(), { p25: 1500 }) });
  dane.sumyMalzonek.dluznikWierzycielArr.addItem(Object.assign(new DaneWierzycielDluznik(), { kwota: 7 }));
  dane.sumyMalzonek.dzialGosp.mies3 = 300;
  return dane;
}

test('a return loses none of the 586 members that have been stored', () => {
  // A lower bound: new members may be added, but falling below 586 fails. Names with a leading
  // underscore are not counted.
  expect(Object.keys(new DaneKreatora()).filter((name) => !name.startsWith('_')).length).toBeGreaterThanOrEqual(586);
  // The base class brings in underscore names alone, so it cannot inflate the count above.
  expect(Object.keys(new BindableObject()).every((name) => name.startsWith('_'))).toBe(true);
});

test('only a return that the user begins has first values', () => {
  vi.spyOn(Config, 'OPP_CONFIG', 'get').mockReturnValue({ id: '0000123456', cel: 'Leczenie', cel_staly: '' });
  expect(newReturn()).toMatchObject({
    Rok: '2023',
    CelZlozenia: 1,
    engineVersion: 181,
    sposobOpodatowania: 1,
    przekaz_opp: true,
    opp: '0000123456',
    opp_experiment: 'exp0_opp',
    podatnikDane: { KodKraju: 'PL' },
    sumyPodatnik: { autowplaconyRyczalt_28: true, skladkaSpol85528Typ: 1 },
    sumyMalzonek: { autowplaconyRyczalt_28: false, ulgaEmerytPelna: false },
  });
  // The first value depends on the year, and the change lies between 2020 and 2021.
  expect([newReturn('2020').autoImieNazwiskoRachunku, newReturn('2021').autoImieNazwiskoRachunku]).toEqual([false, true]);
  expect(new DaneKreatora()).toMatchObject({
    id: undefined,
    CelZlozenia: 1,
    przekaz_opp: undefined,
    podatnikDane: { KodKraju: null },
  });
});

test('writing, reading and merging a return into itself changes nothing', () => {
  const dane = fullReturn();
  const [content, sent] = [contentOf(dane), asXML(dane)];
  // Copies the array but not the incomes, so the objects can be compared by identity after the
  // merges.
  const incomes = [...dane.przychodyPodatnik.source];
  const answer = fromXML(sent);
  expect(asXML(answer)).toBe(sent);
  dane.deserializeFromServer(answer);
  // Source and target are the same object here. A merge that emptied a list before reading it
  // would lose the entries.
  dane.deserializeFromServer(dane);
  expect(asXML(dane)).toBe(sent);
  expect(dane.przychodyPodatnik.source).toEqual(incomes);
  // `toEqual` would accept copies as well; this demands that the merge updates the existing income
  // objects and keeps their order.
  expect(dane.przychodyPodatnik.source.every((income, n) => income === incomes[n])).toBe(true);
  expect(contentOf(dane)).toEqual(content);
});

test('a stored return is read back', () => {
  // Passing through JSON text drops undefined members and turns instances into plain objects, as
  // real storage would.
  const stored = JSON.parse(JSON.stringify(fullReturn().serialize()));
  const dane = new DaneKreatora();
  dane.deserialize(stored);
  expect(JSON.parse(JSON.stringify(dane.serialize()))).toEqual(stored);
  // The phone number was set as `contactPhone` and is found under the contact member; the limit is
  // true because the return is a joint one.
  expect(dane).toMatchObject({ sposobOpodatowania: 2, dzieckoZMalzonkiemLimit: true, opp_kontakt_z_podatnikiem: '600100200' });
  expect(dane.twojEpitPodatnikInput).toBeInstanceOf(TwojEpitInput);
});

test('what a return has not set is unset when it is opened again: its pages tell by that what is still to be begun', () => {
  const dane = newReturn();
  // Both ways of reading are tried: from XML text, and straight from the object that would be
  // written.
  for (const read of [fromXML(asXML(dane)), XMLUtil.deserializeXMLObject(dane.serializeToXML())]) {
    expect(read.twojEpitPodatnikInput).toBeNull();
    expect(read.odliczenieSkladkiCzlonkowskie).toBeUndefined();
  }
});

test('the one contact of a return up to 2022 outlasts its storing', () => {
  const dane = new DaneKreatora('2022', 1, true);
  dane.opp_kontakt_z_podatnikiem = 'jan@example.pl';
  const read = new DaneKreatora();
  read.deserialize(JSON.parse(JSON.stringify(dane.serialize())));
  expect(read.opp_kontakt_z_podatnikiem).toBe('jan@example.pl');
});

test('the wire form of a return', () => {
  const sent = fullReturn().serializeToXML();
  const names = Object.keys(sent);
  // The type comes first, and the members after it begin in alphabetical order.
  expect(names.slice(0, 3)).toEqual(['@type', 'abolicyjnaRecznie', 'accountId']);
  expect(names).not.toContain('ulgiRehabPodatnik');
  // Text goes out bare, while numbers carry their type. Entries of a plain array are numbered with
  // two digits, 'item00', those of a collection without padding, 'item0'.
  expect(sent).toMatchObject({
    Rok: '2023',
    sposobOpodatowania: { '@type': 'Number', '#text': 2 },
    liczbaPITB_P: { '@type': 'int', '#text': 0 },
    arrAktywneDeklaracje: { '@type': 'Array', item00: 'PIT37', item01: 'PIT38_M' },
  });
  // The slice leaves out the first key. Names follow text order, so whoever reads them has to sort
  // by number to get the children back in sequence.
  expect(Object.keys(sent.dzieci as object).slice(1, 5)).toEqual(['item0', 'item1', 'item10', 'item11']);
});

test('a merge takes the answer, keeps the manner of settlement and understands ticks', () => {
  const dane = Object.assign(newReturn(), { twojEpitResult: new TwojEpitResult(), arrAktywneDeklaracje: ['PIT36'] });
  // The types are mixed on purpose: a numeric year, true and 1 as ticks, and a number as text. The
  // merge has to bring each to the type of its member.
  const answer = Object.assign(new DaneKreatora(), {
    Rok: 2023,
    _sposobOpodatowania: 2,
    twojEpitPodatnikCheck: true,
    twojEpitMalzonekCheck: 1,
    liczbaPITB_P: '3',
    arrAktywneDeklaracje: ['PIT37'],
    podatekNalezny: 5,
  });
  dane.deserializeFromServer(answer);
  // The answer's manner 2 is ignored and 1 stays. The list of forms is replaced, not joined, and
  // the earlier result is gone.
  expect(dane).toMatchObject({
    Rok: '2023',
    sposobOpodatowania: 1,
    twojEpitPodatnikCheck: 1,
    twojEpitMalzonekCheck: 1,
    liczbaPITB_P: 3,
    arrAktywneDeklaracje: ['PIT37'],
    podatekNalezny: 5,
    twojEpitResult: null,
  });
  dane.deserializeFromServer(Object.assign(new DaneKreatora(), { twojEpitResult: '' }));
  expect(dane.twojEpitResult).toBeNull();
});

test('totals add the forms of both persons, a PIT-28 stands alone', () => {
  const dane = newReturn();
  Object.assign(dane, { doZaplaty: 100, opp_kwota: undefined });
  Object.assign(dane.sumyPodatnik, {
    doZaplatyPit38: 50,
    kwotaDoZaplaty_28: 120,
    kwotaOppPit38: 11.4,
    zal: 1234.5,
    przychKrypto: 5,
    kosztKrypto: 9,
  });
  Object.assign(dane.sumyMalzonek, { pit39DoZaplaty: 25, doch: 70, przychKrypto: 9, kosztKrypto: 5 });
  // To pay: 100 + 50 + 25 = 175. For the income, each person's crypto result stops at zero: 5 − 9
  // counts as 0 and 9 − 5 as 4, so 70 + 4 = 74. Netting both persons would give 70.
  expect([dane.suma_do_zaplaty_zwrotu(true), dane.suma_opp(), dane.suma_dochod()]).toEqual([175, 11.4, 74]);
  dane.aktywnaPit28 = true;
  dane.obliczSumy();
  dane.obliczSumyPrzychody();
  // With PIT-28 active, the amount to pay is its own 120 and no longer the 175 of the other forms.
  expect(dane._daneSum.map(({ label, value }) => [label, value])).toEqual([
    ['Kwota przychodu', 74],
    ['Kwota do zapłaty', 120],
    ['Kwota do zwrotu', 0],
  ]);
  // The advance of 1234.5 is shown rounded to 1235.
  expect(dane._przychodyPodatnikSum?.map(({ label, value }) => [label, value])).toEqual([['Zaliczki pobrane', 1235]]);
});

// Each row gives the year, members of the return, sums of the taxpayer and the forms expected. The
// 2017 and 2018 rows differ in the year alone: foreign social contributions lead to PIT-36 from
// 2018. A PIT-8C by itself calls for no form, but with a cost it calls for PIT-38.
test.each<[string, Partial<DaneKreatora>, Partial<SumyPrzychody>, string[]]>([
  ['2023', {}, { DPit11: 1 }, ['czyPIT37']],
  ['2023', { straty_z_lat_ubieglych: true }, { DPit11: 1 }, ['czyPIT36', 'czyPIT36Malzonka']],
  ['2017', {}, { DPit11: 1, skladkiSpolZagr: 1 }, ['czyPIT37']],
  ['2018', {}, { DPit11: 1, skladkiSpolZagr: 1 }, ['czyPIT36']],
  ['2023', { podatekLiniowyDzialGosp: true }, { DPit11: 1, DNajem: 1 }, ['czyPIT36L']],
  ['2023', { aktywnaPit28: true }, { DNajem: 1 }, ['czyPIT28']],
  ['2023', {}, { DPit8C: 1 }, []],
  ['2023', {}, { DPit8C: 1, kosztPit8C_F: 1 }, ['czyPIT38Podatnik']],
  ['2023', { jakiPitWystawic: 'PIT38' }, {}, ['czyPIT38Podatnik']],
  ['2023', {}, { DZbycieNieruchomosci: 1 }, ['czyPIT39Podatnik']],
])('choice of the form in %s: %o %o', (year, members, sums, forms) => {
  const dane = Object.assign(newReturn(year), members);
  Object.assign(dane.sumyPodatnik, sums);
  const tests = [
    'czyPIT28',
    'czyPIT36',
    'czyPIT36L',
    'czyPIT36Malzonka',
    'czyPIT37',
    'czyPIT38Podatnik',
    'czyPIT38Malzonek',
    'czyPIT39Podatnik',
    'czyPIT39Malzonek',
  ] as const;
  // Comparing the whole filtered list also catches a form that should not apply. The expected
  // names must stand in the order of `tests`.
  expect(tests.filter((name) => dane[name]())).toEqual(forms);
});

test('contributions are asked for with income from abroad, unless all of it is exempt', () => {
  const dane = newReturn();
  dane.sumyPodatnik.DZagranicznePIT36 = 2;
  const incomes = [1, 1].map((pitzg_podwojne_opodatkowanie) =>
    Object.assign(new DanePrzychody('DZagranicznePIT36'), { pitzg_podwojne_opodatkowanie }),
  );
  for (const income of incomes) dane.przychodyPodatnik.addItem(income);
  expect(dane.czyUbezpSpolZdr()).toBe(false);
  // One income that is not exempt is enough. It is changed inside the list, so the method has to
  // look at the incomes anew on each call.
  incomes[0].pitzg_podwojne_opodatkowanie = 2;
  expect(dane.czyUbezpSpolZdr()).toBe(true);
});

// The tenth digit of a PESEL is odd for men.
test.each<[who: string, year: string, born: string, PESEL: string, income: object, hinted: boolean]>([
  ['a woman of 62', '2023', '1961-05-05', '61050500007', { przychStosPracy: 60_000 }, true],
  ['a woman of 59', '2023', '1964-05-05', '64050500004', { przychStosPracy: 60_000 }, false],
  ['a man of 64', '2023', '1959-05-05', '59050500016', { przychUmZlec: 60_000 }, false],
  ['a man of 65', '2023', '1958-05-05', '58050500019', { przychUmZlec: 60_000 }, true],
  [
    'a woman with a contract that brings no insurance',
    '2023',
    '1961-05-05',
    '61050500007',
    { przychDzialOsobista: 60_000 },
    false,
  ],
  ['a woman before there was the relief', '2021', '1959-05-05', '59050500009', { przychStosPracy: 60_000 }, false],
])('%s (%s): the hint at the relief for working seniors', (_who, year, dataUrodzenia, PESEL, income, hinted) => {
  // The year sets the age as well as whether the relief exists: the woman born in 1959 is 62 in
  // 2021 and still gets no hint.
  const dane = new DaneKreatora(year, 1, true);
  Object.assign(dane.daneOsoby('podatnik'), { dataUrodzenia, PESEL });
  dane.przychodyPodatnik.addItem(Object.assign(new DanePrzychody(DanePrzychody.TYP_PIT_11), income));
  expect(dane.czyUlgiFlagi().wskazowkaEmeryt).toBe(hinted);
});

test('reliefs and hints', () => {
  const dane = newReturn();
  expect(dane.czyUlgaOptymalizator()).toBe(false);
  dane.sumyPodatnik.ulgaNaDzieciBezOgr = 1112.04;
  // An amount was computed although no relief is ticked, so there is a hint but `czyUlgi` stays
  // false.
  expect(dane.czyUlgiFlagi()).toMatchObject({ czyUlgi: false, wskazowkaDziecko: true, czyWskazowka: true });
  dane.przychodyMalzonek.addItem(Object.assign(new DanePrzychody(), { przychUmZlecEmeryt: 5 }));
  expect(dane.czyUlgiFlagi().wskazowkaEmerytMalzonek).toBe(true);
  dane.sumyPodatnik.DPit11 = 1;
  const childOf = (year: number) => Object.assign(new DaneDziecko(), { data_urodzenia: `${year}-05-05` });
  // The child born in 2030 does not count for 2023, which leaves three and no hint; replacing it
  // by one born in 2018 makes four.
  dane.dzieci.source = [2015, 2016, 2017, 2030].map(childOf);
  expect(dane.czyUlgiFlagi().wskazowka4Plus).toBe(false);
  dane.dzieci.source[3] = childOf(2018);
  expect(dane.czyUlgiFlagi().wskazowka4Plus).toBe(true);
  dane.sumyMalzonek.ulga4Plus = true;
  dane.sumyPodatnik.ulga4Plus = true;
  // None of the four children counts for the spouse, while `ulga4PlusPodatnik` keeps its initial
  // true, so the message names the spouse.
  dane.dzieci.source = [1, 2, 3, 4].map(() => Object.assign(new DaneDziecko(), { ulga4PlusMalzonek: false }));
  expect(dane.ulga4PlusLiczbaDzieciErrorMsg()).toContain('4+ dla małżonka,');
  dane.sumyMalzonek.ulga4Plus = false;
  const [youngest] = dane.dzieci.source;
  const born = (day: string) => {
    youngest.data_urodzenia = day;
    return dane.ulga4PlusLiczbaDzieciErrorMsg();
  };
  // A birth on the last day of the tax year still counts, one on the next day does not. The other
  // three children have no date of birth and are counted all the same.
  expect(born(`${dane.Rok}-12-31`)).toBe('');
  expect(born(`${Number(dane.Rok) + 1}-01-01`)).toContain('4+ dla podatnika,');
});

test('a return answers what lists and forms ask of it', () => {
  const dane = Object.assign(newReturn(), { internet: true, pitd_deklaracja: 1, dolaczyc_pit_2k: true, budowlana: true });
  dane.przychodyMalzonek.source = [
    Object.assign(new DanePrzychody('DPit11'), { kosztStosPracy: 4000, skladkiSpol: 900, skladkiZdrow: 700 }),
    new DanePrzychody('DWszystkieZaliczki'),
  ];
  const employed = { DPit11: 1, kosztStosunekPracy: 3000, skladkiSpol: 900, skladkiZdrow: 600 };
  // The sums are set against the single income above: costs 3000 of 4000 and health contributions
  // 600 of 700 were cut by a limit, social contributions 900 of 900 were not.
  Object.assign(dane.sumyMalzonek, employed, { DZagranicznePIT38: 1, DDzialalnoscGospodarcza: 1 });
  const ofSpouse = [
    dane.hasLimitKoszty('malzonek'),
    dane.hasLimitSkladkiSpol('malzonek'),
    dane.hasLimitSkladkiZdrow('malzonek'),
    dane.czyWszystkiZaplaconeZaliczkiPodatnik('malzonek'),
    dane.czyPIT11Malzonka(),
    dane.czyZagranicznyPIT38Malzonek(),
    dane.zaliczkiZUSMalzonek,
  ];
  expect(ofSpouse).toEqual([true, false, true, true, true, true, true]);
  const ofTaxpayer = [dane.czyWszystkiZaplaconeZaliczkiPodatnik(), dane.czyZagranicznyPIT38(), dane.zaliczkiZUSPodatnik];
  expect(ofTaxpayer).toEqual([false, false, false]);
  expect([dane.zaznaczylUlgi(), newReturn().zaznaczylUlgi()]).toEqual([true, false]);
  const asked = ['ulga_internetowa', 'dolaczyc_pit2k', 'ulga_budowlana', 'ulga_art27g', 'darowizny'];
  expect(asked.filter((name) => dane.get_property(name))).toEqual(asked.slice(0, 3));
});

test('members are found by name and path', () => {
  const dane = Object.assign(newReturn(), { sposobOpodatowania: 3, straty_z_lat_ubieglych: true });
  dane.sumyPodatnik.doch = 12;
  // Manner 3 counts as settling with the spouse too. 'constructor' must give null, although every
  // object inherits a member of that name.
  expect(['z_malzonkiem', 'podatnik_straty_z_lat_ubieglych', 'constructor'].map((name) => dane.get_property(name))).toEqual([
    true,
    true,
    null,
  ]);
  // A path whose first step does not exist gives null instead of throwing.
  expect(['sumyPodatnik.doch', 'Rok', 'brak.doch'].map((path) => dane.getFieldValue(path))).toEqual([12, '2023', null]);
  dane.clearFieldValue('sumyPodatnik.doch');
  expect(dane.sumyPodatnik.doch).toBe(0);
});

test('an unticked relief takes its data along', () => {
  const dane = fullReturn();
  Object.assign(dane, { wychowanie_dzieci: true, kwota_ulga_internetowa_suma: 760, kwota_ulga_internetowa_maj: 60 });
  dane.sumyPodatnik.ulgaNaDzieci = 5;
  // The relief is still ticked here, so its amount is cleared but the twelve children stay.
  dane.zerujOdliczenia('wychowanie_dzieci');
  expect([dane.dzieci.length, dane.sumyPodatnik.ulgaNaDzieci]).toEqual([12, 0]);
  dane.wychowanie_dzieci = false;
  // 'toString' is no relief but exists on every object; the call must pass over it without
  // failing.
  for (const relief of ['wychowanie_dzieci', 'internet', 'darowizny', 'toString']) dane.zerujOdliczenia(relief);
  expect([dane.dzieci.length, dane.darowiznyArr.length]).toEqual([0, 0]);
  expect(dane.serializeToXML()).not.toHaveProperty('kwota_ulga_internetowa_suma');
  // Clearing the internet relief removes the sum but leaves this May amount alone.
  expect(dane.kwota_ulga_internetowa_maj).toBe(60);
});

test('without the spouse nothing of hers is left', () => {
  const dane = fullReturn();
  // Kept so that the test can tell whether the sums are cleared in place or replaced by a new
  // object.
  const { sumyMalzonek } = dane;
  Object.assign(dane.malzonekDane, { nazwisko: 'Żółć' });
  Object.assign(dane, { malzonek_kwota_odsetki_naliczone_maj: 9, malzonek_straty_z_lat_ubieglych: true });
  Object.assign(sumyMalzonek, { DDzialalnoscGospodarcza: 1, przych: 100, odliczenieRobotyzacja: 8 });
  sumyMalzonek.dzialGosp.dochNiepod5IPBox = 4;
  dane.przychodyMalzonek.addItem(new DanePrzychody('DMaloletni'));
  // Each of them would make a PIT-36 of the return that is left.
  const ofHers = { aktywnaPitIPMalzonek: true, dochody_maloletnich: true, pitm_kwota_przychodu_z_innych_zrodel: 5000 };
  Object.assign(dane, ofHers);
  const [first, second] = dane.dzieci.source;
  Object.assign(first, { podatnik_caly_rok: true, malzonek_caly_rok: true, malzonek_kwota: 556.02 });
  // An amount entered by hand, which must still be 1 afterwards, whereas the first child's amount
  // is computed again.
  Object.assign(second, { reczniePodatnik: true, podatnik_kwota: 1 });
  dane.darowiznyArr.source[0].kwotaMalzonek = 20;

  // With false the spouse's personal data stay; the call without an argument further down clears
  // them as well.
  dane.zerujMalzonka(false);
  expect(dane.malzonekDane.nazwisko).toBe('Żółć');
  expect(dane.sumyMalzonek).toBe(sumyMalzonek);
  expect(sumyMalzonek.serialize()).toEqual(new SumyPrzychody().begin().serialize());
  expect(dane).toMatchObject({ malzonek_kwota_odsetki_naliczone_maj: 0, malzonek_straty_z_lat_ubieglych: undefined });
  expect(dane.przychodyMalzonek.length).toBe(0);
  expect(Object.keys(ofHers).filter((name) => dane[name as keyof typeof ofHers])).toEqual([]);
  // The taxpayer now has the whole year alone and gets the full 1112.04, twice the 556.02 that had
  // been the spouse's half.
  expect(first).toMatchObject({ podatnik_kwota: 1112.04, malzonek_kwota: 0, malzonek_caly_rok: false });
  expect(second.podatnik_kwota).toBe(1);
  expect(dane.darowiznyArr.source[0]).toMatchObject({ kwotaPodatnik: 50, kwotaMalzonek: 0 });
  dane.zerujMalzonka();
  expect(dane.malzonekDane.nazwisko).toBeUndefined();
});

test('the higher income limit comes and goes with the joint return, unless the user has ticked it', () => {
  const dane = newReturn();
  const limits = (...manners: number[]) =>
    manners.map((manner) => {
      dane.sposobOpodatowania = manner;
      return dane.dzieckoZMalzonkiemLimit;
    });
  expect(limits(2, 1)).toEqual([true, false]);
  // The manner is 1 by now and the limit false, so this counts as the user's own tick and outlasts
  // the return to manner 1.
  dane.dzieckoZMalzonkiemLimit = true;
  expect(limits(2, 1)).toEqual([true, true]);
});
