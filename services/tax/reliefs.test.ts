import { expect, test } from 'vitest';
import { DaneDarowizny } from '#pit/DaneDarowizny';
import { DaneDziecko } from '#pit/DaneDziecko';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { DaneUlgi } from '#pit/DaneUlgi';
import { type ReliefName, reliefs } from '#pit/reliefs';
import { CURRENT_YEAR } from '#settings/taxYears';
import { computeReturn } from './computeReturn';

/** What the page of each relief enters. A relief that is missing here does not compile: it needs its rule in the computation. */
const ENTERED: Record<ReliefName, (dane: DaneKreatora) => void> = {
  wychowanie_dzieci({ dzieci }) {
    // For a single child the income would be too high.
    for (const podatnik_kwota of [1112.04, 1112.04]) dzieci.push(Object.assign(new DaneDziecko(), { podatnik_kwota }));
  },
  cele_rehabilitacyjne: ({ ulgiRehabPodatnik }) =>
    ulgiRehabPodatnik.push(Object.assign(new DaneUlgi('DUlgaRehab'), { kto_to_jest: 'podatnik', samochod: 2000 })),
  cele_termomodernizacyjne: inSums('ulga_termo'),
  darowizny: ({ darowiznyArr }) => darowiznyArr.push(Object.assign(new DaneDarowizny(), { cel: 1, kwotaPodatnik: 2000 })),
  ulga_ikze: inSums('ikze'),
  internet: (dane) => Object.assign(dane, { kwota_ulga_internetowa_suma: 760 }),
  art27g(dane) {
    dane.abolicyjnaRecznie = true;
    Object.assign(dane.sumyPodatnik, { kwota_ulgi_art27_wpisane: 1000 });
  },
  budowlana: (dane) => Object.assign(dane, { pitd_deklaracja: '1', wydatki_pitd_na_splate_odsetek: 2000 }),
  odliczenieSkladkiCzlonkowskie: inSums('odliczenieSkladkiCzlonkowskie', 500),
  odliczenieZabytki: inSums('odliczenieZabytki'),
  odliczenieNabycieAkcji: inSums('odliczenieNabycieAkcji'),
  straty_z_lat_ubieglych: inSums('stratyZLatUbieglych'),
  odliczenieNabycieTerminala({ sumyPodatnik }) {
    Object.assign(sumyPodatnik, { odliczenieNabycieTerminala: 800, odliczenieNabycieTerminalaLimitType: 1 });
  },
  odliczenieKosztNowyProdukt: inSums('odliczenieKosztNowyProdukt'),
  odliczenieZwiekPrzychSprzed: inSums('odliczenieZwiekPrzychSprzed'),
  odliczenieDzialSportKult: inSums('odliczenieDzialSportKult'),
  odliczenieRobotyzacja: inSums('odliczenieRobotyzacja'),
};

function inSums(name: string, amount = 2000) {
  return ({ sumyPodatnik }: DaneKreatora) => Object.assign(sumyPodatnik, { [name]: amount });
}

function taxOf(dane: DaneKreatora): number {
  computeReturn(dane);
  return dane.podatekNalezny;
}

test.each(Object.keys(reliefs) as ReliefName[])('%s lowers the tax, and leaves nothing behind when it is unticked', (name) => {
  const dane = new DaneKreatora(reliefs[name].to ?? CURRENT_YEAR, 1, true);
  const business = { przychDzialGosp: 90_000, kosztDzialGosp: 10_000 };
  // Such income brings no abolition relief by itself.
  const abroad = { przychInneZrodla: 50_000, pitzg_podwojne_opodatkowanie: 2 };
  dane.przychodyPodatnik.push(Object.assign(new DanePrzychody('DDzialalnoscGospodarcza'), business));
  dane.przychodyPodatnik.push(Object.assign(new DanePrzychody('DZagranicznePIT36'), abroad));
  const before = taxOf(dane);
  Object.assign(dane, { [name]: true });
  ENTERED[name](dane);
  expect(taxOf(dane)).toBeLessThan(before);
  expect(dane.czyUlgiFlagi().czyUlgi).toBe(reliefs[name].flag !== null);
  Object.assign(dane, { [name]: false });
  dane.zerujOdliczenia(name);
  // Nor does the list of used reliefs name it, even before the tax is computed anew.
  expect(dane.czyUlgiFlagi().czyUlgi).toBe(false);
  expect(taxOf(dane)).toBe(before);
  expect(dane.czyUlgiFlagi().czyUlgi).toBe(false);
});

