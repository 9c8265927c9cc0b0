/** The encoding that the first bytes of a text or its XML declaration name. */
function declaredIn(bytes: Uint8Array): string | undefined {
  if (bytes[0] === 0xff && bytes[1] === 0xfe) return 'utf-16le';
  if (bytes[0] === 0xfe && bytes[1] === 0xff) return 'utf-16be';
  const start = new TextDecoder('latin1').decode(bytes.subarray(0, 200));
  return /^<\?xml[^>]*?\sencoding=["']([\w-]+)/.exec(start)?.[1];
}

/** The text of a file that somebody brings: as it declares, else in UTF-8, else in the code page of Windows here. */
export function decodeText(content: ArrayBuffer): string {
  const bytes = new Uint8Array(content);
  for (const encoding of [declaredIn(bytes), 'utf-8']) {
    try {
      if (encoding) return new TextDecoder(encoding, { fatal: true }).decode(bytes);
    } catch {
      // Not what it says it is, or an encoding that nobody knows.
    }
  }
  return new TextDecoder('windows-1250').decode(bytes);
}
