import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { amountRows, missingAmount } from './personalAmounts';

/** What was bought later brings nothing. */
const BOUGHT_IN = '2022';

/** What each person has spent on a historic monument. */
export const monumentRelief: PageContent<DaneKreatora> = {
  rows: [
    {
      notice: ({ rok }) =>
        `Wpisz wydatki na prace przy zabytku i wpłaty na fundusz remontowy, pomniejszone o dotację. Program odliczy z tego ${Stale.procentZabytki(rok)}%.`,
      style: 'info',
    },
    ...amountRows({
      name: 'odliczenieZabytki',
      label: ({ genitive }) => `Wydatki ${genitive}`,
      help: ({ rok }) =>
        rok === BOUGHT_IN
          ? 'Z faktur VAT, na zabytek z rejestru lub ewidencji.'
          : 'Z faktur VAT, na zabytek z rejestru (fundusz remontowy: także z ewidencji).',
      counted: ({ odliczenieZabytki = 0 }, { rok }) => (odliczenieZabytki * Stale.procentZabytki(rok)) / 100,
    }),
    {
      block: [
        { heading: ({ rok }) => (rok === BOUGHT_IN ? 'Zakup zabytku' : `Zakup zabytku w ${BOUGHT_IN} roku`) },
        {
          notice: ({ rok }) =>
            `Odliczysz całą cenę, ale nie więcej niż 500\u00a0zł za każdy metr kwadratowy powierzchni użytkowej i razem ${ZelvoUtils.formatAmountNoWrap(Stale.limitZakupZabytku(rok), 0)}. Warunkiem są wydatki na prace przy tym zabytku.${rok === BOUGHT_IN ? '' : ' Nie wpisuj tego, co już odliczyłeś.'}`,
          style: 'info',
        },
        ...amountRows({
          name: 'odliczenieZabytkiZakup',
          label: ({ genitive }) => `Cena zapłacona przez ${genitive}, do 500\u00a0zł za m²`,
          limit: ({ rok }) => Stale.limitZakupZabytku(rok),
        }),
      ],
      when: ({ rok }) => Stale.limitZakupZabytku(rok),
    },
  ],
  check(page) {
    const message = 'Uzupełnij kwotę wydatków na zabytki lub wróć i zrezygnuj z tego kroku';
    const missing = missingAmount(page, 'odliczenieZabytki', message);
    return Stale.limitZakupZabytku(page.rok) && !missingAmount(page, 'odliczenieZabytkiZakup', message).length ? [] : missing;
  },
};

export class DUlgaZabytki extends BaseKreatorPage {
  override readonly content = monumentRelief;
}
