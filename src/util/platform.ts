/**
 * What the browser says of itself and of its window. Read anew on each call: a phone turns, a window is resized.
 * The configuration and the browser and device utilities all build on these, so nothing here knows of any of them.
 */

/** Whether the user agent names the device: the first mention in any letter case has to be spelt exactly so. */
export function agentNames(word: string): boolean {
  const agent = navigator.userAgent;
  const at = agent.toLowerCase().indexOf(word.toLowerCase());
  return at >= 0 && agent.startsWith(word, at);
}

/** The first of the known devices that the user agent names, or none. */
export function deviceName(): string | null {
  return ['iPad', 'iPhone', 'Android', 'BlackBerry'].find(agentNames) ?? null;
}

/** Whether the page runs on Android. */
export function isAndroid(): boolean {
  return agentNames('Android');
}

/** Whether the page runs on an iPhone, iPod or iPad, also on an iPad that presents itself as a Mac. */
export function isIos(): boolean {
  return (
    /^(iPad|iPhone|iPod)( Simulator)?$/.test(navigator.platform) ||
    (navigator.userAgent.includes('Mac') && 'ontouchend' in document)
  );
}

/** Whether the page runs on a Windows phone. */
export function isWindowsPhone(): boolean {
  return /Windows Phone|IEMobile|WPDesktop/i.test(navigator.userAgent);
}

/** Whether the device can be touched. */
export function isTouchDevice(): boolean {
  return 'ontouchstart' in window || navigator.maxTouchPoints > 0;
}

/** How the window lies: wider than tall is landscape. */
export function orientation(): 'landscape' | 'portrait' {
  return window.innerWidth > window.innerHeight ? 'landscape' : 'portrait';
}

/** The kind of device by its user agent alone, whatever the size of the window. */
export function deviceKind(): 'desktop' | 'mobile' | 'tablet' {
  const agent = navigator.userAgent;
  if (/tablet|ipad|playbook|silk|android(?!.*mobi)/i.test(agent)) return 'tablet';
  const mobile = /Mobile|iP(hone|od)|Android|BlackBerry|IEMobile|Kindle|Silk-Accelerated|(hpw|web)OS|Opera M(obi|ini)/;
  return mobile.test(agent) ? 'mobile' : 'desktop';
}

/** The operating system's name, or "?". */
export function osName(): string {
  const { platform, userAgent } = navigator;
  if (/^(Macintosh|MacIntel|MacPPC|Mac68K)$/.test(platform)) return 'MacOS';
  if (/^(iPhone|iPad|iPod)$/.test(platform)) return 'iOS';
  if (/^(Win32|Win64|Windows|WinCE)$/.test(platform)) return 'Windows';
  if (userAgent.includes('Android')) return 'Android';
  return platform.includes('Linux') ? 'Linux' : '?';
}
