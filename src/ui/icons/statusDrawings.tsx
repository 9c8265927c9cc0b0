/*
 * Composes the status icons from a few shared parts. A sign is centred on the origin, a badge puts
 * it on a disc and moves both to the lower right, and `declaration` or `jpk` lays the result over
 * the mark of the document. All of this is built once, when the module loads, and the same
 * elements serve several icons. SVG paints in order, so the mark has to come before the badge.
 */
import type { ReactNode } from 'react';
import type { StatusIconId } from './statusSizes';

/** Small signs that stand on the badges of status icons. */
const signs = {
  check:
    'M9.76 3.2c.3.29.32.76.04 1.06l-4.25 4.5a.75.75 0 0 1-1.08.02L2.22 6.53a.75.75 0 0 1 1.06-1.06l1.7 1.7L8.7 3.24a.75.75 0 0 1 1.06-.04',
  cross:
    'm1.9 2.05.07-.08a.75.75 0 0 1 .98-.07l.08.07L6 4.94l2.97-2.97a.75.75 0 1 1 1.06 1.06L7.06 6l2.97 2.97c.27.27.3.68.07.98l-.07.08a.75.75 0 0 1-.98.07l-.08-.07L6 7.06l-2.97 2.97a.75.75 0 1 1-1.06-1.06L4.94 6 1.97 3.03a.75.75 0 0 1-.07-.98l.07-.08z',
  clip: 'M8.98 2.8a1.7 1.7 0 0 0-2.3.09l-3.4 3.39a.75.75 0 1 1-1.06-1.06l3.4-3.4a3.2 3.2 0 1 1 4.45 4.58l-4.72 4.5a1.92 1.92 0 0 1-2.69-2.76L6.9 3.9a.75.75 0 1 1 1.06 1.06L3.72 9.2a.42.42 0 0 0 .6.6l4.72-4.49a1.7 1.7 0 0 0-.06-2.5',
  info: 'M11 6A5 5 0 1 1 1 6a5 5 0 0 1 10 0m-5.5.5V8a.5.5 0 0 0 1 0V6.5a.5.5 0 0 0-1 0M6 3.75a.75.75 0 1 0 0 1.5.75.75 0 0 0 0-1.5',
  pen: 'M10.73 2.56a1.91 1.91 0 0 1 2.71 2.7l-.73.74.26.26c.68.69.68 1.8 0 2.48l-1.12 1.11a.5.5 0 0 1-.7-.7l1.11-1.12c.3-.3.3-.77 0-1.06L12 6.71l-5.95 5.95q-.28.28-.65.4l-2.74.91a.5.5 0 0 1-.63-.63l.91-2.74q.13-.36.4-.65z',
};

const BLUE = '#0079b6';
const RED = '#df4138';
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
 * The second contour lies inside the sheet, and the even-odd rule turns it into a hole through
 * which the ground shows.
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
 * The transforms apply from right to left: the middle of the grid is moved to the origin, then
 * scaled. With a grid of 16 and a size of 12 the corner 16, 16 goes to 8, 8 and then, times 0.75,
 * to 6, 6. The sign thus sits in the middle of its badge.
 */
const sign = (d: string, grid = 12, size = 12) => (
  <path d={d} transform={`scale(${size / grid}) translate(${-grid / 2} ${-grid / 2})`} />
);

const check = badge(BLUE, sign(signs.check, 12, 14));
const info = badge(BLUE, sign(signs.info, 12, 14));
const cross = badge(RED, sign(signs.cross, 12, 14));
const clip = badge(LIGHT_GREY, sign(signs.clip, 12, 13));
/**
 * This outline is drawn on a grid of 16, unlike the other signs; with the default of 12 it would
 * come out too large and off centre.
 */
const pen = badge(GREY, sign(signs.pen, 16, 12));
/**
 * Eight bars, 45 degrees apart. The opacity rises from 0.25 at 225 to 0.75 at 315 and is full from
 * 0 on, which gives the look of turning without any animation.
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
 * Each bar is centred on the vertical axis, from 6.3 to 2.8 above the origin, and turned about it.
 * It stays inside the disc of radius 8.8 and takes its white from the badge.
 */
const spinner = badge(
  GREY,
  bars.map(({ turn, opacity }) => (
    <rect key={turn} x="-.85" y="-6.3" width="1.7" height="3.5" rx=".85" opacity={opacity} transform={`rotate(${turn})`} />
  )),
);
/**
 * A triangle takes the place of the round badge, so it brings its own position, and its white
 * outline sets it off from the mark below.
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
const declaration = (state: ReactNode) => (
  <>
    {declarationMark()}
    {state}
  </>
);
/**
 * The badge moves 2 to the left, because this mark is narrower: the centre of a round one goes
 * from 27.2 to 25.2.
 */
const jpk = (state: ReactNode) => (
  <>
    {jpkMark}
    <g transform="translate(-2 0)">{state}</g>
  </>
);

/** What became of an electronic declaration or a JPK file: the mark tells the kind of document, the badge its state. */
export const statusDrawings: Record<StatusIconId, ReactNode> = {
  EDEKLARACJA: declarationMark(),
  EDEKLARACJA_WHITE: declarationMark('#fff', '#fff', '#fff'),
  EDEKLARACJA_PENDING: declaration(spinner),
  EDEKLARACJA_ERROR: declaration(warning),
  EDEKLARACJA_SUCCESS: declaration(check),
  EDEKLARACJA_INFO: declaration(info),
  EDEKLARACJA_REMOVE: declaration(cross),
  EDEKLARACJA_ATT: declaration(clip),
  EDEKLARACJA_EPODPIS: declaration(pen),
  JPK: jpkMark,
  JPK_ATT: jpk(clip),
  JPK_EPODPIS: jpk(pen),
  JPK_ERROR: jpk(warning),
  JPK_PENDING: jpk(spinner),
  JPK_STATUS: jpk(info),
  JPK_SUCCESS: jpk(check),
};
