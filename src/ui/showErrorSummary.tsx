import { Dialogs } from './Dialogs';
import { MessageStyle } from './MessageStyle';

/** One thing that is wrong, with the label of its field where it has one. */
interface ErrorLine {
  label?: string;
  msg?: string;
}

/** The first errors, and a sign that there are more. */
export function firstErrors(errors: readonly ErrorLine[], maximum = 20): ErrorLine[] {
  return errors.length > maximum ? [...errors.slice(0, maximum), { msg: '...' }] : [...errors];
}

/** Says what is wrong with a form, a line for each error. They may hold what others have written, and are no markup. */
export function showErrorSummary(errors: readonly ErrorLine[]): Promise<void> {
  const lines = errors.map(({ label, msg }, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a line is known by its place
    <div key={index}>
      {label && <b>{label}</b>}
      {label && msg && ' - '}
      {msg}
    </div>
  ));
  return Dialogs.alert(lines, { title: 'Znaleziono błędy', style: MessageStyle.STYLE_ERROR });
}
