import type { ReactNode } from 'react';
import type { DBForm } from '#model/DBForm';
import { deployment } from '#settings/deployment';

/** What makes a form one that needs no such offer. */
type ConversionKind = 'edekl' | 'pit11' | 'zus-pue';

/** An offer for those who use a free form. */
export interface ConversionView {
  name: string;
  /** Its picture among those of the offers. */
  background: string;
  description: ReactNode;
  excluded?: ConversionKind;
  redirectURL: string;
}

const site = deployment.sites.formsPublic;

const conversionViews: readonly ConversionView[] = [
  {
    name: 'edekl',
    background: 'edekl',
    description: (
      <>
        Wykupując pełną wersję <b>programu brisko</b>, możesz szybko wypełnić i dostarczyć elektronicznie{' '}
        <b>e-Deklaracje PIT, CIT, VAT, JPK, PCC, e-Sprawozdania</b> i wiele innych. Użytkownicy programów Kavel wysłali już
        skutecznie ponad <b>30&nbsp;000&nbsp;000 e-Deklaracji</b>, dołącz do nich!
      </>
    ),
    excluded: 'edekl',
    redirectURL: `${site}/obslugiwane-edeklaracje/`,
  },
  {
    name: 'esp',
    background: 'esp',
    description: (
      <>
        Prowadzisz własną firmę i masz obowiązek składania sprawozdań finansowych? Dzięki <b>e-Sprawozdaniom Finansowym</b> szybko
        i sprawnie <b>wypełnisz dokumenty</b>, zbierzesz komplet <b>e-podpisów</b> i wyślesz prosto do <b>e-KRS</b> i <b>KAS</b>.
      </>
    ),
    redirectURL: `${site}/e-sprawozdanie-finansowe-krs-online-jpk-sf/`,
  },
  {
    name: 'forms',
    background: 'zawszeaktualne',
    description: (
      <>
        Wykupując pełną wersję <b>programu brisko</b>, zyskasz dostęp <b>do bazy ponad 5&nbsp;800 formularzy</b>, dzięki którym
        szybko i sprawnie załatwisz wszystkie sprawy urzędowe <b>bez wychodzenia z domu</b>.
      </>
    ),
    redirectURL: deployment.sites.forms,
  },
  {
    name: 'pradmo',
    background: 'pradmo',
    description: (
      <>
        W <b>Pradmo</b> dodasz koszty i wyślesz <b>JPK_V7</b>, <b>deklaracje ZUS</b> oraz przygotujesz prosty <b>PKPiR</b>.
        Wykupując brisko, nie musisz zatrudniać księgowego! Możesz sam poprowadzić firmę... I to za niespełna{' '}
        <b>24&nbsp;zł miesięcznie</b>.
      </>
    ),
    redirectURL: `${site}/pradmo-funkcje-programu/`,
  },
  {
    name: 'ksef',
    background: 'ksef',
    description: (
      <>
        Wykupując <b>abonament brisko</b>, zyskujesz dostęp do <b>pełnej wersji faktur</b>, która pozwoli Ci m.in. na dokonywanie{' '}
        <b>korekty dokumentów</b>. Program brisko jest zintegrowany z <b>Krajowym Systemem e-Faktur</b>.
      </>
    ),
    redirectURL: `${site}/e-faktury-ksef/`,
  },
  {
    name: 'pit11',
    background: 'pit11',
    description: (
      <>
        W płatnej wersji <b>programu brisko</b> masz możliwość wystawienia rocznej <b>e-deklaracji PIT-11</b> dla pracowników.
        Spełnij obowiązek zgodnie z najnowszymi wymogami Ministerstwa Finansów - <b>na zawsze aktualnych drukach</b>.
      </>
    ),
    excluded: 'pit11',
    redirectURL: `${site}/pit-11/`,
  },
  {
    name: 'zusPue',
    background: 'zus-pue',
    description: (
      <>
        Wykup pełną wersję <b>programu brisko</b> i załatwiaj sprawy z <b>ZUS elektronicznie</b>! Wygodnie i bezpiecznie wyślij
        prawie <b>90 formularzy</b>, w tym popularne <b>ZUS DRA</b>, <b>ZUS Z-3</b> czy <b>ZUS-PEL</b>.
      </>
    ),
    excluded: 'zus-pue',
    redirectURL: `${site}/pue-zus-online/`,
  },
];

/** The offers that say something new to the owner of a form. */
export function conversionsFor({ temp_formDef: formDef }: DBForm): ConversionView[] {
  const keywords = String(formDef?.keywords ?? '').toLowerCase();
  const is: Record<ConversionKind, boolean> = {
    edekl: ['1', '2', '3', '10'].includes(String(formDef?.send_internet)),
    pit11: keywords.includes('pit-11'),
    'zus-pue': keywords.includes('pue'),
  };
  return conversionViews.filter(({ excluded }) => !excluded || !is[excluded]);
}
