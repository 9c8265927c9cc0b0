import { AppDispatcher } from '#event/AppDispatcher';
import { ClassUtil } from '#util/ClassUtil';
import { now } from '#util/clock';
import { LocalStorageProxy } from '#util/LocalStorageProxy';
import { LogAdditionalData } from '#util/LogAdditionalData';
import { mask } from '#util/mask';
import { UIDUtil } from '#util/UIDUtil';
import { GraylogManager } from './GraylogManager';
import { GTMFormTotalEngagementTime } from './GTMFormTotalEngagementTime';
import { LogEvent } from './LogEvent';
import { LogLevel } from './LogLevel';
import { toLogJSON } from './logText';
import { PromiseUtil } from './PromiseUtil';

/** Characters that one argument may take, and a saved log: the same storage holds the users' returns. */
const MAX_PIECE = 2000;
const MAX_SAVED = 200_000;
/** Older logs kept beside the newest one. */
const OLDER_LOGS = 3;

/** One argument of a console call as text; the stack of an error stands apart. */
interface Piece {
  text: string;
  stack?: string;
}

/** Where the host page shows the log as it grows, if it does. */
let panel: HTMLElement | null = null;
/** The log is at work: what its own steps write is kept, but announced and posted to nobody. */
let busy = false;

/** Keeps what the run writes to the console, its uncaught errors and its rejections: for the log page and for support. */
export class LogUtil {
  /** The lines of the run, each a piece of HTML whose class names the level. */
  static APP_LOG: string[] = [];
  /** Passes every line on to the browser's own console. */
  static DEBUG = false;
  static UID = '';
  /** Names the callers of each line. */
  static LOG_ORIGIN = false;
  /** Messages of uncaught errors to ignore: always ("*"), or when the error's stack holds the text. */
  static readonly HIDDEN_CODE_ERRORS = new Map([['Splitter side is locked', '*']]);
  static readonly HIDDEN_PROMISE_ERRORS = ['Splitter side is locked'];
  /** First arguments of lines that are kept, but neither passed on nor posted. */
  static readonly HIDDEN_LOG_ERRORS: string[] = [];

  /** Starts to keep the log, once for a page. */
  static init(debug = false): void {
    LogUtil.DEBUG = debug;
    LogUtil.UID = UIDUtil.createUID2();
    panel = document.getElementById('log');
    const app = document.getElementById('app');
    if (panel && app) app.style.bottom = '200px';
    // An assignment: the application's own handler takes its place later.
    window.onbeforeunload = LogUtil._onUnloadApp;
    const ownError = console.error;
    for (const level of Object.values(LogLevel)) capture(level);
    window.onerror = (...error) => {
      const hidden = handleError(...error);
      if (LogUtil.DEBUG && !hidden) ownError(...error);
      return hidden;
    };
    window.addEventListener('unhandledrejection', LogUtil.unhandledPromiseRejection);
    LogUtil.addLog(null, now().toString());
  }

  static get state() {
    const { APP_LOG, DEBUG, UID, HIDDEN_CODE_ERRORS, HIDDEN_PROMISE_ERRORS, HIDDEN_LOG_ERRORS } = LogUtil;
    return { APP_LOG: [...APP_LOG], DEBUG, UID, HIDDEN_CODE_ERRORS, HIDDEN_PROMISE_ERRORS, HIDDEN_LOG_ERRORS };
  }

  static addLog(additionalData: LogAdditionalData | null, ...args: unknown[]): void {
    add(LogLevel.LOG, additionalData, args);
  }

  static addWarn(additionalData: LogAdditionalData | null, ...args: unknown[]): void {
    add(LogLevel.WARN, additionalData, args);
  }

  static addError(additionalData: LogAdditionalData | null, ...args: unknown[]): void {
    add(LogLevel.ERROR, additionalData, args);
  }

  /** The text of a line: lists as JSON, records by name, nothing that the log may not hold. */
  static parseArgs(args: unknown[]): string {
    return joinPieces(args.map(toPiece));
  }

  /** What the call says of its line. */
  static getLogAdditionalData(args: unknown[]): LogAdditionalData {
    return args.find((arg) => arg instanceof LogAdditionalData) ?? new LogAdditionalData();
  }

  /** The last lines, all without a count. */
  static renderLogs(count = 0): string {
    return (count > 0 ? LogUtil.APP_LOG.slice(-count) : LogUtil.APP_LOG).join('');
  }

  /** A page of its own with the given lines, else with all of the run. */
  static renderLogs2(content: string | null = null): string {
    const style =
      'div { padding: 4px } div > :nth-child(odd) { background: #f1f1f1 } .log-warn { color: #a40 } .log-error { color: red }';
    const head = `<head><meta charset="utf-8" /><style>${style}</style></head>`;
    return `<html>${head}<body><div id='log'>${content ?? LogUtil.renderLogs()}</div></body></html>`;
  }

  static clearLogs(): void {
    LogUtil.APP_LOG = [];
  }

