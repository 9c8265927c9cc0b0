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
    {
      notice:
        'Za zakup zabytku odliczysz najwyżej 500 zł za każdy metr kwadratowy jego powierzchni użytkowej, a razem 500 000 zł. Jeśli połowa ceny jest wyższa od tego limitu, wpisz podwójny limit.',
      style: 'info',
      from: '2022',
      to: '2022',
    },
    ...amountRows({ name: 'odliczenieZabytki', label: ({ genitive }) => `Wydatki ${genitive}` }),
  ],
  check: (page) =>
    missingAmount(page, 'odliczenieZabytki', 'Uzupełnij kwotę wydatków na zabytki lub wróć i zrezygnuj z tego kroku'),
};

export class DUlgaZabytki extends BaseKreatorPage {
  override readonly content = monumentRelief;
}
