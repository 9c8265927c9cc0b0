import type { FunctionComponent, ReactNode, SVGProps } from 'react';

export type VectorIcon = FunctionComponent<SVGProps<SVGSVGElement>>;

/** Makes an icon component: `own` holds its size and colour, which a caller's properties replace. */
export function vectorIcon(name: string, own: SVGProps<SVGSVGElement>, drawing: ReactNode): VectorIcon {
  const icon: VectorIcon = (properties) => (
    <svg xmlns="http://www.w3.org/2000/svg" aria-hidden="true" {...own} {...properties}>
      {drawing}
    </svg>
  );
  // The name becomes a CSS class, so every component needs its own.
  return Object.defineProperty(icon, 'name', { value: name });
}
