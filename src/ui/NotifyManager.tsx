import { Component, createRef } from 'react';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';
import { ErrorBoundary } from './ErrorBoundary';
import { MessageStyle } from './MessageStyle';
import { NotifyEvent } from './NotifyEvent';
import { NotifyItem } from './NotifyItem';

const { STYLE_ERROR } = MessageStyle;
/** Milliseconds in which a notice still belongs to the page that follows: what ends a page tells of it at once. */
const LEAVING = 2000;
const ACTS = ['pointerdown', 'keydown'];
/** How many of the notices that go by themselves stand at once: whoever does many things in a row would see nothing else. */
const MOST = 3;

/** The stack of notices, in the order in which they came. */
export class NotifyManager extends Component {
  notifies: NotifyEvent[] = [];
  private readonly _stack = createRef<HTMLDivElement>();
  /** When the user last pressed something. */
  private _lastAct = 0;

  override componentDidMount(): void {
    AppDispatcher.addEventListener(NotifyEvent.SHOW_NOTIFY, this._show, this);
    AppDispatcher.addEventListener(NotifyEvent.UPDATE_NOTIFY, () => this.forceUpdate(), this);
    AppDispatcher.addEventListener(NotifyEvent.CLOSE_NOTIFY, (event: NotifyEvent) => this._close(event.showEvent?.id), this);
    AppDispatcher.addEventListener(AppEvent.APP_FULL_ROUTE_CHANGE, this._leavePage, this);
    for (const type of ACTS) addEventListener(type, this._noteAct, true);
  }

  override componentWillUnmount(): void {
    AppDispatcher.removeObjectListeners(this);
    for (const type of ACTS) removeEventListener(type, this._noteAct, true);
  }

  override render() {
    return (
      <div ref={this._stack} className="NotifyManager" aria-live="polite">
        {this.notifies.map((event) => {
          const { allowCancel, animateIcon, className, customContent, icon, id, message, style, time } = event;
          return (
            <ErrorBoundary key={id} errorLocation="notice" onError={() => this._close(id)}>
              <NotifyItem
                {...{ allowCancel, animateIcon, className, customContent, icon, message, style, time }}
                uid={id}
                onClose={this._close}
              />
            </ErrorBoundary>
          );
        })}
      </div>
    );
  }

  private readonly _show = (event: NotifyEvent): void => {
    if (this.notifies.includes(event)) return;
    this.notifies = [...this.notifies.filter((shown) => !isRepeated(shown, event)), event];
    const recent = this.notifies.filter(isPassing).slice(-MOST);
    this._end((shown) => !isPassing(shown) || recent.includes(shown));
  };

  /** Notices end with their page, also when another one opens over it, except those of work that goes on. */
  private readonly _leavePage = (): void => {
    // Who has pressed something since then goes on by himself.
    const since = Math.max(this._lastAct, performance.now() - LEAVING);
    this._end(({ created }) => created > since);
  };

  private readonly _noteAct = ({ target }: Event): void => {
    this._lastAct = performance.now();
    if (this.notifies.length && isCovered(target as Element, this._stack.current!))
      this._end(({ style }) => style === STYLE_ERROR);
  };

  /** Takes away what goes by itself, but for what is still wanted. */
  private _end(isWanted: (event: NotifyEvent) => boolean): void {
    this.notifies = this.notifies.filter((event) => !event.time || isWanted(event));
    this.forceUpdate();
  }

  private readonly _close = (id?: string): void => {
    this.notifies = this.notifies.filter((event) => event.id !== id);
    this.forceUpdate();
  };
}

/** Whether somebody types into a field that he can't see. */
function isCovered(field: Element, stack: Element): boolean {
  if (!field.matches?.('input, textarea')) return false;
  const [{ bottom, left, right, top }, cover] = [field, stack].map((element) => element.getBoundingClientRect());
  return left < cover.right && right > cover.left && top < cover.bottom && bottom > cover.top;
}

function isPassing({ style, time }: NotifyEvent): boolean {
  return Boolean(time) && style !== STYLE_ERROR;
}

/** Whether a notice tells again what one still tells that goes by itself. */
function isRepeated(shown: NotifyEvent, { customContent, message, style }: NotifyEvent): boolean {
  return Boolean(shown.time && !customContent && !shown.customContent) && shown.message === message && shown.style === style;
}
