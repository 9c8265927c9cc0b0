import type { ContentRow } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';

const WHEN_EARNED = 'Przychód liczy się, gdy usługa jest wykonana lub towar wydany, nawet jeśli klient jeszcze nie zapłacił.';

/** What a business has earned, for those who look at their bank statement. */
export const whenEarned: ContentRow<DanePrzychody> = { notice: WHEN_EARNED, style: 'info' };

/** The sums of the ledger's columns are not yet what the return asks for. */
export const ofLedger: ContentRow<DanePrzychody> = {
  notice: `${WHEN_EARNED} Koszty z księgi powiększ o remanent z początku roku i pomniejsz o remanent z jego końca.`,
  style: 'info',
};
