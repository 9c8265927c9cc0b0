import type { DaneKreatora } from '#pit/DaneKreatora';
import { T } from '#texts/T';

/** A relief that the user ticks; a step of its own asks for the amounts. */
export interface Relief {
  /** The member of the return that says whether it is ticked. */
  name: keyof DaneKreatora;
  label: string | ((dane: DaneKreatora) => string);
  /** What it is called where the label is no name. */
  title?: string;
  /** The page of its step. */
  page: string;
  /** An article that tells to whom the relief is due. */
  link?: { label: string; url: string };
  /** The first tax year that has it. */
  from?: string;
  /** Whether the return's form can carry it. */
  when?: (dane: DaneKreatora) => unknown;
}

const isOnScale = (dane: DaneKreatora) => dane.czyPIT36() || dane.czyPIT37();
const isPersonal = (dane: DaneKreatora) => isOnScale(dane) || dane.czyPIT28();

/** The reliefs that most people look for, in the order of the page. */
export const reliefs: Relief[] = [
  {
    name: 'wychowanie_dzieci',
    label: 'Ulga z tytułu wychowania dzieci',
    page: 'KreatorUlgaDzieciPodsumowanie',
    link: { label: 'Czy przysługuje mi ulga na dziecko?', url: T.linkUlgaProrodzinna },
    when: (dane) => !dane.czyPIT28() && (dane.pitwz || isOnScale(dane)),
  },
  {
    name: 'cele_rehabilitacyjne',
    label: 'Wydatki na leki i cele rehabilitacyjne',
    page: 'KreatorUlgaRehabilitacyjna',
    link: { label: 'Czy przysługuje mi ulga rehabilitacyjna?', url: T.linkUlgaRehabilitacyjna },
    when: (dane) => dane.pitwz || isPersonal(dane),
  },
  {
    name: 'cele_termomodernizacyjne',
    label: 'Ulga na termomodernizację',
    page: 'KreatorUlgaTermo',
    link: { label: 'Czy przysługuje mi ulga termomodernizacyjna?', url: T.linkUlgaTermomodernizacyjna },
    from: '2019',
  },
  {
    name: 'darowizny',
    label: (dane) => (dane.czyPIT36L() ? 'Darowizny' : 'Darowizny i oddana krew/osocze'),
    page: 'KreatorUlgaDarowiznyPodsumowanie',
    link: { label: 'Czy mogę odliczyć darowiznę?', url: T.linkDarowizny },
    when: (dane) => isPersonal(dane) || (dane.czyPIT36L() && dane.Rok! >= '2019'),
  },
  {
    name: 'ulga_ikze',
    label: 'Wpłata na IKZE',
    page: 'DUlgaIKZE',
    link: { label: 'Odliczenie IKZE', url: T.linkUlgaIKZE },
    when: (dane) => !dane.pitwz,
  },
  {
    name: 'internet',
    label: 'Wydatki na internet',
    page: 'KreatorUlgaInternet',
    link: { label: 'Czy przysługuje mi ulga na internet?', url: T.linkUlgaInternetowa },
    when: isPersonal,
  },
  {
    name: 'art27g',
    label: 'Ulga abolicyjna, o której mowa w artykule 27g',
    page: 'DUlgaAbolicyjna',
    link: { label: 'Czy przysługuje mi ulga abolicyjna?', url: T.linkUlgaAbolicyjna },
  },
  {
    name: 'budowlana',
    label: 'Ulga budowlana, odsetkowa i gromadzenie oszczędności w kasie mieszkaniowej',
    page: 'DPitD',
    when: isPersonal,
  },
  {
    name: 'odliczenieSkladkiCzlonkowskie',
    label: 'Składki na związki zawodowe',
    page: 'KreatorUlgaOdliczenieSkladkiCzlonkowskie',
    from: '2022',
  },
  { name: 'odliczenieZabytki', label: ({ Rok }) => T.ulgaNaZabytek(Rok!), page: 'DUlgaZabytki', from: '2022' },
  {
    name: 'odliczenieNabycieAkcji',
    label: 'Ulga na lokowanie środków i inwestowanie',
    page: 'KreatorUlgaOdliczenieOdDochodu',
    link: { label: 'Więcej o uldze', url: T.linkUlgaOdliczenieNabycieAkcji },
    from: '2022',
  },
  {
    name: 'straty_z_lat_ubieglych',
    label: 'Straty z lat ubiegłych',
    page: 'DOdliczeniaPodatnika',
    when: (dane) => !dane.czyPIT28(),
  },
];

const hasBusiness = ({ sumyMalzonek, sumyPodatnik }: DaneKreatora) =>
  sumyPodatnik.czyDzialalnoscGospodarcza || sumyMalzonek.czyDzialalnoscGospodarcza;

/** Reliefs of those who run a business; they stand in a group of their own. */
export const businessReliefs = (
  [
    ['odliczenieNabycieTerminala', 'Ulga na terminal płatniczy', 'KreatorUlgaOdliczenieNabycieTerminala'],
    ['odliczenieKosztNowyProdukt', 'Ulga produkcyjna - odliczenie kosztów nowego produktu'],
    ['odliczenieZwiekPrzychSprzed', 'Ulga marketingowa na zwiększenie przychodów ze sprzedaży'],
    ['odliczenieDzialSportKult', 'Ulga na działalność sportową, kulturalną, szkolnictwo wyższe i naukę'],
    ['odliczenieRobotyzacja', 'Ulga na robotyzację'],
  ] as const
).map(
  ([name, label, page = 'KreatorUlgaOdliczenieOdDochodu']): Relief => ({ name, label, page, from: '2022', when: hasBusiness }),
);

/** Whatever is rarer; its step offers a menu of its own. */
export const otherReliefs: Relief = {
  name: 'inne_ulgi',
  label: ({ showEtoll }) => `Chcę odliczyć inne ulgi lub dopisać dodatkowe informacje do PIT ${showEtoll ? '(np. e-Toll)' : ''}`,
  title: 'Inne ulgi i odliczenia',
  page: 'DInneUlgiIOdliczenia',
  when: (dane) => !dane.pitwz,
};

/** Deductions behind that menu: the amount of a person, the taxpayer's flag, the flag of the group. */
export const otherDeductions = [
  { amount: 'kwota_innej_ulgi_od_dochodu', flag: 'inne_od_dochodu', group: 'ulga_odliczenia_dochod' },
  {
    amount: 'kwota_niezaleznie_pobrane_swiadczenia',
    flag: 'nienaleznie_pobrane_swiadczenia',
    group: 'ulga_odliczenia_dochod',
  },
  { amount: 'kwota_innej_ulgi_od_podatku', flag: 'inne_od_podatku', group: 'ulga_odliczenia_podatek' },
  { amount: 'ulga_wyszkolenie_uczniow', flag: 'wyszkolenie_uczniow', group: 'ulga_odliczenia_podatek' },
  { amount: 'umowa_aktywizacyjna', flag: 'pomoc_domowa', group: 'ulga_odliczenia_podatek' },
] as const;

/** All amounts that are entered there. */
export const otherAmounts = [...otherDeductions.map(({ amount }) => amount), 'kwota_nowe_technologie', 'pit28EToll'] as const;