test.each([
  ['aktywnaPitIPPodatnik', { dochod_z_kwalifikowanych_praw_ip_box: 50_000, strata_z_praw_ip_box: 10 }],
  ['zwolnienie_z_podatku_dochodowego', { pitz_kwota_ustawa: 50_000, pitz_rok_zwolnienia: '2020' }],
  ['zwolnienie_z_podatku_dochodowego_akt_rok', { pitz_dochody_dzialanosc_objeta_zwolnieniem: 20_000 }],
])('%s changes the tax, until its box or that of all other reliefs is unticked', (flag, entered) => {
  const dane = new DaneKreatora('2023', 1, true);
  dane.przychodyPodatnik.push(Object.assign(new DanePrzychody('DDzialalnoscGospodarcza'), { przychDzialGosp: 90_000 }));
  const before = taxOf(dane);
  Object.assign(dane.sumyPodatnik, entered);
  for (const untick of [() => Object.assign(dane, { [flag]: false }), () => dane.zerujOdliczenia('inne_ulgi')]) {
    Object.assign(dane, { [flag]: true });
    expect(taxOf(dane)).not.toBe(before);
    untick();
    expect(taxOf(dane)).toBe(before);
  }
});

test('rights at 5% that were given up do not come back with the page that a new business shares with them', () => {
  const dane = Object.assign(new DaneKreatora('2023', 1, true), { aktywnaPitIPPodatnik: true });
  dane.sumyPodatnik.dochod_z_kwalifikowanych_praw_ip_box = 50_000;
  expect(taxOf(dane)).toBe(2500);
  dane.aktywnaPitIPPodatnik = false;
  dane.zerujOdliczenia('aktywnaPitIPPodatnik');
  dane.zwolnienie_z_podatku_dochodowego_akt_rok = true;
  expect(taxOf(dane)).toBe(0);
});

test.each([{}, { podatekLiniowyDzialGosp: true }])(
  'a loss that was entered for a lump sum lowers no other tax unseen: %o',
  (form) => {
    const dane = Object.assign(new DaneKreatora('2023', 1, true), form);
    const typ = dane.czyPIT36L() ? 'DDzialalnoscGospodarczaLiniowy' : 'DDzialalnoscGospodarcza';
    dane.przychodyPodatnik.push(Object.assign(new DanePrzychody(typ), { przychDzialGosp: 90_000 }));
    const before = taxOf(dane);
    dane.sumyPodatnik.stratyZLatUbieglych = 20_000;
    expect(taxOf(dane)).toBe(before);
    dane.straty_z_lat_ubieglych = true;
    expect(taxOf(dane)).toBeLessThan(before);
  },
);

test.each([
  ['2023', 'DDzialalnoscGospodarczaLiniowy', { ulga_wyszkolenie_uczniow: 500, umowa_aktywizacyjna: 500 }],
  ['2023', 'DDzialalnoscGospodarczaLiniowy', { odliczenieSkladkiCzlonkowskie: 800 }],
  ['2018', 'DDzialalnoscGospodarczaLiniowy', { kwota_nowe_technologie: 20_000 }],
  ['2018', 'DPit11', { kwota_nowe_technologie: 20_000 }],
  ['2023', 'DPit11', { podatekCofnieteWsparcie: 500 }],
])('what was entered on another form of %s changes no tax on %s: %o', (year, typ, entered) => {
  const boxes = { doliczenie_podatku: true, odliczenieSkladkiCzlonkowskie: true };
  const dane = Object.assign(new DaneKreatora(year, 1, true), boxes);
  const revenue = typ === 'DPit11' ? { przychStosPracy: 90_000 } : { przychDzialGosp: 90_000 };
  dane.przychodyPodatnik.push(Object.assign(new DanePrzychody(typ), revenue));
  const before = taxOf(dane);
  Object.assign(dane.sumyPodatnik, entered);
  expect(taxOf(dane)).toBe(before);
});

