import { BaseKreatorPage } from '#kreator/BaseKreatorPage';
import type { ContentContext } from '#kreator/content/ContentContext';
import type { PageContent } from '#kreator/content/PageContent';
import type { DaneKreatora } from '#pit/DaneKreatora';
import type { Osoba } from '#pit/OsobaRozliczenia';
import { Stale } from '#pit/Stale';
import { ZelvoUtils } from '#pit/ZelvoUtils';
import { amountRows, missingAmount } from './personalAmounts';
import { persons, personsOf } from './persons';

type Page = ContentContext<DaneKreatora>;

const MISSING = 'Uzupełnij kwotę składek na związki zawodowe lub wróć i zrezygnuj z tego kroku';

/** The dues that the employers' forms tell. */
const told = ({ dane }: Page, person: Osoba) => dane.sumyOsoby(person).odliczenieSkladkiCzlonkowskiePIT11;

/** Trade-union dues that no employer has told. */
export const unionDues: PageContent<DaneKreatora> = {
  rows: [
    ...persons.map(({ genitive, person }) => ({
      notice: (page: Page) =>
        `Z PIT-11 ${genitive} odliczymy ${ZelvoUtils.formatAmountNoWrap(told(page, person))}. Wpisz tylko składki, których tam nie ma.`,
      style: 'info' as const,
      when: (page: Page) => told(page, person) > 0,
    })),
    ...amountRows({
      name: 'odliczenieSkladkiCzlonkowskie',
      label: ({ genitive }) => `Podaj wartość składek zapłaconych przez ${genitive}`,
      limit: ({ rok }) => Stale.odliczenieSkladkiCzlonkowskie(rok),
      counted: (sums) => sums.sumOdliczenieSkladkiCzlonkowskie,
    }),
  ],
  check: (page) =>
    personsOf(page).some(({ person }) => told(page, person) > 0)
      ? []
      : missingAmount(page, 'odliczenieSkladkiCzlonkowskie', MISSING),
};

export class KreatorUlgaOdliczenieSkladkiCzlonkowskie extends BaseKreatorPage {
  override readonly content = unionDues;
}
