import { plainText } from './plainText';

/** Fills the placeholders "${p0}" to "${p9}" of a text; markup of an argument shows as plain text, a missing one as nothing. */
export function format(text: string, ...args: unknown[]): string {
  return text.replace(/\$\{p(\d)\}/g, (_, index) => plainText(String(args[index] ?? '')));
}
