import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import { T } from '#texts/T';
import { amountRows, missingAmount } from './personalAmounts';

/** What each person has spent on a historic monument. */
export const monumentRelief: PageContent<DaneKreatora> = {
  rows: [
    { heading: ({ rok }) => T.ulgaNaZabytek(rok) },
    { notice: 'Wpisz pełną kwotę wydatków. Program odliczy 50%.', style: 'info' },
    ...amountRows({ name: 'odliczenieZabytki', label: ({ genitive }) => `Wydatki ${genitive}` }),
  ],
  check: (page) =>
    missingAmount(page, 'odliczenieZabytki', 'Uzupełnij kwotę wydatków na zabytki lub wróć i zrezygnuj z tego kroku'),
};

export class DUlgaZabytki extends BaseKreatorPage {
  override readonly content = monumentRelief;
}
