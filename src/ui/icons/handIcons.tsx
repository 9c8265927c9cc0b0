/*
 * Defines icons whose outlines are written out here, each as a component with its own size,
 * colours and path. The table is partial and keyed by icon id, so an id must also have a path in
 * `Icons` to be found later.
 */
import type { IconId } from './plainIcons';
import { type VectorIcon, vectorIcon } from './vectorIcon';

const GREEN = '#8ebb13';

/**
 * The box and the view box are equal, so paths are drawn in units of one pixel at this size.
 */
const square = (fill: string) => ({ width: 24, height: 24, viewBox: '0 0 24 24', fill });

/** The sign of the product. */
const zelvo = (
  <path
    fillRule="evenodd"
    d="M7 1h10a6 6 0 0 1 6 6v10a6 6 0 0 1-6 6H7a6 6 0 0 1-6-6V7a6 6 0 0 1 6-6Zm-.4 5v2.8h6.2l-6.4 7.1V18h11.2v-2.8H11l6.4-7.1V6H6.6Z"
  />
);

/**
 * Each slider is a rod centred on `x` with a round knob centred on `knob`. For 14 the rod runs
 * down from 1.75 by 14 - 3.9 = 10.1 to 11.85, and the knob spans 4.3 from there to 16.15. A knob
 * has to lie between 3.9 and 16.6 to stay on its rod, and each `x` must differ, as it is also the
 * key.
 */
const sliders = [
  { x: 2.3, knob: 14 },
  { x: 7.6, knob: 6 },
  { x: 12.9, knob: 12 },
  { x: 18.2, knob: 8 },
];

/** Icons that no drawing of the set fits. */
export const handIcons: Partial<Record<IconId, VectorIcon>> = {
  OPTIONS: vectorIcon(
    'OptionsIcon',
    { width: 25.216, height: 25.265, viewBox: '0 0 20.5 20.5', fill: GREEN },
    sliders.map(({ x, knob }) => (
      <path
        key={x}
        d={`M${x - 0.75} 1.75a.75.75 0 0 1 1.5 0v${knob - 3.9}a2.25 2.25 0 0 1 0 4.3V18.75a.75.75 0 0 1-1.5 0V${knob + 2.15}a2.25 2.25 0 0 1 0-4.3Z`}
      />
    )),
  ),
  FB: vectorIcon(
    'FbIcon',
    square(GREEN),
    <path d="M13.6 22v-8.6h2.9l.5-3.4h-3.4V8c0-1 .4-1.7 1.8-1.7H17V3.2A20 20 0 0 0 14.6 3c-2.6 0-4.3 1.5-4.3 4.3V10H7.4v3.4h2.9V22h3.3Z" />,
  ),
  SEND: vectorIcon(
    'SendIcon',
    { width: 26, height: 21, viewBox: '0 0 26 21', fill: 'none', stroke: '#4e2268', strokeWidth: 1.8, strokeLinejoin: 'round' },
    <path d="M1.5 1.5 24.5 10.5 1.5 19.5 5 10.5ZM5 10.5h9" />,
  ),
  LOTWEN: vectorIcon('LotwenIcon', square(GREEN), <path d="M5 2h4v16h10v4H5V2Zm8 0h6v4h-2v8h-4V2Z" />),
  ZELVO: vectorIcon('ZelvoIcon', square(GREEN), zelvo),
  ZELVO_GREY: vectorIcon('ZelvoGreyIcon', square('#999'), zelvo),
  ZELVO_GREEN: vectorIcon('ZelvoGreenIcon', square('#43A048'), zelvo),
  ZELVO_PURPLE: vectorIcon('ZelvoPurpleIcon', square('#4e2268'), zelvo),
};
