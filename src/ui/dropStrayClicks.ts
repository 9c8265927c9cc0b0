/** Milliseconds and pixels within which a second tap belongs to the first one. Browsers themselves count presses of a mouse alone. */
const TAP_TIME = 350;
const TAP_DISTANCE = 30;
const CONTROL = 'a, button, input, select, textarea, summary, [role], [tabindex]';

/** The first of the presses that belong together. */
let first = { control: null as Element | null, time: 0, x: 0, y: 0 };
let isTap = false;
let isStray = false;

/**
 * The second press of a double click is meant for what the first has pressed. When that has given way to a page, a menu or a dialog,
 * the press does nothing there. Ends when the returned function is called.
 */
export function dropStrayClicks(): () => void {
  const listeners = { pointerdown: notePointer, mousedown: press, click: guard };
  for (const [type, listener] of Object.entries(listeners)) window.addEventListener(type, listener as EventListener, true);
  return () => {
    for (const [type, listener] of Object.entries(listeners)) window.removeEventListener(type, listener as EventListener, true);
  };
}

function notePointer({ pointerType }: PointerEvent): void {
  isTap = pointerType !== 'mouse';
}

function press(event: MouseEvent): void {
  const { clientX: x, clientY: y, detail, target, timeStamp: time } = event;
  const control = target instanceof Element ? controlOf(target) : null;
  const isNear = Math.hypot(x - first.x, y - first.y) < TAP_DISTANCE && time - first.time < TAP_TIME;
  const isRepeated = detail > 1 || (isTap && isNear);
  isStray = isRepeated && control !== first.control;
  if (!isRepeated) first = { control, time, x, y };
  guard(event);
}

/** What is pressed by keyboard or by a program counts no presses. */
function guard(event: MouseEvent): void {
  if (!isStray || !event.detail) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}

function controlOf(target: Element): Element {
  return target.closest('label')?.control ?? target.closest(CONTROL) ?? target;
}
