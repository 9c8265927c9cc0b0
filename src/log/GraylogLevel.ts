import { LogLevel } from './LogLevel';

/** Levels of the records that the log server keeps. */
export enum GraylogLevel {
  DEBUG = 'debug',
  WARNING = 'warning',
  ERROR = 'error',
  INFO = 'info',
}

/** The record's level for a line of the log. */
export function translateLogLevel(level: LogLevel): GraylogLevel {
  if (level === LogLevel.ERROR) return GraylogLevel.ERROR;
  return level === LogLevel.WARN ? GraylogLevel.WARNING : GraylogLevel.INFO;
}
