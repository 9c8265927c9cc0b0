/** Presses the topmost control of that text. */
export function press(text: string): void {
  const controls = [...document.querySelectorAll<HTMLElement>('button, label, [role=button]')];
  controls.findLast(({ textContent }) => textContent === text)!.click();
}

/** The topmost control whose label begins with that text. */
export function control(label: string): HTMLInputElement {
  const labels = [...document.querySelectorAll('label')];
  return labels.findLast(({ textContent }) => textContent!.startsWith(label))?.control as HTMLInputElement;
}

/** Types into a control as a person does. */
export function type(input: HTMLInputElement, text: string): void {
  input.focus();
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!.call(input, text);
  input.dispatchEvent(new InputEvent('input', { bubbles: true }));
}
