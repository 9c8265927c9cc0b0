import { UIActions } from '#actions/UIActions';
import { T } from '#texts/T';
import { now } from '#util/clock';
import { DataFormatter } from '#util/DataFormatter';
import { FieldFormats } from '#util/FieldFormats';

/** What the checks read of a field's definition. */
export interface FieldRules {
  format?: string | null;
  required?: boolean;
  maxChars?: number;
}

/** The number that follows the country's code. */
export const VAT_UE: Record<string, RegExp> = {
  AT: /^U\d{8}$/,
  BE: /^\d{10}$/,
  BG: /^\d{9,10}$/,
  CY: /^\d{8}\w$/,
  CZ: /^\d{8,10}$/,
  DE: /^\d{9}$/,
  DK: /^\d{8}$/,
  EE: /^\d{9}$/,
  EL: /^\d{9}$/,
  ES: /^[\w\s]\d{7}[\w\s]$/,
  FI: /^\d{8}$/,
  FR: /^[\w\s]{2}\d{9}$/,
  GB: /^(GD|HA)\d{3}$/,
  HR: /^\d{11}$/,
  HU: /^\d{8}$/,
  IE: /^\d[\w+*]\d{5}\w$/,
  IT: /^\d{11}$/,
  LT: /^\d{9,12}$/,
  LU: /^\d{8}$/,
  LV: /^\d{11}$/,
  MT: /^\d{8}$/,
  NL: /^\d{9}B\d{2}$/,
  PL: /^\d{10}$/,
  PT: /^\d{9}$/,
  RO: /^\d{2,10}$/,
  SE: /^\d{12}$/,
  SI: /^\d{8}$/,
  SK: /^\d{10}$/,
};

const NIP_ALL_NINES =
  "Od 2021 roku Ministerstwo Finansów traktować będzie wpisanie w NIP cyfr '9999999999' jako błąd - powinien być nadany właściwy numer NIP/PESEL.";

/** The checks that the first page needs: whether there is a value, and the numbers of persons and companies. */
export class ValueChecks {
  /** Countries whose VAT numbers are foreign. */
  static readonly VAT_UE_CODES: readonly string[] = Object.keys(VAT_UE).filter((code) => code !== 'PL');
  /** The warning about the number made of nines was given: it is given once. */
  static NIP_999999999_WARNING = false;

  static validatePESEL(value: any): string[] {
    const pesel = textOf(value);
    if (!pesel) return ['Numer PESEL jest pusty'];
    if (pesel === '00000000000') return ['PESEL nie może mieć samych zer'];
    if (pesel.length < 11) return ['Numer PESEL jest zbyt krótki'];
    const valid = /^\d{11}$/.test(pesel) && (10 - (weigh(pesel, [1, 3, 7, 9, 1, 3, 7, 9, 1, 3]) % 10)) % 10 === Number(pesel[10]);
    const birth = valid && DataFormatter.parseDate(DataFormatter.dateFromPESEL(pesel));
    return birth && birth <= now() ? [] : ['Numer PESEL jest nieprawidłowy'];
  }

  static isValidPESEL(value: any): boolean {
    return !ValueChecks.validatePESEL(value).length;
  }

  /**
   * Checks a tax number. Fields that also take foreign companies accept any country's number, or "BRAK" for none; `polishOnly`
   * and the format of Polish numbers refuse both.
   */
  static validateNIP(value: any, def?: FieldRules | null, polishOnly = false): string[] {
    const orNone = def?.format === FieldFormats.FORMAT_NIP_BRAK;
    const polish = !orNone && (polishOnly || def?.format === FieldFormats.FORMAT_NIP_POLSKI);
    const invalid = [polish ? 'Wpisz poprawny polski numer NIP' : 'Numer NIP jest nieprawidłowy'];
    let nip = textOf(value);
    if (!nip) {
      if (orNone) return ['Wpisz poprawny numer NIP lub BRAK, jeśli podmiot nie ma identyfikatora podatkowego'];
      return polish ? invalid : ['Wpisz poprawny numer NIP'];
    }
    nip = nip.replaceAll('-', '');
    if (nip.startsWith('PL')) {
      nip = nip.slice(2);
    } else if (!polish && /^[A-Z]{2}/.test(nip)) {
      if (!orNone) return [];
      if (nip.length < 3) return invalid;
      return ValueChecks.czyZagranicznyNIP(nip) ? [] : [`Kod kraju: ${nip.slice(0, 2)} jest nieprawidłowy`];
    }
    if (nip === '0000000000') return ['Numer NIP nie może zawierać samych zer'];
    if (nip === '9999999999' && !ValueChecks.NIP_999999999_WARNING) {
      ValueChecks.NIP_999999999_WARNING = true;
      warnOfNines();
      return [NIP_ALL_NINES];
    }
    const valid = /^\d{10}$/.test(nip) && weigh(nip, [6, 5, 7, 2, 3, 4, 5, 6, 7]) % 11 === Number(nip[9]);
    return valid ? [] : invalid;
  }

  static isValidNIP(value: any, polishOnly = true): boolean {
    return !ValueChecks.validateNIP(value, null, polishOnly).length;
  }

  /** Whether a company has a tax number of another country of the Union, or none ("BRAK"). */
  static czyZagranicznyNIP(value: any): boolean {
    const nip = textOf(value);
    return nip === 'BRAK' || ValueChecks.VAT_UE_CODES.includes(nip.slice(0, 2));
  }

  static validateKRS(value: any): string[] {
    const krs = textOf(value);
    if (!krs) return [];
    if (krs.length !== 10) return ['Numer KRS powinien mieć 10 znaków'];
    return /^\d+$/.test(krs) && krs !== '0000000000' ? [] : ['Numer KRS jest nieprawidłowy'];
  }

  static isValidKRS(value: any): boolean {
    return !ValueChecks.validateKRS(value).length;
  }

  /** Whether there is something to show, 0 and false included. */
  static isText(value: any): boolean {
    return value != null && value !== '' && value !== 'null';
  }

  /** Whether a value counts as filled in: the number 0 does not, the text "0" does. */
  static isValue(value: any): boolean {
    return Boolean(value) && value !== 'null' && value !== 'NaN';
  }
}

/** The text of a value: identifiers may come as numbers. */
export function textOf(value: any): string {
  return value == null ? '' : String(value);
}

/** A digit as itself, letters from A = 10 on. */
export function characterValue(character: string): number {
  return Number.parseInt(character, 36);
}

/** The sum of the characters' values, each times its weight; a shorter text leaves weights over. */
export function weigh(text: string, weights: number[]): number {
  return weights.reduce((sum, weight, at) => sum + (at < text.length ? weight * characterValue(text[at]) : 0), 0);
}

/** Tells of the number made of nines; the wizard shows the text at the field and needs no alert. */
function warnOfNines(): void {
  try {
    if (!location.hash.includes('kreator'))
      UIActions.alert(NIP_ALL_NINES, { title: T.attention, ok: T.rozumiem, style: 'error' });
  } catch (error) {
    console.warn('ValidationUtil.validateNIP', error);
  }
}
