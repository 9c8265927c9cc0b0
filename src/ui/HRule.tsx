/** A horizontal line with `margin` pixels above and below. */
export function HRule({ margin = 0, visible = true }: { margin?: number; visible?: boolean }) {
  return visible ? <hr style={margin ? { margin: `${margin}px 0` } : undefined} /> : null;
}
