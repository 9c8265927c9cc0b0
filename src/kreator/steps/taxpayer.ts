import type { DanePrzychody } from '#pit/DanePrzychody';
import { hasAdvances, hasAny, hasMonths, paysContributions } from './conditions';
import { incomePage } from './incomePage';
import type { StepContext, StepRow } from './StepRow';

/** The taxpayer's data and incomes; a statement has none of them. */
export const taxpayerIncomes: StepRow[] = [
  {
    url: 'dane/podatnik',
    label: (context) => (isPrepared(context) ? 'Sprawdź dane podatnika na Twój e-PIT' : 'Dane podatnika'),
    page: 'KreatorDanePodatnika',
    props: ({ dane }) => ({ data: dane.podatnikDane }),
  },
  {
    url: 'przychody/podatnik/podsumowanie',
    label: (context) => (isPrepared(context) ? 'Zweryfikuj przychody podatnika na Twój e-PIT' : 'Przychody podatnika'),
    page: 'KreatorPrzychodyPodsumowanie',
    precalculate: true,
    help: 'przychody',
  },
  {
    each: ({ dane }) => dane.przychodyPodatnik.source,
    url: (_context, { typ }: DanePrzychody, number) => `przychody/podatnik/${typ.toLowerCase()}-${number}`,
    label: (_context, income: DanePrzychody) => `${income.getTitle(true)} podatnika`,
    page: (_context, income: DanePrzychody) => incomePage(income),
    props: (_context, data: DanePrzychody) => ({ type: 'podatnik', data }),
    modal: ({ kreator }, { twojEpit }: DanePrzychody) => Boolean(kreator.przychodyPodatnikSummary || twojEpit),
  },
  {
    url: 'przychody/podatnik/inne',
    label: 'Dodaj przychody podatnika',
    page: 'KreatorInnePITy',
    props: { type: 'podatnik' },
    modal: true,
  },
  {
    url: 'zmiana-formy-opodatkowania',
    label: 'Zmiana formy opodatkowania',
    page: 'KreatorZmianyFormyOpodatkowania',
    props: ({ podatnik }) => ({ sumy: podatnik }),
    precalculate: true,
    when: ({ podatnik }) => podatnik.zmianaFormyDzialanosciNaSkale && podatnik.czyZmianaFormyOpodatkowania,
  },
];

/** What the taxpayer pays without an employer, and the sale of real estate. */
export const taxpayerPayments: StepRow[] = [
  {
    url: 'ubezpieczenie-spoleczne-podatnik',
    label: 'Ubezpieczenia podatnika opłacone samodzielnie',
    page: 'DUbezpieczenieSpolZdr',
    props: ({ podatnik }) => ({ sumy: podatnik }),
    help: 'ubezpieczenieSpolZdrow',
    when: ({ dane, podatnik }) => paysContributions(podatnik) || dane.zaliczkiZUSPodatnik || dane.czyUbezpSpolZdr(),
  },
  {
    url: ({ dane }) => (dane.czyPIT28() ? 'kwoty-ryczaltu' : 'nalezne-zaliczki-podatnik'),
    label: (context) => advancesDue(context, false),
    menuLabel: (context) => advancesDue(context, true),
    page: 'DZaliczkiMiesiecznePodatek',
    props: ({ podatnik }) => ({ sumy: podatnik }),
    help: 'zaliczkiMiesiecznePodatek',
    when: ({ dane, podatnik }) => dane.aktywnaPit28 || dane.zaliczkiZUSPodatnik || hasAdvances(podatnik, 'mies'),
  },
  {
    url: 'zaplacone-zaliczki-podatnik',
    label: (context) => `Zapłacone zaliczki z ${ofBusiness(context, false)}`,
    menuLabel: (context) => `Zapłacone zaliczki z ${ofBusiness(context, true)}`,
    page: 'DZaplaconeZaliczkiMiesiecznePodatek',
    props: ({ podatnik }) => ({ sumy: podatnik }),
    help: 'zaplaconeZaliczkiMiesiecznePodatek',
    when: ({ dane, podatnik }) => !dane.czyPIT28() && (dane.zaliczkiZUSPodatnik || hasAdvances(podatnik, 'zap_mies')),
  },
  {
    url: 'zaplacone-zaliczki-najem-podatnik',
    label: 'Zapłacone zaliczki z najmu podatnika',
    page: 'DZaplaconeZaliczkiMiesiecznePodatekNajem',
    props: ({ podatnik }) => ({ sumy: podatnik }),
    when: ({ podatnik }) => hasAny(podatnik, 'DNajem') || hasMonths(podatnik.dzialGosp, 'naj_zap_mies'),
  },
  {
    url: 'pit-39-zbycie-podatnika',
    label: 'PIT-39 Zbycie nieruchomości lub praw majątkowych podatnika',
    page: 'DPit39',
    props: ({ podatnik }) => ({ sumy: podatnik }),
    when: ({ dane }) => dane.czyPIT39Podatnik(),
  },
];

/** The data come from the prepared return. */
function isPrepared({ dane }: StepContext): boolean {
  return Boolean(dane.twojEpitResult && dane.podatnikDane.twojEpit);
}

function ofBusiness({ dane, podatnik }: StepContext, short: boolean): string {
  return podatnik.tytulZaliczkiDzial(dane.Rok!, 'podatnik', short, Boolean(dane.zaliczkiZUSPodatnik));
}

function advancesDue(context: StepContext, short: boolean): string {
  return context.dane.czyPIT28()
    ? 'Kwoty ryczałtu obliczone i wykazane w ewidencji'
    : `Należne zaliczki z ${ofBusiness(context, short)}`;
}
