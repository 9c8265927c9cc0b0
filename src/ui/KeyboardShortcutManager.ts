import type { ActionVO } from '#actions/ActionVO';
import { AppController } from '#actions/AppController';
import { AppDispatcher } from '#event/AppDispatcher';
import { AppEvent } from '#event/AppEvent';

/** Turns key combinations into events of the application. */
export class KeyboardShortcutManager {
  /** What each binding fires: an event type or an action. A binding lists alternatives such as "ctrl+=, ctrl++". */
  static readonly SHORTCUTS: Record<string, string | ActionVO> = {};

  /** Starts listening, with the application's own shortcuts. */
  static init(): void {
    document.addEventListener('keydown', handleKeyDown);
    const add = KeyboardShortcutManager.addKeyboardEventListener;
    add('ctrl+p, command+p', AppEvent.APP_PRINT);
    add('ctrl+s, command+s', AppEvent.APP_FORM_SAVE);
    add('f1', AppEvent.APP_FORM_INFO);
    add('ctrl+=, ctrl++', AppEvent.APP_FORM_ZOOM_IN);
    add('ctrl+-', AppEvent.APP_FORM_ZOOM_OUT);
    add('esc', AppEvent.APP_DIALOG_CLOSE);
    add('ctrl+y, command+y', AppEvent.APP_SHOW_HIPOTETYCZNY);
  }

  /** Binds keys to an event type or, without one, to an action. */
  static addKeyboardEventListener(keys: string, eventType: string | null, action: ActionVO | null = null): void {
    KeyboardShortcutManager.SHORTCUTS[keys] = eventType || action!;
  }
}

function handleKeyDown(event: KeyboardEvent): void {
  const pressed = combinationOf(event);
  // Escape types nothing, and the calendars and lists that it closes leave the focus in their field.
  if (event.isComposing || (pressed !== 'esc' && isEditable(event.target as HTMLElement))) return;
  const binding = Object.entries(KeyboardShortcutManager.SHORTCUTS).find(([keys]) => keys.split(/,\s*/).includes(pressed));
  if (!binding) return;
  const [, fired] = binding;
  // Keys that nobody waits for stay the browser's: people enlarge and print any page with them. A saved page is of no use.
  const isAwaited = typeof fired !== 'string' || AppDispatcher.dispatcher.hasEventListeners(fired);
  if (!isAwaited && fired !== AppEvent.APP_FORM_SAVE) return;
  event.preventDefault();
  if (typeof fired === 'string') AppDispatcher.dispatchEvent(new AppEvent(fired));
  else AppController.handleAction(fired);
}

/** The keys as a binding names them. Signs such as "+" may need Shift to be typed at all. */
function combinationOf({ altKey, ctrlKey, key, metaKey, shiftKey }: KeyboardEvent): string {
  const name = key === 'Escape' ? 'esc' : (key ?? '').toLowerCase();
  const isSign = name.length === 1 && name === name.toUpperCase();
  const held = [ctrlKey && 'ctrl', metaKey && 'command', altKey && 'alt', shiftKey && !isSign && 'shift', name];
  return held.filter(Boolean).join('+');
}

function isEditable(element: HTMLElement): boolean {
  const isField = element.matches?.('input, textarea, select') && !(element as HTMLInputElement).readOnly;
  return isField || element.isContentEditable;
}
