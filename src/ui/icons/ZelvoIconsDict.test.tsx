/*
 * Holds the dictionary against the list of icon paths: a path without a drawing must be served as
 * an SVG picture.
 */
import { expect, test } from 'vitest';
import { Icons } from '#settings/Icons';
import { ZelvoIconsDict } from './ZelvoIconsDict';

test('every icon has a drawing of its own name, or a picture', async () => {
  const { icons } = new ZelvoIconsDict();
  for (const path of Object.values(Icons).filter((path) => !icons[path])) {
    expect((await fetch(path)).headers.get('content-type'), path).toContain('svg');
  }

  const names = Object.values(icons).map((icon) => (icon.type as { name: string }).name);
  expect(new Set(names).size).toBe(names.length);
  // Two ids can share a path. Here the icon built for `INFORMATION_NEW` is the one that stands.
  expect((icons[Icons.INFORMATION].type as { name: string }).name).toBe('InformationNewIcon');
});
