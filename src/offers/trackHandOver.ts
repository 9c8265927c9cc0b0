import { BriskoStats } from '#log/BriskoStats';
import { GTMEvents } from '#log/GTMEvents';
import { StatEvents } from '#log/StatEvents';
import type { DBFormDef } from '#model/DBFormDef';

/** The user goes on in another program. */
export function trackHandOver(formDef: DBFormDef | null, actionName: string): void {
  BriskoStats.trackFormDefEvent(StatEvents.DOWNLOAD_DESKTOP_SUCCESS, formDef, { [GTMEvents.ACTION_NAME]: actionName });
}
