import { TextInputField } from './TextInputField';

/** A field for the title of a social insurance: six digits as "01 10 0 0". */
export class KodZUSField extends TextInputField {
  protected override _mask(text: string): string {
    const [, ...groups] = /^(.{0,2})(.{0,2})(.?)(.?)/.exec(text.replaceAll(' ', ''))!;
    return groups.filter(Boolean).join(' ');
  }
}
