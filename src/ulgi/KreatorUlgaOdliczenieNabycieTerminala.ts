import { FieldTypes } from '#fields/FieldTypes';
import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { amountRows, missingAmount } from './personalAmounts';

const SMALL_TAXPAYER = 3;

/** The situations that decide how much is deducted. */
function listKinds({ rok }: ContentContext<DaneKreatora>) {
  const limitOf = (kind: number) => ZelvoUtils.formatAmountNoWrap(Stale.limitUlgaTerminal(rok, kind), 0);
  return [
    { id: 1, label: `Mam obowiązek stosować kasę fiskalną (limit ${limitOf(1)})` },
    { id: 2, label: `Jestem zwolniony z obowiązku prowadzenia ewidencji sprzedaży (limit ${limitOf(2)})` },
    {
      id: SMALL_TAXPAYER,
      label: `Jestem małym podatnikiem z prawem zwrotu podatku VAT w ciągu 15 dni (limit ${limitOf(SMALL_TAXPAYER)} rocznie, ${Stale.procentTerminal(rok, SMALL_TAXPAYER)}% kwoty wydatków)`,
    },
  ];
}

/** What each person has spent on a payment terminal. */
export const terminalRelief: PageContent<DaneKreatora> = {
  rows: [
    ...amountRows({
      name: 'odliczenieNabycieTerminala',
      label: ({ genitive }) => `Podaj wartość wydatków poniesionych przez ${genitive}`,
      limit: ({ rok }, sums) => Stale.limitUlgaTerminal(rok, sums.odliczenieNabycieTerminalaLimitType),
      counted: ({ odliczenieNabycieTerminala, odliczenieNabycieTerminalaLimitType }, { rok }) =>
        (odliczenieNabycieTerminala * Stale.procentTerminal(rok, odliczenieNabycieTerminalaLimitType)) / 100,
      more: ({ nominative, person }) => ({
        name: ZelvoUtils.getSumField('odliczenieNabycieTerminalaLimitType', person),
        type: FieldTypes.RADIO_GROUP,
        label: ({ joint }) => (joint ? `Limit ulgi: ${nominative.toLowerCase()}` : 'Limit ulgi'),
        required: ({ dane }) => dane.sumyOsoby(person).odliczenieNabycieTerminala > 0,
        props: (page) => ({ dataProvider: listKinds(page) }),
      }),
    }),
  ],
  check: (page) =>
    missingAmount(
      page,
      'odliczenieNabycieTerminala',
      'Uzupełnij kwotę wydatków na terminal płatniczy lub wróć i zrezygnuj z tego kroku',
    ),
};

export class KreatorUlgaOdliczenieNabycieTerminala extends BaseKreatorPage {
  override readonly content = terminalRelief;
}
