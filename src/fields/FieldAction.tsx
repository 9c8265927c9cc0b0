import type { ComponentProps, SyntheticEvent } from 'react';

interface FieldActionProps extends Omit<ComponentProps<'button'>, 'onClick' | 'onMouseDown'> {
  /** What it does, for those who see only an icon, or none. */
  label?: string | null;
  /** Left out of the order of the Tab key, where the keyboard has another way. */
  mouseOnly?: boolean;
  onPress: (event: SyntheticEvent<HTMLElement>) => void;
}

/** A small button that belongs to a field. Pressed with the mouse, it leaves the focus in the field's input. */
export function FieldAction({ className, label, mouseOnly, onPress, ...props }: FieldActionProps) {
  const press = (event: SyntheticEvent<HTMLElement>) => {
    event.preventDefault();
    event.stopPropagation();
    onPress(event);
  };
  return (
    <button
      {...props}
      type="button"
      className={`FieldAction ${className ?? ''}`.trimEnd()}
      title={label ?? undefined}
      aria-label={label ?? undefined}
      tabIndex={mouseOnly ? -1 : undefined}
      onMouseDown={press}
      // The keyboard and screen readers click without pressing.
      onClick={(event) => event.detail === 0 && press(event)}
    />
  );
}
