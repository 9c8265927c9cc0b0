import type { ReactNode } from 'react';

/** A box of an official form, with its number. */
export function FormBox({ children, number }: { children: ReactNode; number?: number }) {
  return (
    <div className="DPit11R2022Formularz__FieldGroup__Input">
      <span aria-hidden="true">{number}</span>
      {children}
    </div>
  );
}
