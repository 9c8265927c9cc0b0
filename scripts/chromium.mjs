import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

/** In the order in which tests like them: the first one has no window to draw, and is done a quarter sooner. */
const PROGRAMS = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'];

/** Where a program lies on the path. */
export function findProgram(name) {
  for (const folder of (process.env.PATH ?? '').split(delimiter)) {
    const path = join(folder, name);
    try {
      accessSync(path, constants.X_OK);
      return path;
    } catch {
      // not here: look on
    }
  }
  return undefined;
}

/** The machine's own Chromium: the setting CHROMIUM, else the first one on the path. */
export function chromiumPath() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  for (const name of PROGRAMS) {
    const path = findProgram(name);
    if (path) return path;
  }
  return undefined;
}

/**
 * Features that the browser does without. The runner switches the first ones off, and only one such list counts. The last three
 * are a process in reserve, and suggestions of an address bar that nobody sees: for each page these would work for a second.
 */
const DISABLED = [
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsUpgrades',
  'HttpsFirstBalancedModeAutoEnable',
  'LensOverlay',
  'MediaRouter',
  'PaintHolding',
  'SuppressFullscreenFromUnfocusedView',
  'ThirdPartyStoragePartitioning',
  'AvoidCorsURLLoaderRestartOnRedirect',
  'TcpPortRandomizationWin',
  'OptimizationHints',
  'NetworkTimeServiceQuerying',
  'AimEnabled',
  'PreconnectToSearch',
  'SpareRendererForSitePerProcess',
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
];

/** How tests and measurements start the browser. */
export const launchOptions = {
  /** It may be installed after this file has been read. */
  get executablePath() {
    return chromiumPath();
  },
  args: [`--disable-features=${DISABLED}`],
};
