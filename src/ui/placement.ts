import { PopupManagerPosition } from './PopupManagerPosition';

/** Pixels that an anchored overlay keeps from the edges of the window. */
export const MARGIN = 10;

/** Place along one axis, seen from the target or, without one, from the window. */
type Place = 'before' | 'start' | 'middle' | 'end' | 'after' | 'justify';

const P = PopupManagerPosition;
const PLACES: Record<string, Place> = {
  [P.V_TOP_OUTSIDE]: 'before',
  [P.V_TOP]: 'start',
  [P.V_BOTTOM]: 'end',
  [P.V_BOTTOM_OUTSIDE]: 'after',
  [P.V_JUSTIFY]: 'justify',
  [P.H_LEFT_OUTSIDE]: 'before',
  [P.H_LEFT]: 'start',
  [P.H_RIGHT]: 'end',
  [P.H_RIGHT_OUTSIDE]: 'after',
  [P.H_JUSTIFY]: 'justify',
};

/** The place that a position names; what names none is the middle. */
export function placeOf(position: string): Place {
  return PLACES[position] ?? 'middle';
}

/**
 * Offset of an overlay from the start of its target, along one axis. One that has no room beside its target goes to the
 * other side if it fits there; whatever still leaves the window is moved inside, its start before its end.
 */
export function anchoredOffset(place: Place, target: { start: number; size: number }, size: number, windowSize: number): number {
  const fits = (offset: number) => target.start + offset >= MARGIN && target.start + offset + size <= windowSize - MARGIN;
  let offset = offsets(target.size, size)[place];
  const opposite = place === 'before' ? target.size : -size;
  if ((place === 'before' || place === 'after') && !fits(offset) && fits(opposite)) offset = opposite;
  offset = Math.min(offset, windowSize - MARGIN - size - target.start);
  return Math.round(Math.max(offset, MARGIN - target.start));
}

function offsets(target: number, size: number): Record<Place, number> {
  return { before: -size, start: 0, middle: (target - size) / 2, end: target - size, after: target, justify: 0 };
}
