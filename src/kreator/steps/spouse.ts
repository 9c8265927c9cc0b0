import type { DanePrzychody } from '#pit/DanePrzychody';
import { hasAdvances, hasAny, hasMonths, paysContributions } from './conditions';
import { incomePage } from './incomePage';
import type { StepContext, StepRow } from './StepRow';

/** The spouse's data and incomes in a joint return; a statement has none of them. */
export const spouseIncomes: StepRow[] = [
  {
    url: 'dane/malzonek',
    label: (context) => (isPrepared(context) ? 'Sprawdź dane małżonka na Twój e-PIT' : 'Dane małżonka'),
    page: 'KreatorDanePodatnika',
    props: ({ dane }) => ({ type: 'malzonek', data: dane.malzonekDane }),
  },
  {
    url: 'przychody/malzonek/podsumowanie',
    label: (context) => (isPrepared(context) ? 'Zweryfikuj przychody małżonka na Twój e-PIT' : 'Przychody małżonka'),
    page: 'KreatorPrzychodyPodsumowanie',
    props: { type: 'malzonek' },
    precalculate: true,
  },
  {
    each: ({ dane }) => dane.przychodyMalzonek.source,
    url: (_context, { typ }: DanePrzychody, number) => `przychody/malzonek/${typ.toLowerCase()}-${number}`,
    label: (_context, income: DanePrzychody) => `${income.getTitle(true)} małżonka`,
    page: (_context, income: DanePrzychody) => incomePage(income),
    props: (_context, data: DanePrzychody) => ({ type: 'malzonek', data }),
    modal: ({ kreator }, { twojEpit }: DanePrzychody) => Boolean(kreator.przychodyMalzonekSummary || twojEpit),
  },
  {
    url: 'przychody/malzonek/inne',
    label: 'Dodaj przychody małżonka',
    page: 'KreatorInnePITy',
    props: { type: 'malzonek' },
    modal: true,
  },
  {
    url: 'zmiana-formy-opodatkowania-malzonka',
    label: 'Zmiana formy opodatkowania małżonka',
    page: 'KreatorZmianyFormyOpodatkowania',
    props: ({ malzonek }) => ({ type: 'malzonek', sumy: malzonek }),
    precalculate: true,
    when: ({ malzonek }) => malzonek.zmianaFormyDzialanosciNaSkale && malzonek.czyZmianaFormyOpodatkowania,
  },
];

/** What the spouse pays without an employer, and the sale of real estate. */
export const spousePayments: StepRow[] = [
  {
    url: 'ubezpieczenie-spoleczne-malzonek',
    label: 'Ubezpieczenia małżonka opłacone samodzielnie',
    page: 'DUbezpieczenieSpolZdrMalzonek',
    props: ({ malzonek }) => ({ type: 'malzonek', sumy: malzonek }),
    when: ({ dane, joint, malzonek }) =>
      joint && (paysContributions(malzonek) || dane.zaliczkiZUSMalzonek || dane.czyUbezpSpolZdrMalzonek()),
  },
  {
    url: 'nalezne-zaliczki-malzonek',
    label: (context) => `Należne zaliczki z ${ofBusiness(context, false)}`,
    menuLabel: (context) => `Należne zaliczki z ${ofBusiness(context, true)}`,
    page: 'DZaliczkiMiesiecznePodatekMalzonek',
    props: ({ malzonek }) => ({ type: 'malzonek', sumy: malzonek }),
    when: ({ dane, joint, malzonek }) => joint && (dane.zaliczkiZUSMalzonek || hasAdvances(malzonek, 'mies')),
  },
  {
    url: 'zaplacone-zaliczki-malzonek',
    label: (context) => `Zapłacone zaliczki z ${ofBusiness(context, false)}`,
    menuLabel: (context) => `Zapłacone zaliczki z ${ofBusiness(context, true)}`,
    page: 'DZaplaconeZaliczkiMiesiecznePodatekMalzonek',
    props: ({ malzonek }) => ({ type: 'malzonek', sumy: malzonek }),
    when: ({ dane, joint, malzonek }) => joint && (dane.zaliczkiZUSMalzonek || hasAdvances(malzonek, 'zap_mies')),
  },
  {
    url: 'zaplacone-zaliczki-najem-malzonek',
    label: 'Zapłacone zaliczki z najmu małżonka',
    page: 'DZaplaconeZaliczkiMiesiecznePodatekMalzonekNajem',
    props: ({ malzonek }) => ({ type: 'malzonek', sumy: malzonek }),
    when: ({ joint, malzonek }) => joint && (hasAny(malzonek, 'DNajem') || hasMonths(malzonek.dzialGosp, 'naj_zap_mies')),
  },
  {
    url: 'pit-39-zbycie-malzonka',
    label: 'PIT-39 Zbycie nieruchomości lub praw majątkowych małżonka',
    page: 'DPit39Malzonek',
    props: ({ malzonek }) => ({ type: 'malzonek', sumy: malzonek }),
    when: ({ dane }) => dane.czyPIT39Malzonek(),
  },
];

/** The data come from the prepared return. */
function isPrepared({ dane }: StepContext): boolean {
  return Boolean(dane.twojEpitResult && dane.malzonekDane.twojEpit);
}

function ofBusiness({ dane, malzonek }: StepContext, short: boolean): string {
  return malzonek.tytulZaliczkiDzial(dane.Rok!, 'malzonek', short, Boolean(dane.zaliczkiZUSMalzonek));
}
