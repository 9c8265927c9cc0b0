/** Model codes of the maker's phones and tablets ("VOG-L29", "BAH3-W09"): few of them also name the maker. */
const MODEL = /; ?[A-Z]{3}\d?-[A-Z]{1,2}\d{1,2}[A-Z]?(?= Build|\)|;)/;

/** Phones that come with a store and measuring services of their own. */
export class HuaweiUtil {
  /** Whether the device is a Huawei. */
  static isHuawei(): boolean {
    return /huawei/i.test(navigator.userAgent) || MODEL.test(navigator.userAgent);
  }
}
