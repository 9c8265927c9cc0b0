/** Levels of the records that the log server keeps. */
export enum GraylogLevel {
  DEBUG = 'debug',
  WARNING = 'warning',
  ERROR = 'error',
  INFO = 'info',
}
