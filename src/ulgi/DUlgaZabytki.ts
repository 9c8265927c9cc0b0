import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { T } from '#texts/T';
import { amountRows, missingAmount } from './personalAmounts';

/** What each person has spent on a historic monument. */
export const monumentRelief: PageContent<DaneKreatora> = {
  rows: [
    { heading: ({ rok }) => T.ulgaNaZabytek(rok) },
    {
      notice: ({ rok }) =>
        `Wpisz pełną kwotę wydatków na prace przy zabytku i wpłat na fundusz remontowy. Program odliczy ${Stale.procentZabytki(rok)}%.`,
      style: 'info',
    },
    ...amountRows({ name: 'odliczenieZabytki', label: ({ genitive }) => `Wydatki ${genitive}` }),
    {
      block: [
        { heading: 'Zakup zabytku' },
        {
          notice: ({ rok }) =>
            `Odliczysz całą cenę, ale nie więcej niż 500 zł za każdy metr kwadratowy powierzchni użytkowej i razem ${ZelvoUtils.formatAmountNoWrap(Stale.limitZakupZabytku(rok), 0)}. Warunkiem są wydatki na prace przy tym zabytku.`,
          style: 'info',
        },
        ...amountRows({
          name: 'odliczenieZabytkiZakup',
          label: ({ genitive }) => `Cena zapłacona przez ${genitive}, do 500 zł za m²`,
          limit: ({ rok }) => Stale.limitZakupZabytku(rok),
        }),
      ],
      from: '2022',
      to: '2022',
    },
  ],
  check(page) {
    const message = 'Uzupełnij kwotę wydatków na zabytki lub wróć i zrezygnuj z tego kroku';
    const missing = missingAmount(page, 'odliczenieZabytki', message);
    return page.rok === '2022' && !missingAmount(page, 'odliczenieZabytkiZakup', message).length ? [] : missing;
  },
};

export class DUlgaZabytki extends BaseKreatorPage {
  override readonly content = monumentRelief;
}
