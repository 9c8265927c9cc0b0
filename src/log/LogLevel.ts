/** How serious a line of the log is. */
export enum LogLevel {
  LOG = 'log',
  WARN = 'warn',
  ERROR = 'error',
}
