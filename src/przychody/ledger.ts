import type { ContentRow } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';

const WHEN_EARNED = 'Liczy się wykonana usługa lub wydany towar, a nie wpłata klienta.';

/** What a business has earned at which rate, for those who look at their bank statement or at their cash register. */
export const ofRegister: ContentRow<DanePrzychody> = {
  notice: `Wpisz przychody z ewidencji, bez VAT, przy stawkach, według których płaciłeś ryczałt w ciągu roku. ${WHEN_EARNED}`,
  style: 'info',
};

const OF_LEDGER = `Wpisz kwoty bez VAT, jeśli go rozliczasz. ${WHEN_EARNED} Do kosztów z księgi dodaj remanent z początku roku, a odejmij ten z końca.`;

/** The sums of the ledger's columns are not yet what the return asks for. */
export const ofLedger: ContentRow<DanePrzychody> = { notice: OF_LEDGER, style: 'info' };

/** Income from rights of intellectual property, which the ledger may hold too, has a page of its own, where it is taxed at 5%. */
const WITHOUT_RIGHTS = 'Przychodów i kosztów z IP Box (5%) tu nie wpisuj: podasz je dalej, w „Chcę odliczyć inne ulgi”.';

export const ofBusinessLedger: ContentRow<DanePrzychody> = {
  notice: ({ rok }) => (rok < '2019' ? OF_LEDGER : `${OF_LEDGER} ${WITHOUT_RIGHTS}`),
  style: 'info',
};
