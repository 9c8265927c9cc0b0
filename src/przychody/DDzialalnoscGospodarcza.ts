import { FieldTypes } from '#fields/FieldTypes';
import type { PageContent } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { activityAbroad, activityChoice, checkActivity, followActivity, isAbroad } from './abroad';
import { KreatorPrzychody } from './KreatorPrzychody';
import { costsOfLedger, ofBusinessLedger, revenueOfCar } from './ledger';
import { ownNIP } from './ownNIP';
import { kindOfBusiness, placeOfBusiness } from './placeOfBusiness';

const LOSS_OF_2020 =
  'Jeśli w 2020 r. poniosłeś stratę z prowadzenia działalności gospodarczej i jednocześnie uzyskałeś w 2020 r. łączne przychody z pozarolniczej działalności gospodarczej niższe o co najmniej 50% od łącznych przychodów uzyskanych w 2019 r. z tej działalności (przychody łączne to suma przychodów z działalności gospodarczej opodatkowane według skali podatkowej, liniowo oraz ryczałtem od przychodów ewidencjonowanych) – to zamiast rozliczać stratę w latach kolejnych - możesz jednorazowo obniżyć o wysokość tej straty, nie więcej jednak niż o kwotę 5 milionów zł, odpowiednio dochód lub przychód uzyskany w 2019 r. z pozarolniczej działalności gospodarczej. W tym celu możesz złożyć korektę zeznania podatkowego za 2019 r., zmieniając tylko rok podatkowy w Programie Zelvo i korygując PIT za 2019 rok.';

/** A business under the person's own name, on the scale or at the linear rate. */
export const business: PageContent<DanePrzychody> = {
  record: 'entry',
  rows: [
    { name: 'nazwa', type: FieldTypes.NAZWA, label: 'Nazwa firmy' },
    ownNIP(),
    activityChoice,
    kindOfBusiness,
    placeOfBusiness,
    { name: 'regon', type: FieldTypes.REGON, label: 'REGON', to: '2018' },
    ofBusinessLedger,
    { name: 'przychDzialGosp', label: 'Przychody z działalności', ...revenueOfCar },
    { name: 'kosztDzialGosp', label: 'Koszty uzyskania przychodów', ...costsOfLedger },
    { name: '_dochod_strata', label: 'Dochód/Strata', enabled: false },
    { notice: LOSS_OF_2020, style: 'warning', from: '2020', to: '2020', when: ({ data }) => data._dochod_strata < 0 },
    activityAbroad,
  ],
  ...followActivity(({ data }) => {
    data._dochod_strata = data.przychDzialGosp - data.kosztDzialGosp;
  }),
  check: (page) =>
    page.data.typ === 'DDzialalnoscGospodarczaLiniowy' && isAbroad(page) && page.data._dochod_strata <= 0
      ? ['Kwota dochodu dla działalności gospodarczej prowadzonej za granicą nie może być równa lub niższa niż\u00a00 zł.']
      : checkActivity(page),
};

export class DDzialalnoscGospodarcza extends KreatorPrzychody {
  override readonly content = business;
}

export class DDzialalnoscGospodarczaLiniowy extends DDzialalnoscGospodarcza {}
