import type { ReactNode } from 'react';
import { BusinessAdvertTypes } from '#documents/BusinessAdvertTypes';
import { StatActionNames } from '#log/StatActionNames';
import { Config } from '#settings/Config';
import { deployment } from '#settings/deployment';
import { features } from '#settings/features';
import { T } from '#texts/T';

interface BusinessAdvert {
  title: string;
  content: ReactNode;
  button: string;
  /** As statistics name it. */
  action: string;
  /** Where the button leads; `opp` is the number of the organisation that was given a share of the tax. */
  url: (opp?: string) => string;
}

const { campaigns, crowdfunding } = features;
const formsPage = (path: string, partner = Config.BASE_PARTNER) =>
  `${Config.BRISKO_URL}/${path}/?partner=${encodeURIComponent(partner)}`;

/** What is offered to those who run a business, and to those who have supported an organisation. */
export const businessAdverts: Record<string, BusinessAdvert> = {
  [BusinessAdvertTypes.FAKTURY_ONLINE]: {
    title: 'NOWOŚĆ! Wystawiaj faktury VAT online za darmo w brisko!',
    content: (
      <>
        Wystawiaj faktury VAT <b>za darmo i bez ograniczeń</b> z dowolnego urządzenia i przechowuj dane w bezpiecznej chmurze.
      </>
    ),
    button: 'Sprawdź e-faktury brisko',
    action: StatActionNames.FAKTURY_ONLINE,
    url: () => formsPage('faktury'),
  },
  [BusinessAdvertTypes.KSEF]: {
    title: 'NOWOŚĆ! Program zintegrowany z KSeF. Wystawiaj e-faktury za darmo w brisko!',
    content: (
      <>
        W programie <b>{T.fakturyDisplayAppName}</b> za darmo wystawisz faktury VAT. Program jest zintegrowany z{' '}
        <b>Krajowym Systemem e-Faktur</b>, dzięki czemu prześliesz i pobierzesz faktury z KSeF.
      </>
    ),
    button: 'Sprawdź',
    action: StatActionNames.KSEF,
    url: () => formsPage('e-faktury-ksef', campaigns.invoices),
  },
  [BusinessAdvertTypes.JPK]: {
    title: 'Przesyłaj faktury brisko do Pradmo',
    content: (
      <>
        W Pradmo dodasz koszty i wyślesz <b>JPK_V7, deklaracje ZUS</b> oraz przygotujesz <b>prosty PKPiR. Wykup brisko</b> i
        poprowadź firmę bez pomocy księgowego... I to za niespełna <b>24&nbsp;zł miesięcznie!</b>
      </>
    ),
    button: 'Sprawdź Pradmo',
    action: StatActionNames.PRADMO,
    url: () => `${deployment.sites.jpk}/?partner=${encodeURIComponent(Config.BASE_PARTNER)}`,
  },
  [BusinessAdvertTypes.LOTWEN]: {
    title: 'Prowadzenie firmy godne superbohatera!',
    content: (
      <>
        Prowadzisz małą firmę? <b>W lotwen szybko i za darmo wystawisz fakturę VAT</b> z dowolnego urządzenia.
      </>
    ),
    button: 'Sprawdź lotwen',
    action: StatActionNames.LOTWEN,
    url: () => formsPage('lotwen'),
  },
  [BusinessAdvertTypes.PATRONITE]: {
    title: 'Dziękujemy, że przekazałeś swój 1,5% podatku właśnie nam!',
    content: (
      <>
        Właśnie przekazałeś <b>1,5% podatku</b> na rzecz naszej organizacji. <b>Jesteśmy wdzięczni za Twoją pomoc.</b> Zachęcamy
        do dalszego wspierania naszych działań poprzez <b>dołączenie do grona naszych patronów na portalu Patronite.</b> Razem
        możemy więcej!
      </>
    ),
    button: 'Wesprzyj nas',
    action: BusinessAdvertTypes.PATRONITE,
    url: (opp = '') => `${crowdfunding.portal}/${crowdfunding.pages[opp] ?? ''}`,
  },
};
