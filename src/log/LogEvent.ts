import { SimpleEvent } from '#event/SimpleEvent';
import type { LogAdditionalData } from '#util/LogAdditionalData';
import type { LogLevel } from './LogLevel';

/** Tells of a line before it enters the log; whoever cancels the event keeps the line out. */
export class LogEvent extends SimpleEvent {
  static readonly LOG = 'log';

  readonly level: LogLevel;
  readonly message: string;
  readonly logAdditionalData: LogAdditionalData | null;

  constructor(level: LogLevel, message: string, logAdditionalData: LogAdditionalData | null) {
    super(LogEvent.LOG);
    this.level = level;
    this.message = message;
    this.logAdditionalData = logAdditionalData;
  }
}
