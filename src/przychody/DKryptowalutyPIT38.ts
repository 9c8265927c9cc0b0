import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { deployment } from '#settings/deployment';
import { KreatorPrzychody } from './KreatorPrzychody';

const LEFT_IN_LAST_RETURN = 'Przepisz je z PIT-38 za poprzedni rok. Nie ma ich tam? Najpierw go popraw lub złóż.';
/** The first PIT-38 with virtual currencies is that of 2019. */
const isCarriedOver = (year: string) => year > '2019';

export const moreOnCurrencies = (url: string) => ({
  label: 'Więcej o rozliczeniu kryptowalut',
  title: `Czytaj na ${deployment.sites.zelvoName}: rozliczenie kryptowalut`,
  url,
});

/** Costs belong to the return of their year, sold or not; the next one takes over what is left there. */
export const currencyCosts = (ofYear: string, ofEarlierYears: string): ContentRow<DanePrzychody>[] => [
  {
    name: 'kosztKrypto',
    label: ofYear,
    help: 'Zakup kryptowalut, także tych, które nadal masz, i prowizje, bez prądu i koparek.',
    props: { inlineHelp: true },
  },
  {
    name: 'kosztKryptoPoprzRok',
    label: ofEarlierYears,
    help: ({ rok }) => (isCarriedOver(rok) ? LEFT_IN_LAST_RETURN : undefined),
    props: ({ rok }) => ({ inlineHelp: isCarriedOver(rok) }),
  },
];

export const virtualCurrencies: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    {
      heading: 'Kryptowaluty',
      link: () => moreOnCurrencies('{P}/podatek-pit-od-kryptowalut'),
    },
    { name: 'przychKrypto', label: 'Przychód' },
    ...currencyCosts(
      'Koszty uzyskania przychodu poniesione w roku podatkowym',
      'Koszty uzyskania przychodu z lat ubiegłych niepotrącone w poprzednim roku',
    ),
  ],
};

export class DKryptowalutyPIT38 extends KreatorPrzychody {
  override readonly content = virtualCurrencies;
}
