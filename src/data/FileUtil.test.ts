import { expect, test, vi } from 'vitest';
import { Config } from '#settings/Config';
import { FileUtil } from './FileUtil';

test.each([
  ['umowa.2023.pdf', 'pdf'],
  ['umowa', 'umowa'],
  ['umowa.', ''],
])('takes the extension of %s', (name, extension) => {
  expect(FileUtil.getExtension(name)).toBe(extension);
});

test('knows the extension and the name of a type', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(FileUtil.getExtensionFromMimeType('IMAGE/PNG')).toBe('.png');
  expect(FileUtil.getExtensionFromMimeType('constructor')).toBeNull();
  expect(warn).toHaveBeenCalledWith('FileUtil.getExtensionFromMimeType: Unkonwn MIME type: constructor');
  expect(['application/pdf', 'image/pdf', 'text/xml', null].map(FileUtil.getFileType)).toEqual([
    'PDF',
    'obraz',
    'dokument',
    'plik',
  ]);
});

test.each([
  [1024 * 1024, true, '1024 kB (1048576 bajtów)'],
  [1024 * 1025, true, '1 MB (1049600 bajtów)'],
  [1024 * 1025, false, '1 MB'],
])('writes the size of %i bytes', (bytes, withBytes, size) => {
  expect(FileUtil.getFormattedSize(bytes, withBytes)).toBe(size);
});

test('reads a file as Base64', async () => {
  const file = new File(['Łoś'], 'a.txt', { type: 'text/plain' });
  expect(await FileUtil.blobToBase64(file)).toBe('data:text/plain;base64,xYFvxZs=');
  expect(await FileUtil.blobToBase64(file, true)).toBe('xYFvxZs=');
  expect(await FileUtil.blobToBase64(new Blob([]), true)).toBe('');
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
