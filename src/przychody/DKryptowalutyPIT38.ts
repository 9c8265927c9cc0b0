import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { KreatorPrzychody } from './KreatorPrzychody';

export const virtualCurrencies: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    {
      heading: 'Kryptowaluty',
      link: { label: 'Więcej o rozliczeniu kryptowalut', url: '{P}/podatek-pit-od-kryptowalut' },
    },
    { name: 'przychKrypto', label: 'Przychód' },
    {
      name: 'kosztKrypto',
      label: 'Koszty uzyskania przychodu poniesione w roku podatkowym: zakup i prowizje, bez prądu i koparek',
      help: 'Wpisz je także wtedy, gdy w tym roku nic nie sprzedałeś: odliczysz je później.',
      props: { inlineHelp: true },
    },
    {
      name: 'kosztKryptoPoprzRok',
      label: 'Koszty uzyskania przychodu z lat ubiegłych niepotrącone w poprzednim roku',
    },
  ],
};

export class DKryptowalutyPIT38 extends KreatorPrzychody {
  override readonly content = virtualCurrencies;
}
