/** It was opened for something that is still on its way. */
let waiting: Window | null = null;

/** Opens a window with the press itself, as browsers allow no later one, and says there what will come. */
export function openWaiting(title: string, text: string): Window | null {
  // Who presses once more has one window, not another that waits for ever.
  closeWaiting();
  waiting = window.open('', '_blank');
  if (waiting) {
    // What comes there is not to reach back.
    waiting.opener = null;
    waiting.document.title = title;
    waiting.document.body.textContent = text;
  }
  return waiting;
}

/** Hands the window over to what has come. */
export function takeWaiting(): Window | null {
  const taken = waiting?.closed ? null : waiting;
  waiting = null;
  return taken;
}

/** Nothing comes there, or nobody would see before it what the page asks. */
export function closeWaiting(): void {
  takeWaiting()?.close();
}
