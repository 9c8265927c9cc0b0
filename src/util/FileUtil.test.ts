import { expect, test } from 'vitest';
import { Config } from '#settings/Config';
import { FileUtil } from './FileUtil';

test.each([
  [1024 * 1024, true, '1024 kB (1048576 bajtów)'],
  [1024 * 1025, true, '1 MB (1049600 bajtów)'],
  [1024 * 1025, false, '1 MB'],
])('writes the size of %i bytes', (bytes, withBytes, size) => {
  expect(FileUtil.getFormattedSize(bytes, withBytes)).toBe(size);
});

test.each([
  ['brisko', '.xml,.briskoxml,.zelvo'],
  ['zelvo', '.xml,.zelvo'],
  ['lotwen', '.xml'],
])('imports what the flavour %s knows', (flavour, extensions) => {
  Config.APP_TYPE = flavour;
  expect(FileUtil.getAllowedXMLExtensions()).toBe(extensions);
  Config.APP_TYPE = null;
});
