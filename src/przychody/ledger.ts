import type { ContentRow } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';

const WHEN_EARNED = 'Liczy się wykonana usługa lub wydany towar, a nie wpłata klienta.';

/** What a business has earned, for those who look at their bank statement. */
export const whenEarned: ContentRow<DanePrzychody> = { notice: WHEN_EARNED, style: 'info' };

/** The sums of the ledger's columns are not yet what the return asks for. */
export const ofLedger: ContentRow<DanePrzychody> = {
  notice: `${WHEN_EARNED} Do kosztów z księgi dodaj remanent z początku roku, a odejmij ten z końca.`,
  style: 'info',
};
