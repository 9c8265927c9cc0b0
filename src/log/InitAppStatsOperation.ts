/*
 * Fills the shared fields of Stats once, loads the tag manager where no analytics plugin exists,
 * and sends a series of timed events from which the length of a run can be read. The fields must
 * be set before the first event, because trackEvent reads them as it builds each record.
 */
import { Operation } from '#lib/Operation';
import { Config } from '#settings/Config';
import { Version } from '#settings/Version';
import { shell } from '#util/shell';
import { StatEvents } from './StatEvents';
import { Stats } from './Stats';
import { startTagManager } from './startTagManager';

/** Starts the usage statistics and records how long the run lasts. */
export class InitAppStatsOperation extends Operation<void> {
  private readonly _getUserId: () => string;

  constructor(getUserId: () => string) {
    super();
    this._getUserId = getUserId;
  }

  override execute(): void {
    console.log('InitAppStatsOperation', 'Stats.ACTIVE', Stats.ACTIVE);
    if (Stats.ACTIVE) this._start();
    // Reached with statistics on or off, and without waiting for the timers of the later events.
    this.applyResult();
  }

  private _start(): void {
    if (!Stats.initialized) {
      Stats.APP_NAME = Config.APP_NAME;
      Stats.APP_VERSION = Version.getVersion();
      // The function is kept, not its result: Stats calls it for each event, so a changed user
      // shows in the events that follow.
      Stats.GET_USER_ID = this._getUserId;
      // Must come before the common parameters are read, since init replaces the object that they
      // are written to.
      Stats.init();
      Stats.DATA_SOURCE = String(Stats.getGTMCommonParams().data_source);
    }
    if (!Config.NATIVE_SHELL && !shell().analytics) startTagManager();
    const { FIRST_RUN_0, FIRST_RUN_20, FIRST_RUN_40, FIRST_RUN_60 } = StatEvents;
    const { EVERY_RUN_0, EVERY_RUN_20, EVERY_RUN_40, EVERY_RUN_60 } = StatEvents;
    if (Config.FIRST_RUN) record([FIRST_RUN_0, FIRST_RUN_20, FIRST_RUN_40, FIRST_RUN_60]);
    record([EVERY_RUN_0, EVERY_RUN_20, EVERY_RUN_40, EVERY_RUN_60]);
  }
}

/** Records the first event now and each further one 20 seconds after the one before. */
function record([first, ...later]: string[]): void {
  Stats.trackEvent(first);
  later.forEach((event, index) => {
    // Both delays count from this call: index 0 gives 20,000 ms, index 2 gives 60,000 ms.
    // trackEvent checks Stats.ACTIVE again when the timer fires.
    setTimeout(() => Stats.trackEvent(event), (index + 1) * 20_000);
  });
}
