/*
 * Turns the type and format of a field into a definition with its keyboard, limits, checks, label,
 * prompt and alignment. Settings fixed for a type sit in one table; those that hang on the format
 * or the device are worked out when a definition is filled and laid over them. The result lands in
 * the caller's definition or in a new one, which may be kept in the cache of FieldTypes.
 */
import { ValidationUtil } from '#checks/ValidationUtil';
import { DeviceUtil } from '#settings/DeviceUtil';
import { DataFormatter } from '#util/DataFormatter';
import { FieldFormats } from '#util/FieldFormats';
import { FieldTypes } from './FieldTypes';
import { FormFieldDef } from './FormFieldDef';
import { determineTextAlign, isMultilineField } from './textAlign';

/**
 * A member left out keeps what the definition already holds, while null overwrites it, as the
 * validator of NRPRAWOJAZDY does.
 */
type Settings = Partial<
  Pick<FormFieldDef, 'inputType' | 'inputMode' | 'maxChars' | 'validator' | 'keyValidator' | 'label' | 'prompt' | 'format'>
>;

const text = (maxChars: number): Settings => ({ maxChars, validator: ValidationUtil.validateMaxChars });
const code: Settings = { inputType: 'text', inputMode: 'decimal', keyValidator: ValidationUtil.allowLettersAndDigits };
/** The number keys of a phone have no letters. */
const foreignCode: Settings = { ...code, inputMode: 'text' };
const digits: Settings = { inputMode: 'decimal', keyValidator: ValidationUtil.checkNumberKey };
const month: Settings = { ...digits, maxChars: 2, validator: ValidationUtil.validateMonth };

/**
 * These validators are read once, when the module loads. A year merges two groups: digits brings
 * the keyboard and key check, text(4) the limit and its check.
 */
const SETTINGS: Record<string, Settings> = {
  [FieldTypes.NRDOKOS]: { validator: ValidationUtil.validateDOKOS },
  [FieldTypes.NRPASZPORT]: { validator: ValidationUtil.validatePassport },
  [FieldTypes.NRPRAWOJAZDY]: { validator: null },
  [FieldTypes.NRKARTYPOBYTU]: { validator: null },
  [FieldTypes.MAIL]: {
    inputMode: 'email',
    validator: ValidationUtil.validateEmail,
    keyValidator: ValidationUtil.notAllowSpaces,
  },
  [FieldTypes.TELEFON]: { inputMode: 'tel', keyValidator: ValidationUtil.checkPhoneNumber },
  [FieldTypes.PASSWORD]: { inputType: 'password' },
  [FieldTypes.NRKONTA]: { maxChars: 32, validator: ValidationUtil.validateIBAN },
  [FieldTypes.SWIFT]: { validator: ValidationUtil.validateSWIFT },
  [FieldTypes.PESEL]: { ...digits, maxChars: 11, validator: ValidationUtil.validatePESEL, label: 'PESEL' },
  [FieldTypes.REGON]: { ...digits, maxChars: 14, validator: ValidationUtil.validateREGON },
  [FieldTypes.KRS]: { ...digits, inputType: 'tel', maxChars: 10, validator: ValidationUtil.validateKRS },
  [FieldTypes.BDO]: { ...digits, inputType: 'text', maxChars: 9, validator: ValidationUtil.validateBDO },
  [FieldTypes.NIP]: { ...code, validator: ValidationUtil.validateNIP, label: 'NIP' },
  [FieldTypes.NIPWITHOUTLABEL]: { ...code, validator: ValidationUtil.validateNIP, label: '' },
  [FieldTypes.NIPPESEL]: { ...code, validator: ValidationUtil.validateNIPPESEL, label: 'NIP lub PESEL' },
  [FieldTypes.VATUE]: { ...foreignCode, validator: ValidationUtil.validateVATUE, label: 'VAT UE' },
  [FieldTypes.NIP_OTHER]: { ...foreignCode, ...text(50), label: 'INNY' },
  [FieldTypes.NAZWA]: text(240),
  [FieldTypes.ULICA]: text(65),
  [FieldTypes.NR_DOMU]: text(9),
  [FieldTypes.NR_LOKALU]: text(10),
  [FieldTypes.MIEJSCOWOSC]: text(56),
  [FieldTypes.KOD_POCZTOWY]: {
    // The field writes the dash.
    inputMode: 'numeric',
    maxChars: 6,
    validator: ValidationUtil.validatePostCode,
    keyValidator: ValidationUtil.checkNumberKey,
    prompt: 'XX-XXX',
  },
  [FieldTypes.KOD_POCZTOWY_ZAGR]: text(8),
  [FieldTypes.MIESIAC]: month,
  [FieldTypes.META_MIESIAC]: month,
  [FieldTypes.ROK]: { ...digits, ...text(4) },
  [FieldTypes.META_ROK]: { ...digits, ...text(4) },
};

