/*
 * Composes each icon from layers: a mark for the kind of document first, then a state drawing over
 * its lower right corner, and `vectorIcon` wraps them in an `svg` component. The state drawings
 * are elements made once when the module loads and shared by both families, so a change to one
 * shows in every icon that uses it. `declaration` and `jpk` fix the canvas and the place of the
 * badge. The sizes given here appear again in statusSizes.ts, so the two have to change together.
 */
import type { ReactNode } from 'react';
import { signs } from './firstDrawings';
import type { IconId } from './plainIcons';
import { type VectorIcon, vectorIcon } from './vectorIcon';

const BLUE = '#0079b6';
const RED = '#df4138';
/**
 * Also the default upper arc of the declaration mark, not just a badge ground.
 */
const GREY = '#646464';
const LIGHT_GREY = '#969696';

/** An "e" in a ring of two arcs; the fallback colour serves where the first definition of the gradient is not displayed. */
const declarationMark = (e = 'url(#edeklaracja-e) #9cc922', upper = GREY, lower = '#c8ff31') => (
  <g fill="none" strokeWidth="2.2" strokeLinecap="round">
    <linearGradient id="edeklaracja-e" x1="0" y1="1" x2="0" y2="0">
      <stop stopColor="#8cbd22" />
      <stop offset="1" stopColor="#b2db1b" />
    </linearGradient>
    <path stroke={upper} d="M4.3 22.8A13.6 13.6 0 0 1 22.5 4.2" />
    <circle fill={upper} cx="22.5" cy="4.2" r="2.2" />
    <path stroke={lower} d="M27.7 8.9A13.6 13.6 0 0 1 9.4 27.8" />
    <circle fill={lower} cx="9.4" cy="27.8" r="2.2" />
    <path stroke={e} strokeWidth="3.6" d="M10 16.3h12.2a6.3 6.3 0 1 0-2.1 4.5" />
  </g>
);

/**
 * Under the even-odd rule the inner outline is a hole in the page whichever way it is drawn, so
 * the background shows through it.
 */
const jpkMark = (
  <path
    fill="#4f2269"
    fillRule="evenodd"
    d="M6 2h13l7 7v17a4 4 0 0 1-4 4H6a4 4 0 0 1-4-4V6a4 4 0 0 1 4-4Zm8.5 8v9.5c0 1.6-.7 2.3-2 2.3-1.2 0-1.9-.7-2-2H7.2c.1 3.3 2.2 5.2 5.3 5.2 3.2 0 5.3-1.9 5.3-5.3V10h-3.3Z"
  />
);

/** A white sign on a round ground in the lower right corner. */
const badge = (ground: string, sign: ReactNode) => (
  <g transform="translate(27.2 22.2)">
    <circle r="10.2" fill="#fff" />
    <circle r="8.8" fill={ground} />
    <g fill="#fff">{sign}</g>
  </g>
);

/**
 * Centres a path on the origin, where `badge` has its middle. The shift applies before the scale:
 * with grid 12 and size 14 the corner (12, 12) goes to (6, 6), then to (7, 7). A wrong grid puts
 * the sign off centre.
 */
const sign = (d: string, grid = 12, size = 12) => (
  <path d={d} transform={`scale(${size / grid}) translate(${-grid / 2} ${-grid / 2})`} />
);

const check = badge(BLUE, sign(signs.check, 12, 14));
const info = badge(BLUE, sign(signs.info, 12, 14));
const cross = badge(RED, sign(signs.cross, 12, 14));
const clip = badge(LIGHT_GREY, sign(signs.clip, 12, 13));
const pen = badge(GREY, sign(signs.pen, 16, 12));
/**
 * Eight bars, 45 degrees apart. The fade runs clockwise from 225 degrees up to full strength at 0;
 * nothing here moves.
 */
const bars = [
  { turn: 0, opacity: 1 },
  { turn: 45, opacity: 1 },
  { turn: 90, opacity: 1 },
  { turn: 135, opacity: 1 },
  { turn: 180, opacity: 1 },
  { turn: 225, opacity: 0.25 },
  { turn: 270, opacity: 0.5 },
  { turn: 315, opacity: 0.75 },
];
/**
 * Each bar is drawn upright above the centre and then turned about it, so 90 lands on the right.
 * `turn` is also the key and must stay unique.
 */
