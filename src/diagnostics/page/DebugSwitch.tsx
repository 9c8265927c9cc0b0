import { CheckBoxField } from '#fields/CheckBoxField';
import { SettingsModel } from '#settings/SettingsModel';
import { parseBoolean } from '#util/conversions';

interface DebugSwitchProps {
  /** The key of the setting. */
  name: string;
  label: string;
  onChange?: (isOn: boolean) => void;
}

/** Turns a setting on and off at once. */
export function DebugSwitch({ label, name, onChange }: DebugSwitchProps) {
  const change = (_field: unknown, _path: string, isOn: boolean) => {
    SettingsModel.setProperty(name, isOn);
    onChange?.(isOn);
  };
  return <CheckBoxField label={label} value={parseBoolean(SettingsModel.getProperty(name))} onCommit={change} />;
}