/** What goes with a type of field: its keyboard, its limits, its check and its label. */
export class FieldTypesUtil {
  static determineTextAlign = determineTextAlign;
  static isMultilineField = isMultilineField;

  /**
   * A field definition with the settings of its type: the one given as `target`, a new one, or with `fresh` off one that
   * all who ask for it share and nobody changes.
   */
  static getFieldDefByType(
    type: string | null | undefined,
    fresh = true,
    format = '',
    target: FormFieldDef | null = null,
  ): FormFieldDef | null {
    // An empty type gives null even when a target is passed, and the target stays untouched.
    if (!type) return null;
    // The format is part of the key because it can change limits, prompt and alignment: 'nip-' and
    // 'nip-nip_polski' are two entries.
    const key = `${type}-${format}`;
    // A target stays out of the cache, or a definition owned by one caller would be handed to
    // others.
    const shared = !target && !fresh;
    if (shared && FieldTypes.DEF_CACHE[key]) return FieldTypes.DEF_CACHE[key] as FormFieldDef;
    const def = target ?? new FormFieldDef(true);
    // Later sources win, so a year with the two-digit format first gets maxChars 4, then 2. A type
    // missing from the table gives undefined, which Object.assign skips. On a reused target,
    // members the new type does not set keep their old values.
    Object.assign(def, { type, format }, SETTINGS[type], dependentSettings(type, format));
    // Only 'right' is written; any other result leaves the style the definition came with.
    if (determineTextAlign(type, null, format) === 'right') def.setStyle('textAlign', 'right');
    if (shared) FieldTypes.DEF_CACHE[key] = def;
    return def;
  }
}

/** Settings that depend on the device or on the format. */
function dependentSettings(type: string, format: string): Settings {
  if (format === FieldFormats.FORMAT_2_CYFRY && (type === FieldTypes.ROK || type === FieldTypes.META_ROK)) {
    return { maxChars: 2 };
  }
  if (!FieldTypes.typeDate(type)) return {};
  // An empty format has a mask too: 'DD-MM-YYYY', which upper case and the swap of Y for R turn
  // into the prompt 'DD-MM-RRRR'.
  const mask = DataFormatter.dateFormat(format);
  const date: Settings = {
    // The number keys of iOS have no dash.
    inputMode: DeviceUtil.isIos() ? 'text' : 'decimal',
    validator: ValidationUtil.validateDate,
    keyValidator: ValidationUtil.checkDateKey,
    prompt: mask.toUpperCase().replaceAll('Y', 'R'),
  };
  const birth = type === FieldTypes.DATA_URODZENIA || type === FieldTypes.ZELVO_DATA_URODZENIA;
  // A birth date stores the mask as its format and takes its limit from the mask's length, 10 for
  // 'DD-MM-YYYY'; other dates keep the format as passed and get no limit here.
  return birth ? { ...date, validator: ValidationUtil.validateBirthDate, format: mask, maxChars: mask.length } : date;
}