const spinner = badge(
  GREY,
  bars.map(({ turn, opacity }) => (
    <rect key={turn} x="-.85" y="-6.3" width="1.7" height="3.5" rx=".85" opacity={opacity} transform={`rotate(${turn})`} />
  )),
);
/**
 * Brings its own position and white outline, as it does not go through `badge`.
 */
const warning = (
  <g transform="translate(26.6 22)">
    <path
      fill={RED}
      stroke="#fff"
      strokeWidth="1.4"
      strokeLinejoin="round"
      d="M-1.8-8.6a2.1 2.1 0 0 1 3.6 0l7 13.1a2.1 2.1 0 0 1-1.8 3.1H-7a2.1 2.1 0 0 1-1.8-3.1Z"
    />
    <path fill="#fff" d="M-1.2-4.8h2.4L.9 1.4H-.9ZM0 2.7A1.35 1.35 0 1 1 0 5.4a1.35 1.35 0 0 1 0-2.7Z" />
  </g>
);
/**
 * `own` comes last and so wins over the size here. With 38 by 33 the `viewBox` stays at 37.44 by
 * 32.44, and the drawing grows by about 1.5%.
 */
const declaration = (name: string, state: ReactNode, own = {}) =>
  vectorIcon(
    name,
    { width: 37.44, height: 32.44, viewBox: '0 0 37.44 32.44', ...own },
    <>
      {declarationMark()}
      {state}
    </>,
  );

/**
 * The shift brings the right edge of a badge from 37.4 to 35.4, just inside 35.44. `width` sets
 * the `viewBox` too, so 35.91 adds room at the right without scaling.
 */
const jpk = (name: string, state: ReactNode, width = 35.44) =>
  vectorIcon(
    name,
    { width, height: 32.44, viewBox: `0 0 ${width} 32.44` },
    <>
      {jpkMark}
      <g transform="translate(-2 0)">{state}</g>
    </>,
  );

/** What became of an electronic declaration or a JPK file: the mark tells the kind of document, the badge its state. */
export const statusIcons: Partial<Record<IconId, VectorIcon>> = {
  EDEKLARACJA: vectorIcon('EdeklaracjaIcon', { width: 32.44, height: 32.44, viewBox: '0 0 32.44 32.44' }, declarationMark()),
  EDEKLARACJA_WHITE: vectorIcon(
    'EdeklaracjaWhiteIcon',
    { width: 32.44, height: 32.44, viewBox: '0 0 32.44 32.44' },
    declarationMark('#fff', '#fff', '#fff'),
  ),
  EDEKLARACJA_PENDING: declaration('EdeklaracjaPendingIcon', spinner),
  EDEKLARACJA_ERROR: declaration('EdeklaracjaErrorIcon', warning),
  EDEKLARACJA_SUCCESS: declaration('EdeklaracjaSuccessIcon', check),
  EDEKLARACJA_INFO: declaration('EdeklaracjaInfoIcon', info),
  EDEKLARACJA_REMOVE: declaration('EdeklaracjaRemoveIcon', cross),
  EDEKLARACJA_ATT: declaration('EdeklaracjaAttIcon', clip, { className: 'no-colorize' }),
  EDEKLARACJA_EPODPIS: declaration('EdeklaracjaEpodpisIcon', pen, { width: 38, height: 33 }),
  JPK: vectorIcon('JpkIcon', { width: 28, height: 32, viewBox: '0 0 28 32' }, jpkMark),
  JPK_ATT: jpk('JpkAttIcon', clip),
  JPK_EPODPIS: jpk('JpkEpodpisIcon', pen),
  JPK_ERROR: jpk('JpkErrorIcon', warning, 35.91),
  JPK_PENDING: jpk('JpkPendingIcon', spinner),
  JPK_STATUS: jpk('JpkStatusIcon', info),
  JPK_SUCCESS: jpk('JpkSuccessIcon', check),
};