  /** Stores the newest lines of the run; older logs make room when the storage is full. */
  static saveLogs(): void {
    const key = `logs.${now().toISOString().slice(0, 19)}Z`;
    const older = LocalStorageProxy.getKeys()
      .filter((stored) => stored.startsWith('logs.') && stored !== key)
      .sort();
    const log = newestLines();
    LocalStorageProxy.setItem(key, log);
    while (older.length && LocalStorageProxy.getItem(key) !== log) {
      LocalStorageProxy.removeItem(older.shift()!);
      LocalStorageProxy.setItem(key, log);
    }
    for (const stored of older.slice(0, -OLDER_LOGS)) LocalStorageProxy.removeItem(stored);
  }

  static unhandledPromiseRejection(event: PromiseRejectionEvent): void {
    event.preventDefault();
    if (!LogUtil.HIDDEN_PROMISE_ERRORS.includes(event.reason)) PromiseUtil.handlePromiseError(event.reason);
  }

  /** The log's part of leaving the page. */
  static _onUnloadApp(): void {
    LogUtil.saveLogs();
    GTMFormTotalEngagementTime.sendFormTotalEngagementEvent();
  }
}

/** Takes the place of the console's own function. */
function capture(level: LogLevel): void {
  const own = console[level];
  console[level] = (...args: unknown[]) => {
    const data = LogUtil.getLogAdditionalData(args);
    add(level, data, args);
    if (LogUtil.HIDDEN_LOG_ERRORS.includes(args[0] as string)) return;
    if (LogUtil.DEBUG) own(...args);
    if (level !== LogLevel.ERROR || !data.sendLog) return;
    guarded(() => GraylogManager.instance.send(`${LogUtil.parseArgs(args)} [${location.href}]`, 'error', data.requestId));
  };
}

function add(level: LogLevel, data: LogAdditionalData | null, args: unknown[]): void {
  const pieces = args.map(toPiece);
  if (LogUtil.LOG_ORIGIN && level === LogLevel.LOG) pieces.push({ text: `{${callers()}}` });
  const cancelled = guarded(() => {
    const event = new LogEvent(level, joinPieces(pieces), data);
    AppDispatcher.dispatchEvent(event);
    return event.isDefaultPrevented();
  });
  if (cancelled) return;
  // As a Polish device writes it. To load what the device knows of formats would hold up every start.
  const time = now().toTimeString().slice(0, 8);
  const line = `<div class='log-${level}'>${time} [${level.toUpperCase()}] ${joinPieces(pieces, escapeHTML)}</div>`;
  LogUtil.APP_LOG.push(line);
  panel?.insertAdjacentHTML('beforeend', line);
}

/** The log must neither answer to itself nor break those who write to it. */
function guarded<R>(step: () => R): R | undefined {
  if (busy) return undefined;
  busy = true;
  try {
    return step();
  } catch {
    return undefined;
  } finally {
    busy = false;
  }
}

function toPiece(arg: unknown): Piece {
  if (arg instanceof Error) return { text: clean(`[Error] ${arg.message}`), stack: clean(String(arg.stack)) };
  if (arg instanceof LogAdditionalData) return { text: `requestId: ${arg.requestId}` };
  try {
    if (Array.isArray(arg)) return { text: clean(toLogJSON(arg)) };
  } catch (error) {
    return { text: clean(`Parse error: ${(error as Error).message}, ${arg}`) };
  }
  const isRecord = arg === null || arg === undefined || typeof arg === 'object';
  return { text: isRecord ? (ClassUtil.getClassName(arg) ?? '') : clean(String(arg)) };
}

function clean(text: string): string {
  return mask(text).slice(0, MAX_PIECE);
}

/** Only the marks around a stack are markup, whatever the texts hold. */
function joinPieces(pieces: Piece[], write: (text: string) => string = String): string {
  return pieces.map(({ text, stack }) => write(text) + (stack === undefined ? '' : ` <pre>${write(stack)}</pre>`)).join(' ');
}

function escapeHTML(text: string): string {
  return text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;');
}

/** The three functions nearest to the console call. */
function callers(): string {
  const lines = new Error().stack?.split('\n').slice(4, 7) ?? [];
  return lines.map((line) => line.trim().slice(3).split(' (')[0]).join(' < ');
}

/** Adds an uncaught error of the page; true when it is one to ignore. */
function handleError(message: string | Event, source?: string, line?: number, column?: number, error?: Error): boolean {
  const hidden = LogUtil.HIDDEN_CODE_ERRORS.get(String(message));
  if (hidden === '*' || (hidden && error?.stack?.includes(hidden))) return true;
  const text = `${message} Script: ${source} Line: ${line}${column ? `:${column}` : ''}`;
  LogUtil.addError(null, text, ...(error?.stack ? [error] : []));
  return false;
}

function newestLines(): string {
  const lines = LogUtil.APP_LOG;
  let from = lines.length;
  for (let size = 0; from > 0; from--) {
    size += lines[from - 1].length;
    if (size > MAX_SAVED) break;
  }
  return lines.slice(from).join('');
}
