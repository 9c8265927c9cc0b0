import { retryOnAct } from '#util/retryOnAct';
import { FaultVO } from './FaultVO';

/** Milliseconds that the site has to answer before its line counts as dead. */
const PATIENCE = 5000;

/** Fetches a part of the application. Without it the fault tells why, and what helps. */
export async function fetchPart<P>(load: () => Promise<P>): Promise<P> {
  try {
    return await load();
  } catch (error) {
    console.warn('fetchPart', error);
    // A part of it has told why, or there is a slip in the settings that whoever installs the application has to mend.
    if (error instanceof FaultVO || String(error).includes('settings.js')) throw FaultVO.parseError(error);
    throw new FaultVO((await isReplaced()) ? FaultVO.STATUS_GONE : FaultVO.STATUS_SERVICE_UNAVAILABLE, '', error);
  }
}

/** Fetches a part when it is first asked for, with one try: the next one comes when somebody has acted. */
export const late = <P>(load: () => Promise<P>): (() => Promise<P>) => retryOnAct(() => fetchPart(load));

/** Whether a newer site stands in the place of the one from which this page comes: then its own script is gone. */
async function isReplaced(): Promise<boolean> {
  // Older browsers wait as long as they like.
  const signal = AbortSignal.timeout?.(PATIENCE);
  const options = { method: 'HEAD', cache: 'no-store', signal } as const;
  const answer = await fetch(import.meta.url, options).catch(() => null);
  // Some servers answer with a page of theirs instead.
  if (answer?.ok) return !answer.headers.get('content-type')?.includes('javascript');
  return answer !== null && [FaultVO.STATUS_NOT_FOUND, FaultVO.STATUS_GONE].includes(answer.status);
}
