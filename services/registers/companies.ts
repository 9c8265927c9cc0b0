/** A company as the business register describes it. */
export interface Company {
  NIP: string;
  title: string;
  nazwaPelna: string;
  REGON: string;
  KRS: string;
  Ulica: string;
  NrDomu: string;
  NrLokalu: string;
  Miejscowosc: string;
  Poczta: string;
  KodPocztowy: string;
  Wojewodztwo: string;
  Powiat: string;
  Gmina: string;
  /** Codes of its tax offices, separated by commas. */
  KodUrzedu: string;
}

/** Invented companies: their numbers are well formed, but were never given to anybody. */
export const companies: Company[] = [
  {
    NIP: '1234563218',
    title: 'Firma Przykładowa',
    nazwaPelna: 'Firma Przykładowa sp. z o.o.',
    REGON: '123456785',
    KRS: '0000123456',
    Ulica: 'Długa',
    NrDomu: '5',
    NrLokalu: '3',
    Miejscowosc: 'Kraków',
    Poczta: 'Kraków',
    KodPocztowy: '30-001',
    Wojewodztwo: 'małopolskie',
    Powiat: 'Kraków',
    Gmina: 'Kraków',
    KodUrzedu: '1208,1209',
  },
  {
    NIP: '0001100005',
    title: 'Przykładowe Zakłady Meblowe',
    nazwaPelna: 'Przykładowe Zakłady Meblowe S.A.',
    REGON: '980000018',
    KRS: '9900000101',
    Ulica: 'Fabryczna',
    NrDomu: '12',
    NrLokalu: '',
    Miejscowosc: 'Łódź',
    Poczta: 'Łódź',
    KodPocztowy: '90-001',
    Wojewodztwo: 'łódzkie',
    Powiat: 'Łódź',
    Gmina: 'Łódź',
    KodUrzedu: '1008',
  },
  {
    NIP: '0001200008',
    title: 'Przykładowa Szkoła Podstawowa',
    nazwaPelna: 'Przykładowa Szkoła Podstawowa w Warszawie',
    REGON: '980000024',
    KRS: '',
    Ulica: 'Szkolna',
    NrDomu: '1',
    NrLokalu: '',
    Miejscowosc: 'Warszawa',
    Poczta: 'Warszawa',
    KodPocztowy: '00-001',
    Wojewodztwo: 'mazowieckie',
    Powiat: 'Warszawa',
    Gmina: 'Warszawa',
    KodUrzedu: '1435',
  },
];

/** Finds a company by any of its numbers; a longer REGON is that of one of its branches. */
export function findCompany(numbers: { nip?: string; regon?: string; krs?: string }): Company | undefined {
  const { nip, regon, krs } = numbers;
  return companies.find(
    (company) => (nip && company.NIP === nip) || (regon && company.REGON === regon.slice(0, 9)) || (krs && company.KRS === krs),
  );
}
