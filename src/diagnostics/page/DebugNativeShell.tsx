/*
 * Shows what the push service reports and lets the device trials be run by hand. On mount an
 * effect asks for the token and the permission and listens for messages, each answer landing in
 * its own piece of state. Each button under the device files passes the typed text to one trial,
 * and the outcome, good or bad, ends in the status line. Without push the token stays empty and
 * the button asking for permission is not rendered, while the trials remain.
 */
import { useEffect, useState } from 'react';
import { Input } from '#ui/Input';
import { BrowserUtil } from '#util/BrowserUtil';
import { shell } from '#util/shell';
import { DebugButtons } from './DebugButtons';
import { DebugPanel } from './DebugPanel';
import { DebugValues } from './DebugValues';
import { deviceTrials } from './deviceTrials';

/** What the phone application tells of the device. The token stays out of the log, which travels with reports. */
export function DebugNativeShell() {
  const { push } = shell();
  const [fcmToken, setToken] = useState<string | null>(null);
  const [isAllowed, setAllowed] = useState(false);
  const [message, setMessage] = useState('');
  const [trial, setTrial] = useState('');
  useEffect(() => {
    if (!push) return;
    push.getToken().then(setToken, warn);
    push.hasPermission().then(setAllowed, warn);
    // What the subscription returns becomes the cleanup of the effect, so React calls it on
    // unmount or when push changes.
    return push.onMessageReceived((received) => setMessage(JSON.stringify(received)));
  }, [push]);
  const [typed, setTyped] = useState('');
  // Two steps: the outer call picks the trial, the inner one is the click handler. Handlers are
  // rebuilt on each render and so see the text as typed last. A rejection without a message is
  // shown as JSON: { code: 1 } ends as {"code":1}.
  const run = (start: (typed: string) => Promise<string>) => () =>
    start(typed).then(setTrial, (error) => setTrial(`błąd dostępu do pliku: ${error?.message ?? JSON.stringify(error)}`));
  const trials = Object.entries(deviceTrials).map(([label, start]) => [label, run(start)]);
  return (
    <DebugPanel title="Aplikacja mobilna">
      <h3>Token urządzenia (Firebase)</h3>
      <p className="token">{fcmToken}</p>
      <DebugButtons actions={{ 'kopiuj token do schowka': () => BrowserUtil.copyToClipboard(fcmToken ?? '') }} />
      <DebugValues values={{ 'Zgoda na powiadomienia:': isAllowed, 'Ostatnie powiadomienie:': message }} />
      {push && <DebugButtons actions={{ 'Poproś o zgodę': () => push.grantPermission().then(setAllowed, warn) }} />}
      <h3>Pliki urządzenia</h3>
      <div className="row">
        <span id="debug-typed">Plik, folder lub tekst do próby:</span>
        <Input aria-labelledby="debug-typed" value={typed} onChange={({ target }) => setTyped(target.value)} />
      </div>
      <DebugButtons actions={Object.fromEntries(trials)} />
      <p role="status">{trial}</p>
    </DebugPanel>
  );
}

/**
 * Failures of push end in the console only; the panel keeps the values it had.
 */
function warn(error: unknown): void {
  console.warn('DebugNativeShell', error);
}
