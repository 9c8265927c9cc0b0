import type { ReactNode } from 'react';
import { BaseEvent } from '#event/BaseEvent';
import { MessageStyle } from './MessageStyle';

/** One notice on the bus. To change a shown one, change its event and announce that. */
export class NotifyEvent extends BaseEvent {
  static readonly SHOW_NOTIFY = 'showNotify';
  static readonly UPDATE_NOTIFY = 'updateNotify';
  static readonly CLOSE_NOTIFY = 'closeNotify';

  /** In an event that tells of a change or an end: the notice meant. */
  showEvent: NotifyEvent | null = null;
  /** When the notice was made, by the page's own clock. */
  readonly created = performance.now();

  constructor(
    /** May hold markup. */
    public message = '',
    public style: string = MessageStyle.STYLE_MESSAGE,
    /** Milliseconds that the notice stays; 0 = until it is closed. */
    public time = 0,
    /** A click closes the notice. */
    public allowCancel = true,
    /** Without one the style chooses. */
    public icon: string | null = null,
    public animateIcon = false,
    public className = '',
    /** Shown in place of the message. */
    public customContent: ReactNode = null,
  ) {
    super(NotifyEvent.SHOW_NOTIFY);
  }

  /** The event that a shown notice was changed, or is to be closed. */
  static about(showEvent: NotifyEvent, type: string): NotifyEvent {
    return Object.assign(new NotifyEvent(), { type, showEvent });
  }
}
