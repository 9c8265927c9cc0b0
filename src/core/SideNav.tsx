import type { ReactNode } from 'react';

/** The column with the pages of the settings. */
export function SideNav({ children }: { children: ReactNode }) {
  return <nav className="SideNav">{children}</nav>;
}
