import type { ReactNode } from 'react';
import { FieldHeader } from '#fields/FieldHeader';

/** A part of the debug page under its heading. */
export function DebugPanel({ children, title }: { children: ReactNode; title: string }) {
  return (
    <section className="DebugPanel">
      <FieldHeader sep label={title} />
      {children}
    </section>
  );
}
