import type { ReactNode } from 'react';
import { Dialogs } from './Dialogs';
import { MessageStyle } from './MessageStyle';

/** One thing that is wrong, with the label of its field where it has one. */
export interface ErrorLine {
  label?: string;
  msg?: string;
}

/** The first errors, and a sign that there are more. */
export function firstErrors(errors: readonly ErrorLine[], maximum = 20): ErrorLine[] {
  return errors.length > maximum ? [...errors.slice(0, maximum), { msg: '...' }] : [...errors];
}

/** A line for each error. They may hold what others have written, and are no markup. */
export function errorLines(errors: readonly ErrorLine[]): ReactNode {
  return errors.map(({ label, msg }, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a line is known by its place
    <div key={index}>
      {label && <b>{label}</b>}
      {label && msg && ' - '}
      {msg}
    </div>
  ));
}

/** Says what is wrong with a form. */
export function showErrorSummary(errors: readonly ErrorLine[]): Promise<void> {
  return Dialogs.alert(errorLines(errors), { title: 'Znaleziono błędy', style: MessageStyle.STYLE_ERROR });
}
