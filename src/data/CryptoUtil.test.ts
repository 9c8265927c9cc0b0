import { expect, test } from 'vitest';
import { features } from '#settings/features';
import { ArrayBufferUtil } from '#util/ArrayBufferUtil';
import { base64ToBytes } from '#util/conversions';
import { MD5Util } from '#util/MD5Util';
import { CryptoUtil } from './CryptoUtil';

test('enciphers a drive record as those that are stored', () => {
  const record = base64ToBytes(
    's7GvyM1RKEstKs7Mz7NVMtQzULK347JJSSxJVCipLEi1VUrOz9XLTixLzdEDCeq5OLnlF+Uq2XEpKNhkpthlphgYGhmbmJqZW1g6Ojm7uLqh8230M1PAqksyS3JS7QI8Q3SNzXUUjjbmH51tow8R5LLRBxluxwUA',
  );
  expect(MD5Util.getMD5formUint8Array(record)).toBe('85398139f649c5b49c561ffd10d09fac');

  const key = CryptoUtil.getPBKDF2Key('Zielony!Kot7', CryptoUtil.SALT);
  expect(key).toBe('215d990e501d3038e3df91f867fa18d2');
  expect(CryptoUtil.getPBKDF2KeyOld('Zielony!Kot7', CryptoUtil.SALT)).toBe('952fd8e5b289e53bddd1e2e36d4375e2');

  const enciphered = CryptoUtil.encryptBytes(record, key);
  expect(ArrayBufferUtil.arrayBufferToBase64(enciphered)).toBe(
    'qzFfxuexIpWNMBtuWyF+jMDeLUTTZ2kC0srfMJyDOsiCnTAPiIHn+0lpO8CIYfI+AiqvxVU2woXWNPXMLShcWXFkvplxdOFX9Wy5I0RzOzYLZpxokZWDzN8V7UY58NupF9XbMtCcQnz2SmbzykI+HyGu7bjqXpE0Otm+CkkREbU=',
  );
  expect(MD5Util.getMD5formUint8Array(enciphered)).toBe('01d10bf257293e1130e8f9b4c02938f6');
  expect(CryptoUtil.decryptBytesWithPassword(enciphered, 'Zielony!Kot7')).toEqual(
    new Uint8Array([...record, ...new Uint8Array(8)]),
  );
});

test.each([
  [0, 0],
  [16, 16],
  [17, 32],
])('fills %d bytes up to %d', (length, result) => {
  const key = '215d990e501d3038e3df91f867fa18d2';
  const bytes = new Uint8Array(length).fill(7);
  const enciphered = CryptoUtil.encryptBytes(bytes, key);
  expect(enciphered).toHaveLength(result);
  expect(CryptoUtil.decryptBytes(enciphered, key)).toEqual(new Uint8Array([...bytes, ...new Uint8Array(result - length)]));
});

test('deciphers what other programs enciphered', () => {
  // printf 'Zażółć' | openssl enc -aes-256-cbc -md md5 -pass pass:hasło -base64
  expect(CryptoUtil.decryptString('U2FsdGVkX1/mHGYDLj+lYK4yjoD1zZ7+XDvhZBRgqV4=', 'hasło')).toBe('Zażółć');
  expect(CryptoUtil.decryptString(CryptoUtil.encryptString('Zażółć', 'a'), 'a')).toBe('Zażółć');

  // printf 'Zażółć' | openssl enc -aes-256-cbc -K (32 characters in hexadecimal) -iv (16 characters) -base64
  const [key, iv] = ['0123456789abcdef0123456789ABCDEF', 'abcdefghijklmnop'];
  expect(CryptoUtil.decryptBytesAES256('tEtvRKxxTYDzVqyOjejwZg==', key, iv, true)).toBe('Zażółć');
  expect(ArrayBufferUtil.arrayBufferToBase64(CryptoUtil.encryptBytesAES256(new TextEncoder().encode('Zażółć'), key, iv))).toBe(
    'tEtvRKxxTYDzVqyOjejwZg==',
  );
});

test('deciphers a form definition and leaves what fills its last block', () => {
  expect(['crypt', 'cryptAbc', 'CRYPTabc', 'cryp'].map(CryptoUtil.isFormEncrypted)).toEqual([true, true, false, false]);
  const { keys } = features;
  const own = keys.formPackages;
  try {
    // printf '<form/>         ' | openssl enc -aes-256-ecb -nopad -K (32 characters in hexadecimal) -base64
    keys.formPackages = '0123456789abcdef0123456789ABCDEF';
    expect(new TextDecoder().decode(CryptoUtil.decryptForm('429eN1RW0yx5yVNTi2Sl5g=='))).toBe('<form/>         ');
  } finally {
    keys.formPackages = own;
  }
});

test('makes digests and texts of bytes', () => {
  expect(MD5Util.getMD5('')).toBeNull();
  expect(MD5Util.getMD5('abc')).toBe('900150983cd24fb0d6963f7d28e17f72');
  expect(CryptoUtil.getSHA256('abc')).toBe('ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad');
  expect(CryptoUtil.convertToHex('A\n')).toBe('41a');
  expect(CryptoUtil.ArrayBufferToString(new TextEncoder().encode('a%20%C4%85'))).toBe('a ą');
  expect(CryptoUtil.BinaryToString('50%')).toBe('50%');
});
