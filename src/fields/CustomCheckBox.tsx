import { CheckBoxField } from './CheckBoxField';

interface CustomCheckBoxProps {
  name?: string;
  label?: string;
  value?: unknown;
  modifier?: string;
  disabled?: boolean;
  description?: string;
  visible?: boolean;
  onChange?: (value: boolean, name: string) => void;
}

/** A check box on its own, whose owner keeps the value. */
export function CustomCheckBox({ disabled, name = '', onChange, ...props }: CustomCheckBoxProps) {
  return <CheckBoxField {...props} enabled={!disabled} onCommit={(_field, _path, value) => onChange?.(value, name)} />;
}
