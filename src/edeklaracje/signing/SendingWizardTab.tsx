interface SendingWizardTabProps {
  number: number;
  label: string;
  active: boolean;
  disabled: boolean;
  onClick: (number: number) => void;
}

/** A step of the sending, by its number. */
export function SendingWizardTab({ active, disabled, label, number, onClick }: SendingWizardTabProps) {
  const marks = `${active ? ' active' : ''}${disabled ? ' disabled' : ''}`;
  return (
    <button
      type="button"
      role="tab"
      aria-selected={active}
      disabled={disabled}
      className={`SendingWizardTab${marks}`}
      onClick={() => onClick(number)}
    >
      <span className={`numberCircle${marks}`}>{number}</span>
      <span className="label">{label}</span>
    </button>
  );
}
