import { retryOnAct } from '#util/retryOnAct';
import { askSite, importOnline } from '#util/site';
import { FaultVO } from './FaultVO';

/** Fetches a part of the application. Without it the fault tells why, and what helps. */
export async function fetchPart<P>(load: () => Promise<P>): Promise<P> {
  try {
    return await importOnline(load);
  } catch (error) {
    console.warn('fetchPart', error);
    // A part of it has told why, or there is a slip in the settings that whoever installs the application has to mend.
    if (error instanceof FaultVO || String(error).includes('settings.js')) throw FaultVO.parseError(error);
    throw new FaultVO((await needsNewPage()) ? FaultVO.STATUS_GONE : FaultVO.STATUS_SERVICE_UNAVAILABLE, '', error);
  }
}

/** Fetches a part when it is first asked for, with one try: the next one comes when somebody has acted. */
export const late = <P>(load: () => Promise<P>): (() => Promise<P>) => retryOnAct(() => fetchPart(load));

/**
 * Whether the part comes with a new page alone. That is so as soon as the site answers: either a newer one stands in its place, or
 * the browser never asks again for what did not come.
 */
async function needsNewPage(): Promise<boolean> {
  const answer = await askSite();
  return answer !== null && (answer.ok || [FaultVO.STATUS_NOT_FOUND, FaultVO.STATUS_GONE].includes(answer.status));
}
