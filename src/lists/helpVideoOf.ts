import { Utils } from '#actions/Utils';
import type { DBFormDef } from '#model/DBFormDef';
import { Config } from '#settings/Config';
import { parseBoolean } from '#util/conversions';

/** Videos by what the symbols of their forms contain. */
const BY_SYMBOL = {
  'VAT-7': 'jak-wypelnic-formularz-vat7',
  'PCC-3': 'jak-wypelnic-formularz-pcc3',
  'CIT-8': 'jak-wypelnic-edeklaracje-cit8',
  'PIT-11': 'jak-rozliczyc-i-wyslac-edeklaracje-pit11',
  'PIT-40': 'jak-rozliczyc-i-wyslac-edeklaracje-pit40',
  'PIT-8C': 'jak-rozliczyc-i-wyslac-edeklaracje-pit8c',
  'PIT-4R': 'jak-rozliczyc-i-wyslac-edeklaracje-pit4r',
};

/** The address of the video that shows how such a form is filled in. */
export function helpVideoOf(formDef: DBFormDef): string {
  return Utils.getDefaultURL(`${Config.HELP_VIDEO_URL}/${nameOf(formDef)}`);
}

function nameOf({ export_word, searchTitle, symbol }: DBFormDef): string {
  if (parseBoolean(export_word)) return 'jak-wypelnic-formularz-umowy';
  const [, name] = Object.entries(BY_SYMBOL).find(([part]) => symbol?.includes(part)) ?? [];
  return name ?? (searchTitle?.includes('faktura') ? 'jak-wypelnic-fakture-w-kreatorze' : 'jak-wypełnic-formularz');
}
