import { FieldTypes } from '#fields/FieldTypes';
import { FieldFormats } from '#util/FieldFormats';
import { MathUtil } from '#util/MathUtil';

/** The result of a formula in the form in which a field of the type keeps it. */
export function parseFunctionValue(value: any, type: string, format = ''): any {
  if (!FieldTypes.typeNumber(type)) return value ?? (FieldTypes.typeDate(type) ? null : '');
  const number = Number(value);
  if (!Number.isFinite(number)) return 0;
  switch (type) {
    case FieldTypes.FUN_KWOTA:
    case FieldTypes.FUN_SUMA_KWOTY: {
      const amount = MathUtil.round(number);
      return format === FieldFormats.FORMAT_KWOTA_ZAOKR_1_ZL ? MathUtil.round(amount, 0) : amount;
    }
    case FieldTypes.FUNI:
    case FieldTypes.FUN_KWOTA_0:
      return MathUtil.round(number, 0);
    case FieldTypes.FUND: {
      const places = Number.parseInt(format, 10);
      return MathUtil.round(number, Number.isNaN(places) ? 6 : places);
    }
    default:
      return MathUtil.round(number, 6);
  }
}
