import { strFromU8 } from 'fflate';
import { unpack } from '../server/unpack';

/** What the application asks of the assistant. */
export interface AssistantRequest {
  id: string;
  /** The function and its arguments. */
  args: string[];
  /** The text of the file that came along. */
  file?: string;
}

const ID = '!request_id!';
const END = '_KONIEC_ARGS_';

/** Reads a message: a record as text, or arguments, identifier and an archive end to end. What is neither throws. */
export function readRequest(message: Buffer, isBinary: boolean): AssistantRequest {
  if (!isBinary) {
    const { Args, RequestId } = JSON.parse(message.toString());
    return { id: RequestId, args: readArguments(Args) };
  }
  const [id, end] = [ID, END].map((mark) => message.indexOf(mark));
  if (id < 0 || end < id) throw new Error('To nie jest żądanie');
  const [file] = Object.values(unpack(message.subarray(end + END.length)));
  return {
    id: message.toString('latin1', id + ID.length, end),
    args: readArguments(message.toString('latin1', 0, id)),
    file: strFromU8(file),
  };
}

/** The quoted words of a command line; backslashes at the end of one are written twice. */
function readArguments(text: string): string[] {
  const line = Buffer.from(text, 'base64').toString('latin1');
  return [...line.matchAll(/"([^"]*)"/g)].map(([, word]) => word.replace(/\\+$/, (end) => end.slice(end.length / 2)));
}
