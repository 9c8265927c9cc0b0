import { type ComponentProps, useContext } from 'react';
import { Button } from '#ui/Button';
import { FormContext } from './FormContext';

/** Submits the form that it stands in. */
export function FormSubmitButton(props: ComponentProps<typeof Button>) {
  const { onSubmit } = useContext(FormContext.CONTEXT);
  return <Button {...props} onClick={() => onSubmit?.()} />;
}
