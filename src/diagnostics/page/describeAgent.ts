import { deviceKind, osName } from '#util/platform';

/** Where a user agent names the version of each browser. */
const VERSIONS: Record<string, RegExp> = {
  'Microsoft Edge': /Edg(?:e|A|iOS)?\/([\d.]+)/,
  Opera: /(?:OPR|OPiOS|Opera)[/ ]([\d.]+)/,
  'Internet Explorer': /(?:MSIE |rv:)([\d.]+)/,
  Firefox: /(?:Firefox|FxiOS)\/([\d.]+)/,
  'Samsung Internet': /SamsungBrowser\/([\d.]+)/,
  Chrome: /(?:Chrome|CriOS)\/([\d.]+)/,
  Safari: /Version\/([\d.]+)/,
};
const SYSTEM = /(?:Windows NT|Mac OS X|iPhone OS|CPU OS|Android) ?([\d._]+)/;
/** Behind the version of Android stands the model of the device. */
const ANDROID_MODEL = /Android [\d.]+; ([^;)]+?)(?: Build\/[^;)]*)?[;)]/;
const BRANDS: [brand: string, model: RegExp][] = [
  ['Apple', /^(iPhone|iPad|iPod|Macintosh)/],
  ['Samsung', /^(SM-|GT-|Galaxy)/i],
  ['Google', /^Pixel/],
  ['Huawei', /^(HUAWEI|[A-Z]{3}-(L|AL|LX)\d)/],
  ['Xiaomi', /^(Mi |Redmi|POCO|M?2\d{3})/],
  ['Motorola', /^(moto|XT\d)/i],
];

/** What a user agent tells of browser, device and system, by the names that support uses; null where it is silent. */
export function describeAgent(browser: string, agent = navigator.userAgent): Record<string, string | null> {
  const model = /iPhone|iPad|iPod|Macintosh/.exec(agent)?.[0] ?? ANDROID_MODEL.exec(agent)?.[1] ?? null;
  return {
    'client.name:': browser || null,
    'client.type:': /; wv\)/.test(agent) ? 'webview' : 'browser',
    'client.version:': VERSIONS[browser]?.exec(agent)?.[1] ?? null,
    'device.brand:': BRANDS.find(([, pattern]) => pattern.test(model ?? ''))?.[0] ?? null,
    'device.model:': model,
    'device.type:': deviceKind(),
    'os.name:': osName(),
    'os.platform:': /x64|x86_64|WOW64|arm64|aarch64/i.exec(agent)?.[0] ?? null,
    'os.version:': SYSTEM.exec(agent)?.[1].replaceAll('_', '.') ?? null,
  };
}
