const FOCUSABLE = 'a[href], button, input, select, textarea, [contenteditable="true"], [tabindex]';

/** Where the focus stood before an overlay that is gone by now. */
const before = new WeakMap<HTMLElement, Element | null>();

/**
 * Looks after the keyboard focus while an overlay is open: a modal one takes it and keeps it inside, and whichever had it
 * gives it back to where it stood before.
 */
export class FocusKeeper {
  private _node: HTMLElement | null = null;
  private _modal = false;
  /** Read before the overlay is drawn: its fields may take the focus at once. */
  private readonly _before = document.activeElement;
  /** The button that led to the next step may be gone with the last one. */
  private readonly _steps = new MutationObserver(() => {
    if (document.activeElement === document.body) this._enter();
  });

  /** The overlay stands in the document. */
  start(node: HTMLElement, modal: boolean): void {
    this._node = node;
    this._modal = modal;
    before.set(node, this._before);
    node.addEventListener('keydown', this._onKeyDown);
    if (!modal) return;
    document.addEventListener('focusin', this._onFocusIn);
    this._steps.observe(node, { childList: true, subtree: true });
    if (!node.contains(document.activeElement) && !isUnderFocus(node)) this._enter();
  }

  /** The overlay is about to leave the document. */
  stop(): void {
    const node = this._node;
    if (!node) return;
    this._node = null;
    this._steps.disconnect();
    node.removeEventListener('keydown', this._onKeyDown);
    document.removeEventListener('focusin', this._onFocusIn);
    const { activeElement } = document;
    // What had the focus in a dialog may have gone before it.
    if (!node.contains(activeElement) && !(this._modal && activeElement === document.body)) return;
    // While the overlay is taken out of the document, a field would not hear that it has the focus.
    queueMicrotask(() => {
      const isFree = document.activeElement === activeElement || document.activeElement === document.body;
      if (isFree) focusBefore(node);
    });
  }

  /** Whoever has a keyboard types at once; on a phone a field would open one over the overlay, so its box takes the focus. */
  private _enter(): void {
    const box = this._node?.querySelector<HTMLElement>('[role="dialog"], [role="alertdialog"]') ?? this._node;
    const field = matchMedia('(pointer: fine)').matches && firstField(box);
    (field || box)?.focus({ preventScroll: true });
  }

  private readonly _onKeyDown = (event: KeyboardEvent): void => {
    if (event.key !== 'Tab' || event.defaultPrevented || !this._node) return;
    const stops = focusable(this._node);
    const [first, last] = [stops[0], stops.at(-1)];
    const { activeElement } = document;
    const leaving = event.shiftKey
      ? activeElement === first || !stops.includes(activeElement as HTMLElement)
      : activeElement === last;
    if (!leaving && first) return;
    event.preventDefault();
    if (this._modal) (event.shiftKey ? last : first)?.focus();
    else focusBefore(this._node);
  };

  /** Back inside when the focus reaches what lies beneath; later overlays and notices stand behind in the document. */
  private readonly _onFocusIn = (event: FocusEvent): void => {
    const beneath = this._node!.compareDocumentPosition(event.target as Node) & Node.DOCUMENT_POSITION_PRECEDING;
    if (beneath) this._enter();
  };
}

/** A narrower window makes the menu an overlay, also while somebody types in a dialog over it. */
function isUnderFocus(node: HTMLElement): boolean {
  const overlay = document.activeElement?.closest('.kavelui-PopoverContainer');
  return Boolean(overlay && node.compareDocumentPosition(overlay) & Node.DOCUMENT_POSITION_FOLLOWING);
}

/** The first field that waits for an answer: a text, or a choice of which nothing is chosen. */
function firstField(box: HTMLElement | null): HTMLElement | undefined {
  const fields = [...(box?.querySelectorAll<HTMLInputElement>('input:enabled, textarea:enabled') ?? [])];
  const isOpen = ({ name, readOnly, type }: HTMLInputElement) =>
    type === 'radio'
      ? !fields.some((other) => other.name === name && other.checked)
      : /^(text|tel|email)/.test(type) && !readOnly;
  return fields.find((field) => isOpen(field) && field.getClientRects().length);
}

function focusable(node: HTMLElement): HTMLElement[] {
  return [...node.querySelectorAll<HTMLElement>(FOCUSABLE)].filter(
    (element) => !element.matches(':disabled, [tabindex="-1"]') && element.getClientRects().length > 0,
  );
}

/** Gives the focus back; where it stood in an overlay that is gone as well, to where it stood before that one. */
function focusBefore(node: HTMLElement): void {
  let element = before.get(node);
  while (element && !element.isConnected) {
    const overlay: HTMLElement | null = element.closest('.kavelui-PopoverContainer');
    element = overlay && before.get(overlay);
  }
  if (element instanceof HTMLElement && element !== document.body) element.focus({ preventScroll: true });
}
