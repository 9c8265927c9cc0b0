import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { ContentRow, PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { type Osoba, otherPerson } from '#pit/OsobaRozliczenia';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { T } from '#texts/T';
import { format } from '#util/format';
import { isSettled, type Person, persons } from './persons';

type Page = ContentContext<DaneKreatora>;
type Row = ContentRow<DaneKreatora>;

const money = ZelvoUtils.formatAmountNoWrap;
const limitOf = ({ dane, rok }: Page, person: Osoba) => Stale.limitIKZE(rok, dane.sumyOsoby(person).czyDzialalnoscIKZE);

function limitRow({ genitive, person }: Person): Row {
  return {
    notice: (page) => `Program automatycznie ograniczy kwotę ${genitive} do limitu ${money(limitOf(page, person))}`,
    style: 'warning',
    when: (page) => page.dane.sumyOsoby(person).ikze > limitOf(page, person),
  };
}

function paymentRow({ genitive, nominative, person }: Person): Row {
  return {
    block: [
      {
        name: ZelvoUtils.getSumField('ikze', person),
        label: format(T.kwotaUlgaIKZE, genitive),
        required: ({ dane }) => !dane.sumyOsoby(otherPerson(person)).ikze,
        // A typed zero is no payment.
        props: { addFormatZero: false },
      },
      {
        name: ZelvoUtils.getSumField('czyDzialalnosc', person),
        type: FieldTypes.CBX,
        label: `${nominative} prowadzi działalność gospodarczą`,
        help: ({ rok }) =>
          `Program automatycznie ogranicza kwotę do limitu ${money(Stale.limitIKZE(rok))} dla osób nieprowadzących działalności gospodarczej, a od roku 2021 limit dla osób prowadzących działalność gospodarczą jest wyższy i wynosi: ${money(Stale.limitIKZE(rok, true))}`,
        from: '2021',
        when: ({ dane }) => !dane.sumyOsoby(person).czyDzialalnoscAuto,
      },
    ],
    when: isSettled(person),
  };
}

/** What each person has paid into a retirement account of his own. */
export const retirementRelief: PageContent<DaneKreatora> = {
  rows: [
    { heading: 'Odliczenie IKZE', link: { label: 'Więcej o odliczeniu IKZE', url: T.linkUlgaIKZE } },
    ...persons.map(limitRow),
    ...persons.map(paymentRow),
  ],
};

export class DUlgaIKZE extends BaseKreatorPage {
  override readonly content = retirementRelief;
}
