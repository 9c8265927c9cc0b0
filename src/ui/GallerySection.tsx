import type { ReactNode } from 'react';

/** A row of controls under the name of what they show. */
export function GallerySection({ children, title }: { children: ReactNode; title: string }) {
  return (
    <section>
      <h4 className="separator">{title}</h4>
      <div style={{ display: 'flex', flexWrap: 'wrap', gap: 15, alignItems: 'center' }}>{children}</div>
    </section>
  );
}
