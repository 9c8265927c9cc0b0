import { strToU8, zipSync } from 'fflate';

/** A message to the assistant: a record as text, or with a file the arguments, the identifier and an archive end to end. */
export function writeRequest(id: string, args: string, file?: string): string | Uint8Array<ArrayBuffer> {
  // One byte for each character: what has no place in a byte throws.
  const encoded = btoa(args);
  if (!file) return JSON.stringify({ Args: encoded, RequestId: id });
  const head = strToU8(`${encoded}!request_id!${id}_KONIEC_ARGS_`);
  const archive = zipSync({ [`${id}.xml`]: strToU8(file) }, { level: 0 });
  const message = new Uint8Array(head.length + archive.length);
  message.set(head);
  message.set(archive, head.length);
  return message;
}
