import { nowTime } from '#util/clock';

/** Counts the time in which the user works: on one wizard step, or without a name on the whole form. */
export class StepEngagementTime {
  readonly name: string;
  /** The step is the current one, also while the page is hidden. */
  active = true;
  /** Milliseconds of all intervals that have ended. */
  engagementTime = 0;
  private _dateStart: number | null = null;

  constructor(name = '') {
    this.name = name;
    this.run();
  }

  run(): void {
    this._dateStart ??= nowTime();
  }

  pause(): void {
    if (this._dateStart !== null) this.engagementTime += nowTime() - this._dateStart;
    this._dateStart = null;
  }
}
