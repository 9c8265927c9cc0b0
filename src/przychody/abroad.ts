import { FieldTypes } from '#fields/FieldTypes';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, PageContent, PageError } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { wiekRowne0 } from '#pit/rounding';
import { Stale } from '#pit/Stale';
import { Config } from '#settings/Config';
import { T } from '#texts/T';
import { FormErrorVO } from '#ui/FormErrorVO';
import { RefundOffer } from './RefundOffer';

type Page = ContentContext<DanePrzychody>;
type Row = ContentRow<DanePrzychody>;
type CountryTexts = { label?: string; help?: string };

/** Where an activity is carried on. */
const [AT_HOME, ABROAD] = [1, 2];

/** How double taxation is avoided: the income is exempt but raises the rate, or the tax paid abroad is deducted. */
export const EXEMPT = 1;
export const DEDUCTED = 2;

export const METHODS = [
  { id: EXEMPT, label: 'Metoda wyłączenia z progresją' },
  {
    id: DEDUCTED,
    label: 'Metoda proporcjonalnego odliczenia albo jeśli z krajem nie jest podpisana umowa o unikaniu podwójnego opodatkowania',
  },
];

/** The countries that tax the pensions they pay alone; all others leave them to the country in which the pensioner lives. */
export const PENSIONS_EXEMPT_FROM = ['DE', 'UA'];

export const isAbroad = ({ data }: Page) => Number(data._whichCompany) === ABROAD;
export const methodOf = ({ data }: Page) => Number(data.pitzg_podwojne_opodatkowanie) || 0;
/** Taxed at the linear rate. */
export const isLinear = ({ dane, data }: Page) => dane.czyPIT36L() || data.typ.includes('Liniowy');

const taxAbroad = ({ data }: Page) =>
  data.typ === 'DDzialalnoscGospodarcza' ? 'pitzg_podatek_pozarolnicza' : 'pitzg_podatek_pit36l';

/** Who only sells abroad is taxed here alone, and has no relief for work abroad. */
export const ESTABLISHED =
  'Działalność za granicą to zakład w tamtym kraju, np. biuro albo długa budowa. Praca w Polsce dla klientów stamtąd to działalność w Polsce.';

/** They are no capital gains: their tax has a place of its own in the return. */
export const DIVIDENDS =
  'Dywidend i odsetek z zagranicy tu nie wpisuj: podatek od nich podasz później, na stronie „PIT-38 - obliczenie zobowiązania podatkowego”.';

const CAPITAL = [
  'przychPIT8C_F',
  'kosztPIT8C_F',
  'pitzg_podatek_pit38',
  'przychKrypto',
  'kosztKrypto',
  'kosztKryptoPoprzRok',
  'pitzg_podatek_pit38_krypto',
] as const;

/** Whoever has only dividends from abroad comes to their tax by a page of capital income without amounts. */
const isEarnedThere = ({ data }: Page) => data.typ !== 'DZagranicznePIT38' || CAPITAL.some((member) => Number(data[member]));

/** The choice between an activity at home and one abroad. */
export const activityChoice: Row = {
  name: '_whichCompany',
  type: FieldTypes.RADIO_GROUP,
  label: '',
  required: true,
  props: {
    errLabel: 'Miejsce działalności',
    dataProvider: [
      { id: AT_HOME, label: 'Działalność w Polsce' },
      { id: ABROAD, label: 'Działalność za granicą (PIT/ZG)' },
    ],
  },
};

const country = ({ label = 'Kraj, w którym podatnik osiągnął dochód', help }: CountryTexts = {}): Row => ({
  name: 'pitzg_panstwo_kod',
  type: FieldTypes.KRAJ,
  label: () => (Config.HUAWEI_APP_GALLERY ? 'Kraj/region' : label),
  help,
  required: isEarnedThere,
  props: { inlineHelp: Boolean(help) },
});

export const method: Row = {
  name: 'pitzg_podwojne_opodatkowanie',
  type: FieldTypes.RADIO_GROUP,
  label: 'Metoda obliczania dla dochodów zagranicznych:',
  required: true,
  props: { dataProvider: METHODS },
};

/** The country of an income, by what makes it the one. */
export const countryRows = (texts?: CountryTexts): Row[] => [
  country(texts),
  { draw: RefundOffer, when: ({ data }) => Stale.krajeTravelo(data.pitzg_panstwo_kod) },
];

/** The countries with which there is a treaty. */
export const treaties: Row = {
  heading: 'Umowy z innymi krajami',
  link: { label: 'Wykaz umów o unikaniu podwójnego opodatkowania', url: T.linkKonwencjaMLI },
};

