import type { ComponentType, ReactNode } from 'react';
import { AppController } from './AppController';
import { MainMenuHideActionVO } from './vo/MainMenuHideActionVO';
import { MainMenuShowActionVO } from './vo/MainMenuShowActionVO';
import { RegisterIconActionVO } from './vo/RegisterIconActionVO';
import { ShowAlertActionVO } from './vo/ShowAlertActionVO';
import { ShowNotifyActionVO } from './vo/ShowNotifyActionVO';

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
  static showNotify(
    message: string,
    style = 'info',
    time = 10000,
    allowCancel = true,
    className = '',
    customContent: ReactNode = null,
  ): any {
    const action = new ShowNotifyActionVO().assign({ message, style, time, allowCancel, className, customContent });
    return AppController.handleAction(action, true);
  }

  static alert(
    message: string,
    onOK: (() => void) | null = null,
    header = 'Informacja',
    button = 'OK',
    html = false,
    style = 'info',
    className = '',
  ): any {
    const action = new ShowAlertActionVO();
    return AppController.handleAction(
      action.assign({ message, buttonOKHandler: onOK, header, buttonOK: button, html, style, className }),
    );
  }
}
