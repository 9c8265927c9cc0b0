import { DBFormDef } from '#model/DBFormDef';

/** An attachment that is filled in with its return, and not by itself. */
export function isPartOfReturn(formDef: DBFormDef): boolean {
  return formDef.send_internet === DBFormDef.SEND_INTERNET_ATTACHMENT && !DBFormDef.isSupportedBriskoDBFormDef(formDef);
}
