import { useEffect, useState } from 'react';
import { BrowserUtil } from '#util/BrowserUtil';
import { shell } from '#util/shell';
import { DebugButtons } from './DebugButtons';
import { DebugPanel } from './DebugPanel';

/** What the phone application tells of the device. The token stays out of the log, which travels with reports. */
export function DebugNativeShell() {
  const [fcmToken, setToken] = useState<string | null>(null);
  useEffect(() => {
    shell()
      .pushToken?.()
      .then(setToken, (error) => console.warn('DebugNativeShell', error));
  }, []);
  return (
    <DebugPanel title="Aplikacja mobilna">
      <h3>Token urządzenia (Firebase)</h3>
      <p className="token">{fcmToken}</p>
      <DebugButtons actions={{ 'kopiuj token do schowka': () => BrowserUtil.copyToClipboard(fcmToken ?? '') }} />
    </DebugPanel>
  );
}
