import { FieldTypes } from '#fields/FieldTypes';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import {
  activityAbroad,
  activityChoice,
  checkActivity,
  followCountry,
  isAbroad,
  openActivity,
  saveActivity,
  sumActivityAbroad,
} from './abroad';
import { KreatorPrzychody } from './KreatorPrzychody';
import { ofBusinessLedger } from './ledger';
import { kindOfBusiness, placeOfBusiness } from './placeOfBusiness';

type Page = ContentContext<DanePrzychody>;

const LOSS_OF_2020 =
  'Stratę z działalności z 2020 roku możesz od razu odliczyć od dochodu lub przychodu za 2019 rok, zamiast czekać na następne lata. Warunek: wszystkie Twoje przychody z działalności (skala, podatek liniowy i ryczałt razem) spadły w 2020 roku o co najmniej połowę. Odliczysz najwyżej 5 milionów zł. Zmień w programie rok na 2019 i złóż korektę tamtego zeznania.';

function sum(page: Page): void {
  const { data } = page;
  data._dochod_strata = data.przychDzialGosp - data.kosztDzialGosp;
  sumActivityAbroad(page);
}

/** A business under the person's own name, on the scale or at the linear rate. */
export const business: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    { name: 'nazwa', type: FieldTypes.NAZWA, label: 'Nazwa firmy' },
    activityChoice,
    kindOfBusiness,
    placeOfBusiness,
    { name: 'regon', type: FieldTypes.REGON, label: 'REGON', to: '2018' },
    ofBusinessLedger,
    { name: 'przychDzialGosp', label: 'Przychody z działalności' },
    { name: 'kosztDzialGosp', label: 'Koszty uzyskania przychodów' },
    { name: '_dochod_strata', label: 'Dochód/Strata', enabled: false },
    { notice: LOSS_OF_2020, style: 'warning', from: '2020', to: '2020', when: ({ data }) => data._dochod_strata < 0 },
    activityAbroad,
  ],
  open(page) {
    openActivity(page);
    sum(page);
  },
  change(page, name) {
    followCountry(page, name);
    sum(page);
  },
  check: (page) =>
    page.data.typ === 'DDzialalnoscGospodarczaLiniowy' && isAbroad(page) && page.data._dochod_strata <= 0
      ? ['Kwota dochodu dla działalności gospodarczej prowadzonej za granicą nie może być równa lub niższa niż\u00a00 zł.']
      : checkActivity(page),
  save: saveActivity,
};

export class DDzialalnoscGospodarcza extends KreatorPrzychody {
  override readonly content = business;
}

export class DDzialalnoscGospodarczaLiniowy extends DDzialalnoscGospodarcza {}
