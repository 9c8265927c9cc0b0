import type { DBPersonCompany } from '#data/DBPersonCompany';
import { DBForm } from '#model/DBForm';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import type { Osoba } from '#pit/OsobaRozliczenia';
import { Config } from '#settings/Config';
import { base64encode } from '#util/conversions';
import { DataFormatter } from '#util/DataFormatter';
import { RecordTree } from '#util/RecordTree';
import { declareForm } from '../product/declareForm';
import { compute } from '../product/readReturn';
import { writeDeclaration } from '../product/writeDeclaration';
import { companies } from '../registers/companies';
import type { PreparedPerson } from './PreparedPerson';

/** What the state has prepared, as the application takes it over. */
export interface PreparedReturns {
  warnings: { errorMessage: string; data: string }[];
  dataPity: object[];
  /** Incomes of the year before that belong to somebody else than who files. */
  kwotyTEPPoprzedniRok: object[];
}

/** Incomes of the year before for which the state has something else to say. */
const NOTHING_PREPARED = 404;
const WITH_WARNING = 100;
/** Of each income the employer deducts costs, contributions and an advance. */
const COSTS = 3000;
const CONTRIBUTIONS = 0.1371;
const ADVANCE = 0.05;
const DEFAULT_INCOME = 60_000;
const ADDRESS = {
  KodKraju: 'PL',
  Wojewodztwo: 'mazowieckie',
  Powiat: 'Warszawa',
  Gmina: 'Warszawa',
  Miejscowosc: 'Warszawa',
  Ulica: 'Przykładowa',
  NrDomu: '5',
  KodPocztowy: '00-001',
  KodUrzedu: '1435',
};
const NAMES = {
  podatnik: { pierwszeImie: 'Jan', nazwisko: 'Przykładowy' },
  malzonek: { pierwszeImie: 'Anna', nazwisko: 'Przykładowa' },
};
const [EMPLOYER] = companies;

/** Prepares the return of one or two persons out of what an invented employer has reported. */
export function prepareReturns(persons: Record<Osoba, PreparedPerson>, manner: number): PreparedReturns {
  const taking = (['podatnik', 'malzonek'] as const).filter((role) => persons[role].method);
  const has = (income: number) => taking.some((role) => persons[role].lastIncome === income);
  const warnings = has(WITH_WARNING)
    ? [{ errorMessage: 'Jeden z pracodawców nie przekazał jeszcze informacji PIT-11.', data: 'Niepełne dane' }]
    : [];
  if (has(NOTHING_PREPARED)) return { warnings, dataPity: [], kwotyTEPPoprzedniRok: [] };

  const dane = new DaneKreatora(Config.AKTUALNY_ROK, 1, true);
  dane.sposobOpodatowania = manner;
  for (const role of taking) fillIn(dane, role, persons[role]);
  compute(dane);
  const names = taking.flatMap((role) =>
    role === 'podatnik' ? ['podatnikDane', 'przychodyPodatnik'] : ['malzonekDane', 'przychodyMalzonek'],
  );
  const { nazwisko, pierwszeImie } = dane.daneOsoby(taking[0]);
  const declaration = {
    symbol: 'PIT37',
    result: base64encode(
      RecordTree.printXML({ root: 'data', tree: dane.serializeToXML([], null, [...names, 'kwotaPoprzedniRok'], true) }),
    ),
    loginData: `Dane pobrano dla: ${pierwszeImie} ${nazwisko}`,
    xmlData: writeDeclaration(declareForm(Object.assign(new DBForm(), { extraData: dane }))),
    podatnikPlatnicy: taking.map(() => ({ form: 'PIT-11', platnik: EMPLOYER.nazwaPelna, nip: EMPLOYER.NIP, pesel: '' })),
    malzonekOnly: !taking.includes('podatnik'),
  };
  return { warnings, dataPity: [declaration], kwotyTEPPoprzedniRok: [] };
}

function fillIn(dane: DaneKreatora, role: Osoba, { birthDate, id, lastIncome, thisIncome }: PreparedPerson): void {
  const isPESEL = id.length === 11;
  Object.assign(dane.daneOsoby(role), NAMES[role], ADDRESS, {
    twojEpit: true,
    czyPESEL: isPESEL ? 2 : 1,
    [isPESEL ? 'PESEL' : 'NIP']: id,
    dataUrodzenia: DataFormatter.parseDate(birthDate, 'DD.MM.YYYY'),
  } satisfies Partial<Record<keyof DBPersonCompany, unknown>>);
  const revenue = thisIncome || DEFAULT_INCOME;
  const income = Object.assign(new DanePrzychody(DanePrzychody.TYP_PIT_11), {
    twojEpit: true,
    nazwa: EMPLOYER.nazwaPelna,
    nip: EMPLOYER.NIP,
    przychStosPracy: revenue,
    kosztStosPracy: Math.min(COSTS, revenue),
    zalStosPracy: Math.round(revenue * ADVANCE),
    skladkiSpol: Math.round(revenue * CONTRIBUTIONS),
  });
  dane.przychodyOsoby(role).push(income);
  if (role === 'podatnik') dane.kwotaPoprzedniRok = lastIncome;
}
