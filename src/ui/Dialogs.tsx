import type { CSSProperties, ReactElement, ReactNode } from 'react';
import { type AlertOptions, type NoticeOptions, UIActions } from '#actions/UIActions';
import { AppDispatcher } from '#event/AppDispatcher';
import { S } from '#settings/S';
import { T } from '#texts/T';
import { UIDUtil } from '#util/UIDUtil';
import { AlertDialog } from './AlertDialog';
import { Button } from './Button';
import { MessageStyle } from './MessageStyle';
import { NotifyEvent } from './NotifyEvent';
import { PopoverOptionsVO } from './PopoverOptionsVO';
import { PopupManager } from './PopupManager';
import { TimeoutDialog } from './TimeoutDialog';
import { WaitWindow } from './WaitWindow';

const { STYLE_MESSAGE } = MessageStyle;

/** A question's own button may be an element, and it has a second one. */
export interface QuestionOptions extends Omit<AlertOptions, 'ok'> {
  /** The confirming button; an empty text means none. */
  ok?: string | ReactElement;
  /** The refusing button; an empty text means none. */
  no?: string;
  /** On a phone a tap beside the question closes it. */
  cancelable?: boolean;
}

export interface PromptOptions extends AlertOptions {
  cancelable?: boolean;
}

export interface ChoiceOptions extends QuestionOptions {
  third?: string;
}

export interface TimeoutOptions extends QuestionOptions {
  /** Seconds. */
  timeout?: number;
  /** At the end of the count: 0 answers yes, 1 answers no, 2 lets the user confirm. */
  timeoutType?: number;
  additionalButtons?: ReactNode[];
  /** For `timoutAlertHide`. */
  uid?: string | null;
}

export interface WaitOptions {
  /** Gets the window, to change its text while a long task runs. */
  onCreate?: (window: WaitWindow) => void;
  /** Gives the user a way out. */
  onCancel?: () => void;
  icon?: string;
  iconSize?: number;
  style?: CSSProperties;
  cancelable?: boolean;
  progressBar?: boolean;
  modal?: boolean;
}

/**
 * Notices, alerts, questions and the wait window for everybody. A question gives the promise of its answer: null when it
 * is closed without one, and it never fails.
 */
export class Dialogs {
  /** The overlay of the wait window: there is at most one. */
  static readonly WAIT_UID = 'Dialogs.wait';

  /** Shows a notice, during start-up as soon as the application is there. */
  static showNotify(message: string, options?: NoticeOptions): void {
    UIActions.showNotify(message, options);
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

  /** A message with one button; ends when it is closed. */
  static alert(message: ReactNode, options?: AlertOptions): Promise<void> {
    return UIActions.alert(message, options);
  }

  /** `alert` in the style of a message. */
  static notify(message: ReactNode, options?: AlertOptions): Promise<void> {
    return Dialogs.alert(message, { style: STYLE_MESSAGE, ...options });
  }

  /** A question with two answers. */
  static confirm(message: ReactNode, options: QuestionOptions = {}): Promise<boolean | null> {
    const { cancelable = true, className, html = true, no = T.no, ok = T.yes, style, title = T.question } = options;
    return show((answer) => (
      <AlertDialog
        {...{ cancelable, className, html, message }}
        header={title}
        buttonYES={ok}
        buttonNO={no}
        modifier={style}
        onClose={answer}
        onCancel={() => answer(null)}
      />
    ));
  }

  /** Asks about a loss that nothing makes good, or a likely mistake: the strong button, which Enter presses, refuses, and so does who closes the question. */
  static async confirmLoss(message: ReactNode, options: QuestionOptions = {}): Promise<boolean> {
    return (await Dialogs.confirm(message, { ...options, ok: options.no ?? T.no, no: T.yes })) === false;
  }

  /** Asks for a line of text. */
  static prompt(message: ReactNode, options: PromptOptions = {}): Promise<string | null> {
    const { cancelable = true, className, html = false, ok = T.ok, style, title = T.question } = options;
    return show((answer) => (
      <AlertDialog
        {...{ cancelable, className, html, message }}
        prompt
        header={title}
        buttonYES={ok}
        buttonNO=""
        modifier={style}
        onClose={(commit, text) => answer(commit ? text : null)}
      />
    ));
  }

  /** A question with three answers: gives the name of the button. */
  static multipleChoice(message: ReactNode, options: ChoiceOptions = {}): Promise<'ok' | 'no' | 'third' | null> {
    const { cancelable = true, className, html = true, no = T.no, ok = T.yes, style, third = 'Nie wiem' } = options;
    const uid = UIDUtil.createUID();
    return show((answer) => {
      const answerThird = () => {
        answer('third');
        PopupManager.instance?.removeOverlay(uid);
      };
      const thirdButton = (
        <Button className="buttonLightGrey pre-wrap" modifier="quiet" onClick={answerThird}>
          {third}
        </Button>
      );
      return (
        <AlertDialog
          {...{ cancelable, className, html, message }}
          header={options.title ?? T.information}
          buttonYES={ok}
          buttonNO={no}
          additionalButtons={[thirdButton]}
          modifier={style}
          onClose={(commit) => answer(commit ? 'ok' : 'no')}
          onCancel={() => answer(null)}
        />
      );
    }, uid);
  }

  /** A question that answers by itself after a count of seconds; no, where nobody can be asked yet. */
  static timeoutAlert(message: ReactNode, options: TimeoutOptions = {}): Promise<boolean> {
    if (!PopupManager.instance) return Promise.resolve(false);
    const { additionalButtons = [], className, html = false, no = T.no, ok = T.yes, style = STYLE_MESSAGE } = options;
    const { timeout = 10, timeoutType = 0, title = T.question, uid = null } = options;
    return show(
      (answer) => (
        <TimeoutDialog
          {...{ additionalButtons, className, html, message, timeout, timeoutType }}
          header={title}
          buttonYES={ok}
          buttonNO={no}
          modifier={style}
          onClose={answer}
        />
      ),
      uid,
    );
  }

  /** Asks whether to try again: once, however many requests fail meanwhile. They all have its answer. */
  static retryAlert(message: ReactNode, options: TimeoutOptions): Promise<boolean> {
    const uid = 'retryAlert';
    if (!PopupManager.instance?.hasOverlay(uid)) retry = Dialogs.timeoutAlert(message, { ...options, uid });
    return retry;
  }

  /** Shows the wait window; one that is open stays as it is. */
  static waitShow(message = 'Wczytywanie...', options: WaitOptions = {}): void {
    const {
      cancelable = false,
      icon,
      iconSize = S.iconSize,
      modal = false,
      onCancel,
      onCreate,
      progressBar = false,
      style,
    } = options;
    PopupManager.instance?.addOverlay(
      <WaitWindow {...{ message, onCancel, onCreate, icon, iconSize, style, progressBar }} />,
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

/** The answer to the last question of `retryAlert`. */
let retry = Promise.resolve(false);

/** Shows a question; a failure to do so meets the caller, not the promise. */
function show<Answer>(draw: (answer: (value: Answer) => void) => ReactElement, uid: string | null = null): Promise<Answer> {
  let answer!: (value: Answer) => void;
  const answered = new Promise<Answer>((resolve) => {
    answer = resolve;
  });
  PopupManager.instance!.addOverlay(draw(answer), null, uid);
  return answered;
}
