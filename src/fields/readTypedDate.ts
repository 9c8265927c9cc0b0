import { DataFormatter } from '#util/DataFormatter';

export interface DateBounds {
  min?: Date;
  max?: Date;
}

/** The day that a person has typed: people write 5.1.2020 or 5 1 2020, and 05012020 where the keys have no dash. */
export function readTypedDate(text: string, format?: string | null): Date | null {
  const parts = text.trim().replace(/(\d)\s+(?=\d)/g, '$1-');
  const digits = parts.replace(/\b\d\b/g, '0$&').replace(/^(\d\d)(\d\d)((?:18|19|20|21)\d\d)$/, '$1-$2-$3');
  return DataFormatter.parseDate(digits, format);
}

/** The stored form of a date, or of the limit that it goes beyond. */
export function toStoredDate(date: Date, { max, min }: DateBounds = {}): string | null {
  const early = max && date > max ? max : date;
  return DataFormatter.toDatabaseDate(min && early < min ? min : early);
}
