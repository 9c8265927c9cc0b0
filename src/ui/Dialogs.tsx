import type { CSSProperties, ReactElement, ReactNode } from 'react';
import { UIActions } from '#actions/UIActions';
import { AppDispatcher } from '#event/AppDispatcher';
import { S } from '#settings/S';
import { T } from '#texts/T';
import { AlertDialog } from './AlertDialog';
import { Button } from './Button';
import { MessageStyle } from './MessageStyle';
import { NotifyEvent } from './NotifyEvent';
import { PopoverOptionsVO } from './PopoverOptionsVO';
import { PopupManager } from './PopupManager';
import { TimeoutDialog } from './TimeoutDialog';
import { WaitWindow } from './WaitWindow';

const { STYLE_INFO, STYLE_MESSAGE } = MessageStyle;

/**
 * Notices, alerts, questions and the wait window for everybody. Each call returns at once; the answer comes through the
 * callbacks.
 */
export class Dialogs {
  /** The overlay of the wait window: there is at most one. */
  static readonly WAIT_UID = 'Dialogs.wait';

  /** Shows a notice, during start-up as soon as the application is there. */
  static showNotify(
    message: string,
    style: string = STYLE_INFO,
    time = 10_000,
    allowCancel = true,
    className = '',
    customContent: ReactNode = null,
  ): void {
    UIActions.showNotify(message, style, time, allowCancel, className, customContent);
  }

  /** Shows a notice of the caller's making, who may change and close it later. */
  static showNotify2(event: NotifyEvent): void {
    AppDispatcher.dispatchEvent(event);
  }

  /** Draws a shown notice again after its event was changed. */
  static updateNotify(event: NotifyEvent): void {
    AppDispatcher.dispatchEvent(NotifyEvent.about(event, NotifyEvent.UPDATE_NOTIFY));
  }

  static closeNotify(event: NotifyEvent): void {
    AppDispatcher.dispatchEvent(NotifyEvent.about(event, NotifyEvent.CLOSE_NOTIFY));
  }

  /** A message with one button. */
  static alert(
    message: ReactNode,
    onOK: (() => void) | null = null,
    header: string = T.information,
    button: string = T.ok,
    html = false,
    style: string = STYLE_INFO,
    className = '',
  ): void {
    UIActions.alert(message as string, onOK, header, button, html, style, className);
  }

  /** `alert` in the style of a message. */
  static notify(
    message: ReactNode,
    onOK: (() => void) | null = null,
    header: string = T.information,
    button: string = T.ok,
    html = false,
    style: string = STYLE_MESSAGE,
  ): void {
    Dialogs.alert(message, onOK, header, button, html, style);
  }

  /** A question with two answers; a cancel counts as no unless `onCancel` is given. */
  static confirm(
    message: ReactNode,
    onYes: (() => void) | null = null,
    onNo: (() => void) | null = null,
    header: ReactNode = T.question,
    yes: string | ReactElement = T.yes,
    no: string = T.no,
    html = true,
    style: string = STYLE_INFO,
    cancelable = true,
    onCancel: (() => void) | null = null,
  ): void {
    show(
      <AlertDialog
        {...{ cancelable, message, header, html, onCancel }}
        buttonYES={yes}
        buttonNO={no}
        modifier={style}
        onClose={(commit) => (commit ? onYes : onNo)?.()}
      />,
    );
  }

  /** Asks for a line of text. */
  static prompt(
    message: ReactNode,
    onOK: ((text: string) => void) | null = null,
    header: ReactNode = T.question,
    button: string = T.ok,
    html = false,
    style: string = STYLE_INFO,
    cancelable = true,
    onCancel: (() => void) | null = null,
  ): void {
    show(
      <AlertDialog
        {...{ cancelable, message, header, html }}
        prompt
        buttonYES={button}
        buttonNO=""
        modifier={style}
        onClose={onOK && ((commit, text) => (commit ? onOK(text) : onCancel?.()))}
      />,
    );
  }

  /** A question with three answers; a cancel is none of them. */
  static multipleChoice(
    message: ReactNode,
    onYes: (() => void) | null = null,
    onNo: (() => void) | null = null,
    onThird: (() => void) | null = null,
    header: ReactNode = T.information,
    yes: string = T.yes,
    no: string = T.no,
    third = 'Nie wiem',
    html = true,
    style: string = STYLE_INFO,
    cancelable = true,
    onCancel: (() => void) | null = null,
    className: string | null = null,
  ): void {
    const answerThird = () => {
      onThird?.();
      PopupManager.instance?.removeOverlay(uid);
    };
    const thirdButton = (
      <Button className="buttonLightGrey pre-wrap" modifier="quiet" onClick={answerThird}>
        {third}
      </Button>
    );
    const uid = show(
      <AlertDialog
        {...{ cancelable, message, header, html, className }}
        buttonYES={yes}
        buttonNO={no}
        additionalButtons={[thirdButton]}
        modifier={style}
        onClose={(commit) => (commit ? onYes : onNo)?.()}
        onCancel={() => onCancel?.()}
      />,
    );
  }

  /** A question that answers by itself after a count of seconds; `timeoutType` as in `TimeoutDialog`. */
  static timeoutAlert(
    message: ReactNode,
    timeout = 10,
    header: ReactNode = T.question,
    yes: string = T.yes,
    no: string = T.no,
    onClose: ((commit: boolean, data?: any, dialog?: any) => void) | null = null,
    style: string = STYLE_MESSAGE,
    timeoutType = 0,
    additionalButtons: ReactNode[] = [],
    uid: string | null = null,
    html = false,
  ): void {
    if (!PopupManager.instance) {
      onClose?.(false);
      return;
    }
    show(
      <TimeoutDialog
        {...{ message, timeout, header, timeoutType, additionalButtons, html, onClose }}
        buttonYES={yes}
        buttonNO={no}
        modifier={style}
      />,
      uid,
    );
  }

  /** Shows the wait window; one that is open stays as it is. */
  static waitShow(
    message: string | null = 'Wczytywanie...',
    onCreate: ((window: WaitWindow) => void) | null = null,
    _messageChangeTime = 3000,
    icon: string | null = null,
    iconSize: number = S.iconSize,
    style: CSSProperties | null = null,
    cancelable = false,
    progressBar = false,
    modal = false,
  ): void {
    PopupManager.instance?.addOverlay(
      <WaitWindow {...{ message, onCreate, icon, iconSize, style, progressBar }} />,
      null,
      Dialogs.WAIT_UID,
      new PopoverOptionsVO({ modal, cancelable }),
    );
  }

  /** Ends the wait window for everybody who asked for it. */
  static waitHide(): void {
    PopupManager.instance?.removeOverlay(Dialogs.WAIT_UID);
  }

  /** Removes a `timeoutAlert` by its uid, without an answer. */
  static timoutAlertHide(uid: string): void {
    PopupManager.instance?.removeOverlay(uid);
  }
}

function show(dialog: ReactElement, uid: string | null = null): string | null {
  return PopupManager.instance!.addOverlay(dialog, null, uid);
}
