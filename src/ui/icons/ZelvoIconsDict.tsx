/*
 * Builds one React element for each icon and files it under the path that `Icons` gives for its
 * id. Plain, status and hand-made icons come from separate tables but end as components of
 * `vectorIcon`, so whoever looks up a path need not know the kind.
 */
import { createElement, type ReactElement } from 'react';
import { Icons } from '#settings/Icons';
import { handIcons } from './handIcons';
import { Outline } from './Outline';
import { type IconId, plainIcons, shapes } from './plainIcons';
import { StatusDrawing } from './StatusDrawing';
import { type StatusIconId, statusSizes } from './statusSizes';
import { type VectorIcon, vectorIcon } from './vectorIcon';

/** "ARROW_LEFT" is drawn by `ArrowLeftIcon`; the kit has a `HelpIcon` of its own. */
function componentName(id: string): string {
  if (id === 'HELP') return 'HelpMarkIcon';
  return `${id.toLowerCase().replace(/(?:^|_)(.)/g, (_, first) => first.toUpperCase())}Icon`;
}

function plainIcon(id: IconId): VectorIcon {
  // An entry may name its drawing alone and then gets the default green.
  const [drawing, fill = '#8ebb13'] = plainIcons[id]!;
  // A drawing without a shape of its own shows the 20 by 20 area that begins at 2, 2.
  const [width, height, viewBox] = shapes[drawing] ?? [25.265, 25.265, '2 2 20 20'];
  return vectorIcon(componentName(id), { width, height, viewBox, fill }, <Outline name={drawing} />);
}

function statusIcon(id: StatusIconId): VectorIcon {
  const [width, height] = statusSizes[id];
  const className = id === 'EDEKLARACJA_ATT' ? 'no-colorize' : undefined;
  return vectorIcon(
    componentName(id),
    { width, height, viewBox: `0 0 ${width} ${height}`, className },
    <StatusDrawing id={id} />,
  );
}

/** The drawings of the icons by path. */
export class ZelvoIconsDict {
  private readonly _icons: Record<string, ReactElement> = {};

  /**
   * The order matters where ids share a path: the later one replaces the earlier, and hand-made
   * icons come last.
   */
  constructor() {
    for (const id of Object.keys(plainIcons) as IconId[]) this._icons[Icons[id]] = createElement(plainIcon(id));
    for (const id of Object.keys(statusSizes) as StatusIconId[]) this._icons[Icons[id]] = createElement(statusIcon(id));
    for (const [id, icon] of Object.entries(handIcons)) this._icons[Icons[id as IconId]] = createElement(icon);
  }

  /**
   * Hands out the inner object itself, so a change made to it changes the dictionary.
   */
  get icons(): Record<string, ReactElement> {
    return this._icons;
  }
}
