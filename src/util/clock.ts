/**
 * The one clock of the application. The tax year of a build is fixed, so a demonstration or a test may set another day:
 * the time of day goes on, only the day is moved.
 */
let offset = 0;

/** The present moment. Everything that asks for the time or the day asks here. */
export function now(): Date {
  return new Date(Date.now() + offset);
}

/** The present moment in milliseconds. */
export function nowTime(): number {
  return Date.now() + offset;
}

/** Makes `day` ("YYYY-MM-DD") the present day; an unreadable one leaves the real day. */
export function setDay(day: string | null | undefined): void {
  const parts = /^(\d{4})-(\d{2})-(\d{2})$/.exec(day ?? '');
  const real = new Date();
  offset = parts
    ? new Date(+parts[1], +parts[2] - 1, +parts[3], real.getHours(), real.getMinutes(), real.getSeconds()).getTime() -
      new Date(
        real.getFullYear(),
        real.getMonth(),
        real.getDate(),
        real.getHours(),
        real.getMinutes(),
        real.getSeconds(),
      ).getTime()
    : 0;
}
