import type { DriveBaseForm } from './DriveBaseForm';

/** Leads to another view of the account's form. */
export function SwitchLink({ form, label, type }: { form: DriveBaseForm; label: string; type: string }) {
  return (
    <button type="button" className="link" onClick={() => form.props.onSwitch?.(type)}>
      {label}
    </button>
  );
}
