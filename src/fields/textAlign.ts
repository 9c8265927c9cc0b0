import { FieldFormats } from '#util/FieldFormats';
import { FieldTypes } from './FieldTypes';

/** How a field's value stands in it: as its definition says, else numbers to the right and long texts to the left. */
export function determineTextAlign(
  type: string | null,
  field?: string | null,
  format?: string | null,
  align?: string | null,
  otherwise = 'center',
): string {
  if (align) return align;
  if (format === FieldFormats.FORMAT_DO_PRAWEJ || FieldTypes.typeNumber(type)) return 'right';
  return isMultilineField(type, field) ? 'left' : otherwise;
}

/** Whether a field takes a text of several lines, not several parts. */
export function isMultilineField(type: string | null, field?: string | null): boolean {
  return type === FieldTypes.MULTI && ['', 'multi', 'fun'].includes(field ?? '');
}
