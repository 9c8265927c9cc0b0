import type { ComponentType, ReactNode } from 'react';
import { AppController } from './AppController';
import { MainMenuHideActionVO } from './vo/MainMenuHideActionVO';
import { MainMenuShowActionVO } from './vo/MainMenuShowActionVO';
import { RegisterIconActionVO } from './vo/RegisterIconActionVO';
import { ShowAlertActionVO } from './vo/ShowAlertActionVO';
import { ShowNotifyActionVO } from './vo/ShowNotifyActionVO';

export interface NoticeOptions {
  /** A `MessageStyle`. */
  style?: string;
  /** Milliseconds that the notice stays; 0 = until it is closed. */
  time?: number;
  /** A click closes the notice. */
  allowCancel?: boolean;
  className?: string;
  /** Shown in place of the message. */
  customContent?: ReactNode;
}

export interface AlertOptions {
  title?: ReactNode;
  /** The confirming button. */
  ok?: string;
  /** A text may hold markup. */
  html?: boolean;
  /** A `MessageStyle`. */
  style?: string;
  className?: string;
}

/** Asks the application's frame for its menu, an icon, a notice or an alert. */
export class UIActions {
  static menuShow(): void {
    AppController.handleAction(new MainMenuShowActionVO());
  }

  static menuHide(): void {
    AppController.handleAction(new MainMenuHideActionVO());
  }

  static registerIcon(iconId: string, iconComponent: ComponentType<any>): void {
    AppController.handleAction(new RegisterIconActionVO().assign({ iconId, iconComponent }));
  }

  /** Shows a notice and returns its event; nothing while the application is starting, when the notice comes later. */
  static showNotify(message: string, options: NoticeOptions = {}): any {
    const { allowCancel = true, className = '', customContent = null, style = 'info', time = 10_000 } = options;
    const action = new ShowNotifyActionVO().assign({ message, style, time, allowCancel, className, customContent });
    return AppController.handleAction(action, true);
  }

  /** A message with one button; ends when it is closed. */
  static alert(message: ReactNode, options: AlertOptions = {}): Promise<void> {
    const { className = '', html = false, ok = 'OK', style = 'info', title = 'Informacja' } = options;
    const action = new ShowAlertActionVO().assign({ message, header: title, buttonOK: ok, html, style, className });
    const closed = new Promise<void>((resolve) => {
      action.buttonOKHandler = resolve;
    });
    AppController.handleAction(action);
    return closed;
  }
}
