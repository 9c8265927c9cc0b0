import { createElement, type ReactElement } from 'react';
import { Icons } from '#settings/Icons';
import { handIcons } from './handIcons';
import { Outline } from './Outline';
import { type IconId, plainIcons, shapes } from './plainIcons';
import { statusIcons } from './statusIcons';
import { type VectorIcon, vectorIcon } from './vectorIcon';

/** "ARROW_LEFT" is drawn by `ArrowLeftIcon`; the kit has a `HelpIcon` of its own. */
function componentName(id: string): string {
  if (id === 'HELP') return 'HelpMarkIcon';
  return `${id.toLowerCase().replace(/(?:^|_)(.)/g, (_, first) => first.toUpperCase())}Icon`;
}

function plainIcon(id: IconId): VectorIcon {
  const [drawing, fill = '#8ebb13'] = plainIcons[id]!;
  const [width, height, viewBox] = shapes[drawing] ?? [25.265, 25.265, '2 2 20 20'];
  return vectorIcon(componentName(id), { width, height, viewBox, fill }, <Outline name={drawing} />);
}

/** The drawings of the icons by path. */
export class ZelvoIconsDict {
  private readonly _icons: Record<string, ReactElement> = {};

  constructor() {
    for (const id of Object.keys(plainIcons) as IconId[]) this._icons[Icons[id]] = createElement(plainIcon(id));
    for (const [id, icon] of Object.entries({ ...handIcons, ...statusIcons })) {
      this._icons[Icons[id as IconId]] = createElement(icon);
    }
  }

  get icons(): Record<string, ReactElement> {
    return this._icons;
  }
}
