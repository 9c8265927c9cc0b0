import type { DaneKreatora } from '#pit/DaneKreatora';
import { Config } from '#settings/Config';
import type { StepRow } from './StepRow';

interface Deduction {
  /** The flag of the return, and the member of each person's sums that holds the amount. */
  name: keyof DaneKreatora;
  url: string;
  header: string;
  /** The article on the deduction. */
  article: string;
  notifyContent: string;
  amountName: string;
  alertText?: string;
}

const deductions: Deduction[] = [
  {
    name: 'odliczenieNabycieAkcji',
    url: 'odliczenie-nabycie-akcji',
    header: 'Ulga na lokowanie środków i inwestowanie',
    article: '/ulgi-odliczenia/ulga-na-lokowanie-srodkow-inwestowanie/',
    notifyContent:
      'Uldze podlega 50% wydatków poniesionych na nabycie lub objęcie udziałów (akcji)  w alternatywnej spółce inwestycyjnej do wysokości nieprzekraczającej 250 000 zł',
    amountName: 'wydatków',
  },
  {
    name: 'odliczenieKosztNowyProdukt',
    url: 'odliczenie-koszt-nowy-produkt',
    header: 'Ulga produkcyjna - odliczenie kosztów nowego produktu',
    article: '/ulgi-odliczenia/ulga-produkcyjna/',
    notifyContent:
      'Uldze podlega 30% kosztów poniesionych na produkcję próbną nowego produktu lub wprowadzenia na rynek nowego produktu. Nie może przekroczyć 10% dochodu z działalności gospodarczej.',
    amountName: 'kosztów',
  },
  {
    name: 'odliczenieZwiekPrzychSprzed',
    url: 'odliczenie-zwiek-przych-sprzed',
    header: 'Ulga marketingowa na zwiększenie przychodów ze sprzedaży',
    article: '/ulgi-odliczenia/ulga-na-ekspansje/',
    notifyContent:
      'Uldze podlegają koszty poniesione w celu zwiększenia przychodów ze sprzedaży produktów do wysokości dochodu z działalności gospodarczej, nie więcej niż 1 000 000 zł.',
    amountName: 'kosztów',
  },
  {
    name: 'odliczenieDzialSportKult',
    url: 'odliczenie-dzial-sport-kult',
    header: 'Ulga na działalność sportową, kulturalną, szkolnictwo wyższe i naukę',
    article: '/ulgi-odliczenia/ulga-sponsoringowa/',
    notifyContent:
      'Uldze podlega 50% kosztów poniesionych na działalność sportową, kulturalną, wspierającą szkolnictwo wyższe i naukę do wysokości dochodu z działalności gospodarczej.',
    amountName: 'kosztów',
  },
  {
    name: 'odliczenieRobotyzacja',
    url: 'odliczenie-robotyzacja',
    header: 'Ulga na robotyzację',
    article: '/ulgi-odliczenia/ulga-na-robotyzacje/',
    notifyContent: 'Uldze podlega 50% kosztów poniesionych na robotyzację do wysokości dochodu z działalności gospodarczej.',
    amountName: 'kosztów',
    alertText:
      'Wybrałeś ulgę na robotyzację. Po wysyłce PIT-a złóż formularz PIT-RB/PIT-RBS (informacja o kosztach uzyskania przychodów poniesionych na robotyzację). Możesz go wypełnić w Programie Zelvo.',
  },
];

/** Deductions from business income that share one page. */
export const [investments, ...businessDeductions] = deductions.map(
  ({ article, url, ...props }): StepRow => ({
    url,
    label: props.header,
    page: 'KreatorUlgaOdliczenieOdDochodu',
    props: () => ({ ...props, url: Config.PUBLIC_URL + article }),
    when: ({ dane }) => dane[props.name],
  }),
);
