import type { KeyboardEvent } from 'react';
import { FieldTypes } from './FieldTypes';
import { TextInputField } from './TextInputField';

/** A field for a post code; it writes the dash of a Polish one by itself. */
export class PostCodeInputField extends TextInputField {
  override handleKeyUp(event: KeyboardEvent<HTMLInputElement>): void {
    // Only after a character: what the user deletes stays away.
    if (event.key.length !== 1 || this.fieldDef?.type !== FieldTypes.KOD_POCZTOWY) return;
    const input = event.currentTarget;
    const text = withDash(input.value);
    if (text === input.value) return;
    input.value = text;
    this.handleChange(event);
  }

  /** The keys of a phone's screen tell nothing, so the dash may still be missing. */
  protected override _cleanText(text: string): string {
    const clean = super._cleanText(text);
    return this.fieldDef?.type === FieldTypes.KOD_POCZTOWY && /^(\d\s*){5}$/.test(clean) ? withDash(clean) : clean;
  }
}

function withDash(text: string): string {
  const code = text.replace(/[\s-]/g, '').slice(0, 5);
  return code.length < 2 ? code : `${code.slice(0, 2)}-${code.slice(2)}`;
}
