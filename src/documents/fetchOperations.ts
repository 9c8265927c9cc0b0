import { FaultVO } from '#lib/FaultVO';

export type Operations = typeof import('./operations');

/** What is done with documents. The first page does without it; it comes with the first document that is opened. */
export async function fetchOperations(): Promise<Operations> {
  try {
    return await import('./operations');
  } catch (error) {
    console.warn('fetchOperations', error);
    throw new FaultVO(FaultVO.STATUS_SERVICE_UNAVAILABLE);
  }
}
