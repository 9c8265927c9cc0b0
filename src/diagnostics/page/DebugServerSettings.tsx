/*
 * Lists the configured server addresses and provokes chosen answers from the drive server. The
 * addresses are read from the configuration on each render, while the version of the drive server
 * is fetched once after mounting and added to its line. The buttons go through askForAnswer, which
 * asks the server for a named test response, so that success, refusal, a break in service and an
 * unreachable host can each be watched on the way through the usual network code.
 */
import { useEffect, useState } from 'react';
import { GraylogManager } from '#log/GraylogManager';
import { BriskoBaseConfig } from '#settings/BriskoBaseConfig';
import { Config } from '#settings/Config';
import { GraylogConfig } from '#settings/GraylogConfig';
import { DebugButtons } from './DebugButtons';
import { DebugPanel } from './DebugPanel';
import { DebugValues } from './DebugValues';
import { askForAnswer, loadDriveVersion } from './driveAnswers';

/** A host that does not exist, wherever the application runs. */
const NOWHERE = 'https://drive.invalid';

/** Which servers the application works with, and how it takes their answers. */
export function DebugServerSettings() {
  // Empty until the version arrives, and also when loading fails; the line of the drive then ends
  // after the dash.
  const [backendVersionInfo, setBackendVersionInfo] = useState('');
  useEffect(() => {
    // No handler for rejection is needed: loadDriveVersion catches a failed request itself and
    // resolves to an empty string.
    loadDriveVersion().then(setBackendVersionInfo);
  }, []);
  return (
    <DebugPanel title="KONFIGURACJA SERWERÓW:">
      <h3>BRISKO SERVER</h3>
      <p>Używany do wydruków PDF, generowania e-deklaracji itp.</p>
      <DebugValues
        values={{
          'BRISKO SERVER :': Config.BRISKO_SERVER_URL,
          'BRISKO DRIVE  :': `${Config.BRISKO_DRIVE_URL} - ${backendVersionInfo}`,
          'KONTO OAUTH   :': Config.KONTO_URL,
          'SECURE        :': Config.SECURE_URL,
          'FORMULARZE    :': BriskoBaseConfig.BRISKO_FORM_SERVER_URL,
          'GRAYLOG URL   :': GraylogConfig.GRAYLOG_URL,
        }}
      />
      <DebugButtons actions={{ 'Testowe info': () => GraylogManager.instance.send('test message', 'info', 'testowyID') }} />
      <h3>Dysk brisko</h3>
      <DebugButtons
        actions={{
          'Testowa poprawna odpowiedź serwera': async () => alert(JSON.stringify(await askForAnswer('ok'))),
          'Testowy błąd od serwera': () => askForAnswer('fault'),
          'Błędny url serwera': () => askForAnswer('ok', NOWHERE),
          'Błędna obsługa resultFunction': async () => {
            await askForAnswer('ok');
            // Thrown only once a good answer has come, so it stands for a fault in the code that
            // takes the answer and not in the request. Should the request itself fail, this line
            // is not reached.
            throw new Error('Błędna obsługa odpowiedzi');
          },
          'Błąd autoryzacji': () => askForAnswer('unauthorized'),
          'Błąd przerwa serwisowa': () => askForAnswer('service_break'),
        }}
      />
    </DebugPanel>
  );
}