/** What is said where the country leaves the method open. */
export const methodToLookUp: Row = {
  notice:
    'Metoda zależy tu od umowy z tym krajem. Znajdziesz ją w artykule o unikaniu podwójnego opodatkowania, zwykle 23. lub 24.',
  style: 'info',
  when: (page) => page.data.pitzg_panstwo_kod && !methodOf(page),
};

export function checkCountry({ data }: Page): PageError<DanePrzychody>[] {
  return data.pitzg_panstwo_kod === 'PL' ? [new FormErrorVO('Podaj kraj inny niż Polska', 'pitzg_panstwo_kod', 'Kraj')] : [];
}

export const activityAbroad: Row = {
  block: [
    { notice: ESTABLISHED, style: 'info' },
    country(),
    method,
    methodToLookUp,
    { notice: (page) => refusalOf(page)!, style: 'warning', when: refusalOf },
    { name: taxAbroad, label: 'Podaj kwotę podatku zapłaconego za granicą', when: (page) => methodOf(page) === DEDUCTED },
  ],
  when: isAbroad,
};

/** The method of the treaty with the country of an entry, for income that those countries exempt: wages, unless others are named. */
export function usualMethod({ data, rok }: Page, exempting: readonly string[] = Stale.krajeMetoda(rok)): number {
  return exempting.includes(data.pitzg_panstwo_kod ?? '') ? EXEMPT : DEDUCTED;
}

/**
 * A new country brings its method along where that is the same for all that is earned there. Where wages are exempt, the treaty
 * may have another method for a business or a flat, which the person looks up.
 */
export function bringCertainMethod(page: Page, name: string): void {
  if (name === 'pitzg_panstwo_kod') page.data.pitzg_podwojne_opodatkowanie = usualMethod(page) === DEDUCTED ? DEDUCTED : 0;
}

/** Carries the income of the activity to the attachment on income abroad. */
function sumActivityAbroad(page: Page): void {
  const { kosztDzialGosp, przychDzialGosp } = page.data;
  const income = isAbroad(page) && methodOf(page) === DEDUCTED ? wiekRowne0(przychDzialGosp - kosztDzialGosp) : 0;
  Object.assign(page.data, {
    pitzg_dochod_9_pozarolnicza: isLinear(page) ? 0 : income,
    pitzg_dochod_pit36l: isLinear(page) ? income : 0,
  });
}

/** Why the country and its method do not go with an activity of the person's own. */
function refusalOf(page: Page): string | null {
  if (!isAbroad(page)) return null;
  if (methodOf(page) === EXEMPT) {
    return isLinear(page)
      ? 'Dla PIT-36L można wybrać tylko metodę proporcjonalnego odliczenia. Dochód, który umowa zwalnia z podatku, nie wpływa na podatek liniowy: nie wpisuj go.'
      : 'Ponieważ została wybrana metoda wyłączenia z progresją, danych przychodów nie należy umieszczać na PIT/B. Dodaj odpowiedni przychód z zagranicy.';
  }
  return page.data.pitzg_panstwo_kod === 'PL' ? 'Podaj kraj inny niż Polska' : null;
}

export function checkActivity(page: Page): PageError<DanePrzychody>[] {
  const refusal = refusalOf(page);
  return refusal ? [new FormErrorVO(refusal, 'pitzg_podwojne_opodatkowanie')] : [];
}

/** What the page of an activity does where this may be abroad. `sum` finds what its amounts come to, once `name` has changed. */
export function followActivity(sum: (page: Page, name?: string) => void): Partial<PageContent<DanePrzychody>> {
  const sumAll = (page: Page, name?: string) => {
    sum(page, name);
    sumActivityAbroad(page);
  };
  return {
    open(page) {
      page.data._whichCompany = methodOf(page) ? ABROAD : AT_HOME;
      sumAll(page);
    },
    change(page, name) {
      bringCertainMethod(page, name);
      sumAll(page, name);
    },
    save: saveActivity,
  };
}

/** An activity at home has no country, no method and no tax abroad, whatever was typed before. */
function saveActivity(page: Page): void {
  if (!isAbroad(page)) {
    Object.assign(page.data, {
      pitzg_panstwo_kod: '',
      pitzg_podwojne_opodatkowanie: 0,
      pitzg_podatek_pozarolnicza: 0,
      pitzg_podatek_pit36l: 0,
    });
  }
  sumActivityAbroad(page);
}
