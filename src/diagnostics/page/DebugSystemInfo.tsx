/*
 * Gathers what the application has detected about its surroundings into lists of labels and
 * values. The first list mixes browser flags, configuration and the answers of DeviceUtil, the
 * second shows the raw user agent, and the third what describeAgent reads out of it, so that a
 * wrong detection can be compared with its source. Everything is read during rendering; a window
 * resized later does not by itself refresh the numbers.
 */
import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';
import { BrowserUtil } from '#util/BrowserUtil';
import { DebugPanel } from './DebugPanel';
import { DebugValues } from './DebugValues';
import { describeAgent } from './describeAgent';

/**
 * Names of DeviceUtil methods, called without arguments and also used as labels. The const
 * assertion keeps them literal, so the compiler notices when one no longer exists there.
 */
const CHECKS = [
  'isIos',
  'isAndroid',
  'isWindowsPhone',
  'isMac',
  'isLinux',
  'isDesktopOnline',
  'isMobi',
  'isWindows',
  'isTouchDevice',
  'isDesktopNotIE',
] as const;

/** Where the application runs, and what it makes of that. */
export function DebugSystemInfo() {
  const { BROWSER_CHROME, BROWSER_EDGE, BROWSER_FIREFOX, BROWSER_IE, BROWSER_SAFARI, NAVIGATOR_PLATFORM } = BrowserUtil;
  // The keys are what the platform line prints. Marks that are on are joined without a separator,
  // so EDGE and CHROME together read EDGECHROME.
  const marks = { IE: BROWSER_IE, EDGE: BROWSER_EDGE, CHROME: BROWSER_CHROME, FF: BROWSER_FIREFOX, SAFARI: BROWSER_SAFARI };
  // DebugValues would print null as an empty line; BRAK makes it plain that the agent gave
  // nothing.
  const agent = Object.entries(describeAgent(Config.BROWSER_NAME)).map(([name, value]) => [name, value ?? 'BRAK']);
  return (
    <DebugPanel title="System/przeglądarka/urządzenie:">
      <DebugValues
        values={{
          'PLATFORM:': Object.entries(marks)
            .filter(([, isOn]) => isOn)
            .map(([mark]) => mark)
            .join(''),
          'BROWSER:': Config.BROWSER_NAME,
          'ORIENTATION:': Config.WINDOW_ORIENTATION,
          'START RES:': `${Config.WINDOW_INITIAL_W} x ${Config.WINDOW_INITIAL_H}`,
          'CURRENT RES:': `${window.innerWidth} x ${window.innerHeight}`,
          'NATIVE SHELL:': Config.NATIVE_SHELL,
          'isTablet:': Config.isTablet(),
          ...Object.fromEntries(CHECKS.map((name) => [`${name}:`, DeviceUtil[name]()])),
          'Navigator platform:': NAVIGATOR_PLATFORM || 'NULL',
        }}
      />
      <DebugValues values={{ 'USER AGENT:': navigator.userAgent }} />
      <h3>Wykrywanie urządzenia</h3>
      <DebugValues values={Object.fromEntries(agent)} />
    </DebugPanel>
  );
}
