/*
 * Offers four switches for the import of the prepared return. Each goes through DebugSwitch, which
 * stores the setting first and then calls onChange. Two of them also write to Config there; the
 * other two only store their setting.
 */
import { Config } from '#settings/Config';
import { SettingsModel } from '#settings/SettingsModel';
import { DebugPanel } from './DebugPanel';
import { DebugSwitch } from './DebugSwitch';

/** How the prepared return is imported. */
export function DebugTEP() {
  const { KAVELID_KWOTA, TEP_AVAILABLE, TEP_MOCK, TEP_SERVER } = SettingsModel;
  return (
    <DebugPanel title="TEP">
      <DebugSwitch
        name={TEP_AVAILABLE}
        label="Włącz Twój e-pit (TEP)"
        onChange={(isOn) => {
          // Config carries a flag of its own, set here so that code reading it sees the change
          // without a restart.
          Config.TWOJEPIT_AVAILABLE = isOn;
        }}
      />
      <DebugSwitch
        name={KAVELID_KWOTA}
        label="Wymuś wczytywanie kwotą przez Kavel [ID] (Windows)"
        onChange={(isOn) => {
          Config.KAVELID_KWOTA = isOn;
        }}
      />
      <DebugSwitch name={TEP_SERVER} label="Włącz wczytywanie TEP przez serwery" />
      <DebugSwitch name={TEP_MOCK} label="Wczytuj dane TEP z C:/temp/epit.txt" />
    </DebugPanel>
  );
}
