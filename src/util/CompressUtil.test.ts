import { expect, test } from 'vitest';
import { CompressUtil } from './CompressUtil';

test('a text comes back as it was, and not at all when a single byte of it changed', () => {
  const text = JSON.stringify(Array.from({ length: 300 }, (_, index) => ({ tytuł: `Łoś ${index}`, kwota: index * 7 })));
  const data = CompressUtil.deflateString(text);
  expect(CompressUtil.inflateString(data)).toBe(text);
  const blanks = ' '.repeat(1_000_000);
  expect(CompressUtil.inflateString(CompressUtil.deflateString(blanks))).toBe(blanks);
  for (let index = 0; index < data.length; index += 13) {
    const changed = String.fromCharCode(data.charCodeAt(index) ^ 1);
    expect(() => CompressUtil.inflateString(data.slice(0, index) + changed + data.slice(index + 1))).toThrow();
  }
  expect(() => CompressUtil.inflateString(data.slice(0, -1))).toThrow();
});

test('raw data that a cipher padded with zeros', () => {
  // The entry of a drive that every reader must accept.
  const packed =
    's7GvyM1RKEstKs7Mz7NVMtQzULK347JJSSxJVCipLEi1VUrOz9XLTixLzdEDCeq5OLnlF+Uq2XEpKNhkpthlphgYGhmbmJqZW1g6Ojm7uLqh8230M1PAqksyS3JS7QI8Q3SNzXUUjjbmH51tow8R5LLRBxluxwUA';
  const bytes = Uint8Array.from([...atob(packed), ...'\0'.repeat(8)], (character) => character.charCodeAt(0));
  expect(CompressUtil.inflateRaw(bytes)).toContain('<title>PIT-37, Łoś</title>');
  expect(CompressUtil.inflateRaw(CompressUtil.deflateRaw('Łódź'), 'bytes')).toEqual(new TextEncoder().encode('Łódź'));
});
