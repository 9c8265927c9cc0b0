import type { DaneKreatora } from '#pit/DaneKreatora';
import { SumyPrzychody } from '#pit/SumyPrzychody';
import { formResultMembers } from '#pit/sums/formResults';
import { incomeBySourceMembers } from '#pit/sums/incomeBySource';
import { incomeKindMembers } from '#pit/sums/incomeKinds';
import { pit28RevenueMembers, pit28ShareMembers } from '#pit/sums/pit28Revenue';

/** The members of a record that hold amounts. */
type Amounts<T> = { [K in keyof T as T[K] extends number | undefined ? K : never]?: number };

/** Writes computed amounts, which are grosze, into a record, which holds złote. */
export function setAmounts<T extends object>(record: T, amounts: Amounts<T>): void {
  for (const [name, amount] of Object.entries<any>(amounts)) (record as any)[name] = amount / 100;
}

/** What a computation writes into a person's sums beside the whole groups that are its own. */
const COMPUTED: readonly (keyof SumyPrzychody)[] = [
  'przych',
  'koszt',
  'doch',
  'zal',
  'zap_zal',
  'skladkiSpol',
  'skladkiZdrow',
  'skladkiSpolZagr',
  'skladkiZdrowZagr',
  'skladkiSpolZdrowBezOgr',
  'odliczenieSkladkiCzlonkowskiePIT11',
  'darowiznyLimitowane',
  'darowiznyNieLimitowane',
  'odliczeniaOdDochoduPITO',
  'odliczeniaOdPodatkuPITO',
  'odliczeniaPITBRakt',
  'ulgaNaDzieci',
  'ulgaNaDzieciBezOgr',
  'roznicaUZ',
  'wydatkiInternet',
  'wydatkiRehabilitacyjne',
  'dochodPoOdliczeniu',
  'pitmKwotaDochodu',
  'pitmKwotaZaliczki',
  'pitzgSumaDochod8',
  'pitzgSumaDochod9',
  'pitzgSumaDochod9RajPodatkowy',
  'pitzgSumaPodatek',
  'pitzg_dochod_pit36l',
  'pit36',
  'przychStosPracyDo26RokuLimit',
  'przychUmZlecDo26RokuLimit',
  'przychPraktykiDo26RokuLimit',
  'przychMacierzLimit',
  'przychDzialGospLimit',
  'przychPolskiLadPowrotUst152Limit',
  'przychPolskiLad4PlusUst153Limit',
  'przychPolskiLadEmerytUst154Limit',
  'kwota_ulgi_art27',
  'limitDo26RokuDoWykorzystania',
  'ulgaDo26Roku',
  'ulgaEmerytPelnaAuto',
  'pokazTypSkladek',
  'DKryptowalutyPIT38',
  'przychPit8C_E',
  'kosztPit8C_E',
  'przychPit8C_F',
  'kosztPit8C_F',
  'przychPit38_razem',
  'kosztPit38_razem',
  'dochPit38',
  'stratPit38',
  'podstawaObliczeniaPodatku',
  'podatekPit38',
  'kwota_pit38_zagranica_30b_5a',
  'kwota_pit38_zagranica_30b_5e',
  'kwota_stratyPit38',
  'roznicaPodatkuPit38',
  'podatekNalzenyPit38',
  'przychKrypto',
  'kosztKrypto',
  'kosztKryptoPoprzRok',
  'doZaplatyPit38',
  'nadplataPit38',
  'kwotaOppPit38',
  'pit39Przychod',
  'pit39Koszt',
  'pit39OdpisAmortyzacyjny',
  'pit39Dochod',
  'pit39Strata',
  'pit39DochodZwolniony',
  'pit39PodstawaOpodatkowania',
  'pit39PodatekOdDochodu',
  'pit39PodatekZaGranica',
  'pit39PodatekNalezny',
  'pit39DoZaplaty',
  'pit39Nadplata',
  'kwotaOppPit39',
  'pitwzZobowWierzytelnosciZmniejszPodst',
  'pitwzZobowWierzytelnosciZwiekszPodst',
  'pitzDochodPodlegajacyDoliczeniu',
  'pitzObjetaDochod',
  'podstawaIPBox',
  'podatek5IPBoxPrzedDolicz',
  'podatek5IPBox',
  'odliczeniaOgolem_28',
  'pitwzSumaZm',
  'sumaRycz_28',
  'kwotaDoZaplaty_28',
  'nadplata_28',
];

/** Entered on the pages of the lump sum, though they stand among its computed revenue. */
const ENTERED = ['najem_85_28_malzonek', 'dzialGosp_85_28_malzonek'];

/** What the computation names by rate: deductions, bases and taxes of the lump sum. */
const BY_RATE =
  /^(sum|udzial1|podstawaOpod|przyslugujaceOdliczenia|odlNieodlPoprzLatach|pitwz|ryczalt)_\w+_28(_najem|_etoll|zm|zw)?$/;

const BUSINESS = [
  'przychDzialGosp',
  'kosztDzialGosp',
  'dochDzialGosp',
  'przychSpecjalnaRolna',
  'kosztSpecjalnaRolna',
] as const satisfies (keyof SumyPrzychody['dzialGosp'])[];

const RETURN = [
  'dochodDoOpodatkowania',
  'podstawaObliczeniaPodatku',
  'obliczonyPodatek',
  'podatek',
  'podatekPoOdliczeniach',
  'podatekNalezny',
  'doZaplaty',
  'nadplata',
  'roznicaUZ',
  'opp_kwota',
  'pit36wydatkiMieszkanioweWAktRoku',
  'pit36ulgiMieszkanioweWAktRoku',
  'pit28wydatkiMieszkanioweWAktRoku',
  'pit28ulgiMieszkanioweWAktRoku',
  'liczbaPITO',
  'liczbaPITD',
  'liczbaPITB_P',
  'liczbaPITB_M',
  'liczbaPITDS_P',
  'liczbaPITDS_M',
  'aktywnaPit28B',
  'hipotetycznyKwota',
] as const satisfies (keyof DaneKreatora)[];

/** Takes the results of an earlier computation out of a return; what pages enter stays. */
export function clearResults(dane: DaneKreatora): void {
  for (const name of RETURN) dane[name] = 0;
  const initial: any = new SumyPrzychody();
  const named = Object.keys(initial).filter((name) => /__dekl$/i.test(name) || BY_RATE.test(name));
  const groups = {
    ...incomeKindMembers(),
    ...incomeBySourceMembers(),
    ...pit28RevenueMembers(),
    ...pit28ShareMembers(),
    ...formResultMembers(),
  };
  const names = [...COMPUTED, ...named, ...Object.keys(groups)].filter((name) => !ENTERED.includes(name));
  for (const sums of [dane.sumyPodatnik, dane.sumyMalzonek]) {
    for (const name of names) (sums as any)[name] = initial[name];
    for (const name of BUSINESS) sums.dzialGosp[name] = 0;
  }
}