// 36 000 of wages were exempt. The mandate beside the pension: 25 200 + 40 000 - 6903.20 of costs - 5484 = 52 813, 12% less 3600.
test.each([
  ['nothing but what the employer has exempted', undefined, 2738],
  ['the mandate, too', 76_000, 0],
  // Half of the wages were paid beside the pension: 18 000 more, less 3000 of costs.
  ['half of the wages', 18_000, 4538],
])('who retires within the year has the relief for seniors for what was paid before: %s', (_what, przychPrzedEmerytura, tax) => {
  const dane = new DaneKreatora('2023', 1, true);
  const job = { przychStosPracyPolskiLadLimit: 36_000, ulgaEmeryt: true };
  const mandate = { przychUmZlecEmeryt: 40_000, kosztUmZlecEmeryt: 6903.2, skladkiSpol: 5484 };
  dane.przychodyPodatnik.push(Object.assign(new DanePrzychody('DPit11'), { ...job, ...mandate }));
  dane.przychodyPodatnik.push(Object.assign(new DanePrzychody('DRentyIEmerytury'), { emerytury_przychod: 25_200 }));
  Object.assign(dane.sumyPodatnik, { przychPrzedEmerytura });
  expect(taxOf(dane)).toBe(tax);
});

// 27 200 of wages came before the pension, 10 000 of a mandate beside it: 40 000 + 10 000 - 2000 of costs, 12% less 3600.
test('a job that ended with the pension is exempt whole, and nothing of a mandate in its place', () => {
  const dane = new DaneKreatora('2023', 1, true);
  const job = { przychStosPracy: 27_200, kosztStosPracy: 1500 };
  const mandate = { przychUmZlec: 10_000, kosztUmZlec: 2000 };
  for (const income of [mandate, job, { emerytury_przychod: 40_000 }])
    dane.przychodyPodatnik.push(Object.assign(new DanePrzychody('DPit11'), income));
  Object.assign(dane.sumyPodatnik, { ulgaEmeryt: true, przychPrzedEmerytura: 27_200 });
  expect(taxOf(dane)).toBe(2160);
});

// 96 000 of a year in which a man was 65 in June, of which 56 000 came later: 40 000 - 3000 - 5484, 12% less 3600 is 181.92.
test.each([
  ['nobody has said what came later', {}, 5981],
  ['he says it', { przychPrzedEmerytura: 56_000 }, 182],
  ['all came later', { przychPrzedEmerytura: 56_000, ulgaEmerytPelna: true }, 0],
])('wages of a senior that his employer has taxed: %s', (_what, said, tax) => {
  const dane = new DaneKreatora('2023', 1, true);
  const job = { przychStosPracy: 96_000, kosztStosPracy: 3000, skladkiSpol: 13_161.6 };
  dane.przychodyPodatnik.push(Object.assign(new DanePrzychody('DPit11'), job));
  Object.assign(dane.sumyPodatnik, { ulgaEmeryt: true }, said);
  expect(taxOf(dane)).toBe(tax);
});

test.each(['2022', '2023'])('a monument that was bought in 2022 lowers the income of %s', (year) => {
  const dane = Object.assign(new DaneKreatora(year, 1, true), { odliczenieZabytki: true });
  dane.przychodyPodatnik.push(Object.assign(new DanePrzychody('DPit11'), { przychStosPracy: 90_000 }));
  const before = taxOf(dane);
  dane.sumyPodatnik.odliczenieZabytkiZakup = 10_000;
  expect(taxOf(dane)).toBe(before - 1200);
});
