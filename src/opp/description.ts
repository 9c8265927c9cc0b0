import type { OPPDef } from '#data/OPPDef';
import { Config } from '#settings/Config';
import { StringUtil } from '#util/StringUtil';

/** How much of a description has room. */
export function roomForText(): number {
  return Config.isTablet() ? 400 : 250;
}

/** The beginning of an organisation's description as markup. */
export function describe({ opis }: OPPDef, length = Number.POSITIVE_INFINITY): string {
  return StringUtil.cutChars(opis, length).replaceAll('\n', '<br>');
}

/** The organisation's logo; the list may write "null" where there is none. */
export function logoOf({ logo }: OPPDef): string | null {
  return logo && logo !== 'null' ? logo : null;
}
